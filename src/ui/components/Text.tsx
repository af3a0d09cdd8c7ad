import {createContext, type Ref, use} from 'react'
import {Text as PlatformText, type TextProps as PlatformTextProps, StyleSheet, type TextStyle} from 'react-native'
import {osName} from '@/platform/os'
import {hasFontFace, setFontFace} from '../theme/fontFaces'
import {useThemeColors} from '../theme/useThemeColors'

export interface TextProps extends PlatformTextProps {
  ref?: Ref<PlatformText>
}

/** Enlarges texts in boxes of a fixed height no further than those have room. */
export const MAX_SCALE_IN_BOX = 1.3

const InsideText = createContext(false)

/** On Android the system's font size does not scale the app's texts: amounts must stay on their line. */
export const allowFontScaling = osName() === 'ios'

/** Text in the app's typeface and the theme's colour, unless its style or the text around it says otherwise. */
export function Text({style, ...props}: TextProps) {
  const isNested = use(InsideText)
  const own = StyleSheet.flatten(style) ?? {}
  // A style from a style sheet stays as it is: the platform knows it by its number.
  const face = hasFontFace(own) || (isNested && !own.fontWeight) ? style : withFontFace(own)
  // Long lists are full of texts: those that have a colour need not follow the theme.
  if (isNested || own.color) return <PlainText {...props} style={face} />
  return <ThemedText {...props} style={face} />
}

function ThemedText({style, ...props}: TextProps) {
  return <PlainText {...props} style={[{color: useThemeColors()['neutral-title-1']}, style]} />
}

function PlainText(props: TextProps) {
  const text = <PlatformText allowFontScaling={allowFontScaling} {...props} />
  return typeof props.children === 'string' ? text : <InsideText value={true}>{text}</InsideText>
}

function withFontFace(style: TextStyle): TextStyle {
  const face = {fontFamily: 'SF Pro Rounded', ...style}
  setFontFace(face)
  return face
}
