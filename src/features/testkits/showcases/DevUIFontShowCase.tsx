/*
 * Draws each font of the app in a range of sizes, and below that each colour of four palettes as a
 * name with its value. Both parts are driven by the tables at the top, so a new font, size or
 * palette needs only a new entry there. The font rows follow the current theme, while the palette
 * columns look the same in every theme, so that light and dark can be compared side by side.
 */
import {ScrollView, View} from 'react-native'
import {Text} from '@/ui/components/Text'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {FontNames} from '@/ui/theme/FontNames'
import {ThemeColors} from '@/ui/theme/ThemeColors'
import {ThemeColors2024} from '@/ui/theme/ThemeColors2024'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'
import {Showcase, Title} from './Showcase'

/**
 * Each size is also used as the line height of its sample, so a sample of 14 stands in a line of
 * exactly 14 and shows whether a font's glyphs fit.
 */
const SIZES = [14, 16, 18, 20, 22, 24]

/**
 * The label is both the text of the row, drawn in its own font, and its React key, so labels must
 * differ.
 */
const FONTS = [
  {label: 'System', fontFamily: 'System'},
  {label: 'SF Pro Rounded Regular', fontFamily: FontNames.sf_pro_rounded_regular},
  {label: 'SF Pro Rounded Medium', fontFamily: FontNames.sf_pro_rounded_medium},
  {label: 'SF Pro Rounded Bold', fontFamily: FontNames.sf_pro_rounded_bold},
  {label: 'SF Pro Rounded Heavy', fontFamily: FontNames.sf_pro_rounded_heavy},
]

/**
 * `mode` picks the `ThemeColors` set that gives the background behind the values. '2024 Dark'
 * therefore stands on the dark `neutral-bg-1` of `ThemeColors`, not on a colour from
 * `ThemeColors2024`. `as const` keeps `mode` as 'light' or 'dark'; as a plain string it could not
 * index `ThemeColors`.
 */
const PALETTES = [
  {label: 'Classical Light', palette: ThemeColors.light, mode: 'light'},
  {label: 'Classical Dark', palette: ThemeColors.dark, mode: 'dark'},
  {label: '2024 Light', palette: ThemeColors2024.light, mode: 'light'},
  {label: '2024 Dark', palette: ThemeColors2024.dark, mode: 'dark'},
] as const

/**
 * `Showcase` leaves the header out by default, so this page has to ask for it.
 */
export function DevUIFontShowCase() {
  const {styles} = useThemeStyles(getStyles)
  return (
    <Showcase title="Fonts" noHeader={false}>
      <ScrollView horizontal tabIndex={0} contentContainerStyle={styles.fonts}>
        {FONTS.map(font => (
          <FontRow key={font.label} {...font} />
        ))}
      </ScrollView>
      <Title>Colors</Title>
      <ScrollView horizontal tabIndex={0} contentContainerStyle={styles.palettes}>
        {PALETTES.map(palette => (
          <PaletteColumn key={palette.label} {...palette} />
        ))}
      </ScrollView>
    </Showcase>
  )
}

/**
 * The label takes 160 and each of the six cells 170, in all 1180. That is wider than a phone,
 * hence the horizontal scroll view around the rows. The fixed widths also keep the columns in line
 * from one font to the next.
 */
function FontRow({label, fontFamily}: (typeof FONTS)[number]) {
  const {styles} = useThemeStyles(getStyles)
  return (
    <View style={styles.fontRow}>
      <Text style={[styles.fontLabel, {fontFamily}]}>{label}</Text>
      {SIZES.map(size => (
        <View key={size} style={styles.cell}>
          <Text style={[styles.sample, {fontFamily, fontSize: size, lineHeight: size}]}>Font Size: {size}</Text>
        </View>
      ))}
    </View>
  )
}

/** The names are black in every theme. Each value stands on its own palette's background. */
function PaletteColumn({label, palette, mode}: (typeof PALETTES)[number]) {
  const {styles} = useThemeStyles(getStyles)
  // Set inline because it depends on the palette's mode, which the shared styles don't know.
  const ink = {color: ThemeColors[mode]['neutral-black']}
  return (
    <View style={styles.column}>
      <Text style={[styles.paletteLabel, ink]}>{label}</Text>
      {Object.entries(palette).map(([key, color]) => (
        <View key={key}>
          <Text style={[styles.colorKey, ink]}>{key}:</Text>
          <Text style={[styles.value, {color, backgroundColor: ThemeColors[mode]['neutral-bg-1']}]}>{color}</Text>
        </View>
      ))}
    </View>
  )
}

/**
 * `column` takes its background from `ThemeColors.light` and not from `colors`. It has to stay
 * light in a dark theme too, since the names on it do not change with the theme.
 */
const getStyles = createGetStyles(colors => ({
  fonts: {flexDirection: 'column'},
  fontRow: {flexDirection: 'row', borderBottomWidth: 1, borderColor: colors['neutral-body']},
  fontLabel: {width: 160, paddingVertical: 8, alignSelf: 'center', fontSize: 20, color: colors['neutral-title-1']},
  cell: {
    width: 170,
    justifyContent: 'center',
    paddingLeft: 12,
    borderLeftWidth: 1,
    borderColor: colors['neutral-body'],
  },
  sample: {color: colors['neutral-title-1']},
  palettes: {alignItems: 'flex-start', gap: 12},
  column: {gap: 12, padding: 12, borderRadius: 12, backgroundColor: ThemeColors.light['neutral-bg-2']},
  paletteLabel: {fontSize: 22, fontWeight: '700'},
  value: {padding: 4, borderRadius: 4},
  colorKey: {fontSize: 18},
}))
