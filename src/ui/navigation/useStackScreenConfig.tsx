import type {NativeStackNavigationOptions} from '@react-navigation/native-stack'
import {StyleSheet, type TextStyle} from 'react-native'
import {cleanSpecialSoloWeightFont, hasFontFace, roundedFace, setFontFace} from '../theme/fontFaces'
import {useTheme2024} from '../theme/useTheme2024'
import {HeaderBackButton} from './HeaderBackButton'
import {makeHeadersPresets} from './makeHeadersPresets'

const {flatten} = StyleSheet
const {onlyTitle} = makeHeadersPresets()

/** Header options of a screen: those of all stacks, with the given ones over them. Later ones win. */
export function useStackScreenConfig() {
  const {colors, colors2024} = useTheme2024()

  const classicBase: NativeStackNavigationOptions = {
    animation: 'slide_from_right',
    ...onlyTitle,
    headerTitleStyle: {...onlyTitle.headerTitleStyle, color: colors['neutral-title-1']},
    headerTintColor: colors['neutral-title-1'],
    headerLeft: ({tintColor}) => <HeaderBackButton color={tintColor ?? colors['neutral-body']} hitSlop={24} />,
  }
  const base2024: NativeStackNavigationOptions = {
    animation: 'slide_from_right',
    ...onlyTitle,
    headerTitleStyle: headerTitle2024(colors2024['neutral-title-1']),
    headerTintColor: colors2024['neutral-title-1'],
    headerLeft: ({tintColor}) => <HeaderBackButton color={tintColor ?? colors2024['neutral-body']} hitSlop={10} />,
  }

  return {
    mergeScreenOptions: (...options: NativeStackNavigationOptions[]) => mergeOptions([classicBase, ...options]),
    mergeScreenOptions2024: (options: NativeStackNavigationOptions[]) => mergeOptions([base2024, ...options]),
  }
}

/** The header title of the 2024 design. */
export function headerTitle2024(color: string, weight: TextStyle['fontWeight'] = '900') {
  return {fontFamily: roundedFace(weight), fontSize: 20, color}
}

function mergeOptions(sets: NativeStackNavigationOptions[]): NativeStackNavigationOptions {
  const headerStyles = sets.map(({headerStyle}) => withoutGaps(flatten(headerStyle)))
  const titleStyles = sets.map(({headerTitleStyle}) => withoutGaps(flatten(headerTitleStyle)))
  return Object.assign({}, ...sets.map(withoutGaps), {
    headerStyle: Object.assign({}, ...headerStyles),
    headerTitleStyle: withFontFace(Object.assign({}, ...titleStyles)),
  })
}

/** A key without a value leaves the earlier one. */
function withoutGaps(options: object = {}): Record<string, unknown> {
  return Object.fromEntries(Object.entries(options).filter(([, value]) => value !== undefined))
}

/** The navigator draws the title itself: it needs the name of the font file, without a weight on top. */
function withFontFace<Style extends Pick<TextStyle, 'fontFamily' | 'fontWeight'>>(style: Style): Style {
  if (!hasFontFace(style)) setFontFace(style)
  return cleanSpecialSoloWeightFont(style)
}
