import type {ReactNode} from 'react'
import {View} from 'react-native'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {cardColor} from '@/ui/theme/cardColor'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {useTheme2024} from '@/ui/theme/useTheme2024'

const Arrows = glyphIcon('arrowLeftRight', {size: 11, strokeWidth: 3})

/** The picture of a trade in a history row: what was received lies over what was paid. */
export function ExchangeIcon({leftIcon, rightIcon}: {leftIcon: ReactNode; rightIcon: ReactNode}) {
  const {styles, colors2024} = useTheme2024({getStyle})
  return (
    <View style={styles.box}>
      {leftIcon}
      <View style={styles.right}>{rightIcon}</View>
      <Arrows color={colors2024['neutral-secondary']} style={styles.arrows} />
    </View>
  )
}

const getStyle = createGetStyles2024(({colors2024, isLight}) => ({
  box: {width: 46, height: 46, alignItems: 'flex-start'},
  // A ring in the colour of the row cuts into the picture below.
  right: {
    position: 'absolute',
    right: -2,
    bottom: -3,
    padding: 2,
    borderRadius: 23,
    backgroundColor: cardColor({colors2024, isLight}),
  },
  arrows: {position: 'absolute', top: 0, right: 0},
}))
