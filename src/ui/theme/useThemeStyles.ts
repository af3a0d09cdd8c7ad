import {ThemeColors, type ThemePalette} from './ThemeColors'
import {useGetBinaryMode} from './useGetBinaryMode'

/**
 * Styles of the classic design; `getStyles` comes from `createGetStyles`. An `isLight` of the caller changes what the
 * style function hears, never the palette.
 */
export function useThemeStyles<Styles>(
  getStyles: (colors: ThemePalette, options: {isLight: boolean}) => Styles,
  options: {isLight?: boolean} = {},
) {
  const appThemeMode = useGetBinaryMode()
  const colors: ThemePalette = ThemeColors[appThemeMode]
  const isLight = options.isLight ?? appThemeMode === 'light'
  return {colors, styles: getStyles(colors, {isLight}), appThemeMode, isLight}
}
