export const FontWeightEnum = {
  thin: 100,
  extraLight: 200,
  ultraLight: 200,
  light: 300,
  normal: 400,
  medium: 500,
  semiBold: 600,
  bold: 700,
  extraBold: 800,
  ultraBold: 800,
  heavy: 900,
} as const

const {thin, extraLight, light, normal, medium, semiBold, bold, extraBold, heavy} = FontWeightEnum

const classes = [
  {names: ['heavy'], above: 899, supertype: heavy, finalFontWeight: heavy},
  {names: ['ultrabold', 'extrabold'], above: 700, supertype: bold, finalFontWeight: extraBold},
  {names: ['bold'], above: 600, supertype: bold, finalFontWeight: bold},
  {names: ['semibold', 'demibold'], above: 500, supertype: bold, finalFontWeight: semiBold},
  {names: ['medium'], above: 400, supertype: medium, finalFontWeight: medium},
  {names: ['normal', 'regular'], above: 300, supertype: normal, finalFontWeight: normal},
  {names: ['light'], above: 200, supertype: light, finalFontWeight: light},
  {names: ['extralight', 'ultralight'], above: 100, supertype: light, finalFontWeight: extraLight},
  {names: ['thin', 'hairline'], above: 0, supertype: thin, finalFontWeight: thin},
]

/** `supertype` is the weight class, which decides the font file; `finalFontWeight` is the exact weight. */
export function getFontWeightType(weight?: string | number | null) {
  const inputFontWeight = String(weight || normal).toLowerCase()
  const value = Number.parseInt(inputFontWeight, 10)
  const found = classes.find(({names, above}) => names.includes(inputFontWeight) || value > above)
  return {
    supertype: found?.supertype ?? normal,
    finalFontWeight: found?.finalFontWeight ?? normal,
    inputFontWeight,
  }
}
