/*
 * Provides the decoration of the gas account's card: a round-cornered logo and a framed background
 * that holds the card's content. Both take their colours from the theme through one shared style
 * sheet.
 */
import type {PropsWithChildren} from 'react'
import {View} from 'react-native'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {useTheme2024} from '@/ui/theme/useTheme2024'

const FuelIcon = glyphIcon('fuel')

/**
 * All measures follow `size`: 50 gives a corner radius of 15 and an icon of 28. It is hidden from
 * screen readers, as it is mere decoration.
 */
export function GasAccountBlueLogo({size}: {size: number}) {
  const {styles, colors2024} = useTheme2024({getStyle})
  return (
    <View aria-hidden style={[styles.logo, {width: size, height: size, borderRadius: size * 0.3}]}>
      <FuelIcon width={size * 0.56} height={size * 0.56} color={colors2024['neutral-InvertHighlight']} />
    </View>
  )
}

/** The card at the top of the screen. */
export function GasAccountWrapperBg({children}: PropsWithChildren) {
  // The discs are placed before the children so that the content is painted over them. They reach
  // past the edges, and the card's `overflow: 'hidden'` cuts them off.
  const {styles} = useTheme2024({getStyle})
  return (
    <View style={styles.card}>
      <View style={[styles.disc, {top: -90, right: -70}]} />
      <View style={[styles.disc, {bottom: -110, left: -90}]} />
      {children}
    </View>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  logo: {
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors2024['brand-default'],
  },
  card: {
    gap: 16,
    marginTop: 12,
    marginHorizontal: 16,
    padding: 20,
    paddingTop: 28,
    overflow: 'hidden',
    borderWidth: 1,
    borderRadius: 24,
    borderColor: colors2024['neutral-line'],
    backgroundColor: colors2024['neutral-bg-1'],
  },
  disc: {
    position: 'absolute',
    width: 200,
    height: 200,
    borderRadius: 100,
    backgroundColor: colors2024['brand-light-1'],
  },
}))
