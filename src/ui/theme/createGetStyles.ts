import {type NamedStyles, sheetForEachTheme} from './makeStyleSheet'
import type {ThemePalette} from './ThemeColors'

/** Declared once beside a component of the classic design and handed to `useThemeStyles`. */
export function createGetStyles<Styles extends NamedStyles<Styles>>(
  getStyles: (colors: ThemePalette, options: {isLight: boolean}) => Styles,
) {
  const sheetFor = sheetForEachTheme<Styles>()
  return (colors: ThemePalette, options: {isLight: boolean}): Styles =>
    sheetFor(colors, options.isLight, () => getStyles(colors, options))
}
