import {ThemeColors, type ThemePalette} from './ThemeColors'
import {useGetBinaryMode} from './useGetBinaryMode'

export function useThemeColors(): ThemePalette {
  return ThemeColors[useGetBinaryMode()]
}
