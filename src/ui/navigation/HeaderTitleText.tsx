import {type StyleProp, StyleSheet, type TextStyle, useWindowDimensions} from 'react-native'
import {Text} from '../components/Text'
import {fitFontSize} from '../layout/fitFontSize'
import {DEFAULT_NAVBAR_FONT_SIZE} from '../layout/layouts'

/** For a button at either end of the header. */
const SIDE_ROOM = 52
const SMALLEST_SIZE = 16

/** A header's title. A long one shrinks and then takes a second line, so that it stays clear of the buttons. */
export function HeaderTitleText({children, style}: {children: string; style?: StyleProp<TextStyle>}) {
  const maxWidth = useWindowDimensions().width - 2 * SIDE_ROOM
  if (!children) return null
  const largest = StyleSheet.flatten(style)?.fontSize ?? DEFAULT_NAVBAR_FONT_SIZE
  const fontSize = fitFontSize(children, maxWidth, {largest, smallest: SMALLEST_SIZE})
  return (
    <Text
      role="heading"
      allowFontScaling={false}
      numberOfLines={2}
      style={[style, {maxWidth, fontSize, lineHeight: fontSize + 4, textAlign: 'center'}]}
    >
      {children}
    </Text>
  )
}
