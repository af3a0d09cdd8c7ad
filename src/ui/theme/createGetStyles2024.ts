import {type NamedStyles, sheetForEachTheme} from './makeStyleSheet'
import type {ThemeStyleContext} from './ThemeStyleContext'

/** Declared once beside a component of the 2024 design and handed to `useTheme2024`. */
export function createGetStyles2024<Styles extends NamedStyles<Styles>>(
  getStyles: (context: ThemeStyleContext) => Styles,
) {
  const sheetFor = sheetForEachTheme<Styles>()
  return (context: ThemeStyleContext): Styles => sheetFor(context.colors, context.isLight, () => getStyles(context))
}
