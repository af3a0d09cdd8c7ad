/*
 * Shows a tinted banner with an icon and a translated warning. One flag picks an entry of a fixed
 * table, and that entry decides the icon, the text and both colours.
 */
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {Text} from '@/ui/components/Text'
import {RcIconWarningCC, RcIconWarningCircleCC} from '@/ui/icons/commonIcons'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

/**
 * `as const` keeps `hue` and `text` as literal types, so the theme keys built from them stay exact
 * names and not plain strings.
 */
const LEVELS = {
  danger: {Icon: RcIconWarningCC, hue: 'red', text: 'page.search.tokenItem.verifyDangerTips'},
  warning: {Icon: RcIconWarningCircleCC, hue: 'orange', text: 'page.search.tokenItem.scamWarningTips'},
} as const

/** Warns of a token that is known to be false (`isDanger`), or that is suspicious. */
export function RiskTokenTips({isDanger}: {isDanger?: boolean}) {
  const {t} = useTranslation()
  const {styles, colors2024} = useTheme2024({getStyle})
  // A missing `isDanger` counts as the milder level. With true, `hue` is 'red', so the icon and
  // text take `red-default` and the background takes `red-light-1`.
  const {Icon, hue, text} = LEVELS[isDanger ? 'danger' : 'warning']
  const color = colors2024[`${hue}-default`]
  return (
    <View style={[styles.banner, {backgroundColor: colors2024[`${hue}-light-1`]}]}>
      <Icon width={16} height={16} color={color} />
      <Text style={[styles.text, {color}]}>{t(text)}</Text>
    </View>
  )
}

const getStyle = createGetStyles2024(() => ({
  banner: {flexDirection: 'row', alignItems: 'center', gap: 6, padding: 8, borderRadius: 8},
  text: {...roundedFont(14, '500', 18), flex: 1},
}))
