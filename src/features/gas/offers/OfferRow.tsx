/*
 * Lays out a logo or icon, a text and an optional button in a row, with a speech bubble behind
 * them. The bubble needs the size in numbers, so the row is measured first and the bubble follows
 * in the next render. It is positioned absolutely and does not change the row's size, so measuring
 * settles. Colours come from the tone unless a sponsor's colour is given.
 */
import {type ReactNode, useState} from 'react'
import {View} from 'react-native'
import {Picture} from '@/platform/picture'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {ActivityFreeGasBg} from './ActivityFreeGasBg'

interface OfferRowProps {
  text: string
  /** A warning, or good news. A sponsor's colour takes the place of both. */
  tone: 'warning' | 'ready'
  /**
   * With it the bubble has an outline and no fill; without it, a fill and no outline. Pass
   * undefined for no sponsor, because an empty string would get past the ?? fallbacks.
   */
  sponsorColor?: string | undefined
  /**
   * Takes precedence over icon. An empty string counts as no logo.
   */
  logo?: string | undefined
  icon?: ReactNode
  button?: {title: string; onPress: () => void} | undefined
}

const TONES = {
  warning: {text: 'red-default', fill: 'red-light-1'},
  ready: {text: 'brand-default', fill: 'brand-light-1'},
} as const

/** A bubble under the gas line that says who could pay, with at most one button. */
export function OfferRow({text, tone, sponsorColor, logo, icon, button}: OfferRowProps) {
  const {styles, colors2024} = useTheme2024({getStyle})
  // Undefined until the first layout. A text that wraps to a second line changes the height, and
  // the bubble is redrawn to fit.
  const [size, setSize] = useState<{width: number; height: number}>()
  return (
    <View style={styles.row} onLayout={({nativeEvent: {layout}}) => setSize(layout)}>
      {size && (
        <ActivityFreeGasBg
          width={size.width}
          height={size.height}
          borderColor={sponsorColor}
          backgroundColor={sponsorColor ? undefined : colors2024[TONES[tone].fill]}
        />
      )}
      {logo ? <Picture source={{uri: logo}} style={styles.logo} /> : icon}
      <Text numberOfLines={2} style={[styles.text, {color: sponsorColor ?? colors2024[TONES[tone].text]}]}>
        {text}
      </Text>
      {button && (
        <TouchableView
          hitSlop={8}
          onPress={button.onPress}
          style={[styles.button, {backgroundColor: sponsorColor ?? colors2024['brand-default']}]}
        >
          <Text numberOfLines={1} style={styles.buttonTitle}>
            {button.title}
          </Text>
        </TouchableView>
      )}
    </View>
  )
}

/**
 * The top margin of 6 leaves room for the bubble's pointer, which reaches 6 above the row. The
 * button is at least 28 high, and its hitSlop of 8 on both sides makes that 44 to the touch.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    minHeight: 44,
    marginTop: 6,
    paddingVertical: 4,
    paddingLeft: 12,
    paddingRight: 8,
  },
  logo: {width: 16, height: 16},
  text: {...roundedFont(14, '500', 18), flex: 1},
  button: {justifyContent: 'center', minHeight: 28, maxWidth: '50%', paddingHorizontal: 10, borderRadius: 6},
  buttonTitle: {...roundedFont(13, '700', 17), color: colors2024['neutral-InvertHighlight']},
}))
