import {ThemeColors} from './ThemeColors'
import {ThemeColors2024} from './ThemeColors2024'
import type {ThemeStyleContext} from './ThemeStyleContext'
import type {BinaryMode} from './themeMode'
import {useGetBinaryMode} from './useGetBinaryMode'

interface Theme2024<Styles> extends ThemeStyleContext {
  styles: Styles
  appThemeMode: BinaryMode
}

/**
 * Palettes, and the styles that `getStyle` (from `createGetStyles2024`) builds from them. An `isLight` of the caller
 * changes what the style function hears, never the palettes.
 */
export function useTheme2024(options?: {getStyle?: undefined; isLight?: boolean}): Theme2024<undefined>
export function useTheme2024<Styles>(options: {
  getStyle: (context: ThemeStyleContext) => Styles
  isLight?: boolean
}): Theme2024<Styles>
export function useTheme2024<Styles>({
  getStyle,
  isLight: givenIsLight,
}: {
  getStyle?: (context: ThemeStyleContext) => Styles
  isLight?: boolean
} = {}): Theme2024<Styles | undefined> {
  const appThemeMode = useGetBinaryMode()
  const colors = ThemeColors[appThemeMode]
  const colors2024 = ThemeColors2024[appThemeMode]
  const isLight = givenIsLight ?? appThemeMode === 'light'
  const context = {colors, classicalColors: colors, colors2024, isLight}
  return {...context, styles: getStyle?.(context), appThemeMode}
}
