import type {TextStyle} from 'react-native'
import {FontNames} from './FontNames'
import {FontWeightEnum, getFontWeightType} from './fontWeight'

const roundedFaces = new Map<number, string>([
  [FontWeightEnum.heavy, FontNames.sf_pro_rounded_heavy],
  [FontWeightEnum.bold, FontNames.sf_pro_rounded_bold],
  [FontWeightEnum.medium, FontNames.sf_pro_rounded_medium],
])

/** The rounded font file for a weight. */
export function roundedFace(weight: TextStyle['fontWeight']): string {
  return roundedFaces.get(getFontWeightType(weight).supertype) ?? FontNames.sf_pro_rounded_regular
}

/** A text in the app's typeface, for the styles of a component. */
export function roundedFont(fontSize: number, fontWeight: TextStyle['fontWeight'] = '400', lineHeight?: number) {
  return {fontFamily: 'SF Pro Rounded', fontSize, fontWeight, lineHeight}
}

/** Replaces the family names that styles use ("SF Pro Rounded", "SF Pro") by those that the platform knows. */
export function setFontFace(style: TextStyle): void {
  if (/sf.?pro.?rounded/i.test(style.fontFamily ?? '')) {
    style.fontFamily = roundedFace(style.fontWeight)
    delete style.fontWeight
  } else if (/sf.?pro/i.test(style.fontFamily ?? '')) {
    style.fontFamily = FontNames.sf_pro
  }
}

/** Styles from the style factories name their face already. */
export function hasFontFace({fontFamily = ''}: TextStyle): boolean {
  return Object.values(FontNames).includes(fontFamily)
}

/** For styles that skip the style factories, such as those of a navigation header. */
export function cleanSpecialSoloWeightFont<Style extends TextStyle | undefined>(style: Style): Style {
  const solo = [...roundedFaces.values(), FontNames.sf_pro_rounded_regular]
  if (!style?.fontFamily || !solo.includes(style.fontFamily)) return style
  const copy = {...style}
  delete copy.fontWeight
  return copy
}
