import type {ThemePalette} from './ThemeColors'
import type {ThemePalette2024} from './ThemeColors2024'

export interface ThemeStyleContext {
  /** The classic palette; `classicalColors` is the same under a second name. */
  colors: ThemePalette
  classicalColors: ThemePalette
  colors2024: ThemePalette2024
  isLight: boolean
}
