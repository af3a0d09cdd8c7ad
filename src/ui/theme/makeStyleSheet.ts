import {StyleSheet, type TextStyle} from 'react-native'
import {setFontFace} from './fontFaces'

export type NamedStyles<Styles> = StyleSheet.NamedStyles<Styles>

/** Registers styles with the font faces of this platform in place of family names. */
function makeStyleSheet<Styles extends NamedStyles<Styles>>(styles: Styles): Styles {
  // A colour that a palette lacks must not overwrite the one below it: JSON leaves out what has no value.
  const sheet: Styles = JSON.parse(JSON.stringify(styles))
  for (const style of Object.values<TextStyle>(sheet)) {
    if (style) setFontFace(style)
  }
  return StyleSheet.create(sheet)
}

/** Builds one sheet for each palette and mode, however many components use it. */
export function sheetForEachTheme<Styles extends NamedStyles<Styles>>() {
  const sheets = {light: new WeakMap<object, Styles>(), dark: new WeakMap<object, Styles>()}
  return (palette: object, isLight: boolean, styles: () => Styles): Styles => {
    const ofMode = sheets[isLight ? 'light' : 'dark']
    const known = ofMode.get(palette)
    if (known) return known
    const sheet = makeStyleSheet(styles())
    ofMode.set(palette, sheet)
    return sheet
  }
}
