/*
 * Draws a title, a question and one card for each entry of a fixed table. The texts come from
 * translations, and the sheet's opener learns of a press through `onDone`.
 */
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import type {SheetProps} from '@/core/foundation/sheets/SheetProps'
import {MethodCard} from '@/ui/components/MethodCard'
import {Text} from '@/ui/components/Text'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

/**
 * Each name is both the React key and the last part of the card's translation key, so a new entry
 * needs a text under `page.sendPoly.modals`. `as const` keeps the names as literals, which lets
 * that key be checked by type. The order here is the order on the sheet.
 */
const METHODS = [
  ['addAddress', glyphIcon('userRoundPlus')],
  ['importedAddress', glyphIcon('wallet')],
  ['recentAddress', glyphIcon('clock')],
] as const

/** The sheet with the three ways to add an address to the whitelist. */
export function AddWhitelistSelectMethod({onDone}: SheetProps['ADD_WHITELIST_SELECT_METHOD']) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  return (
    <View style={styles.sheet}>
      <Text role="heading" style={styles.title}>
        {t('page.sendPoly.modals.header')}
      </Text>
      <Text style={styles.question}>{t('page.sendPoly.modals.content')}</Text>
      {METHODS.map(([name, Icon]) => (
        <MethodCard key={name} title={t(`page.sendPoly.modals.${name}`)} Icon={Icon} onPress={() => onDone()} />
      ))}
    </View>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  sheet: {gap: 12, paddingHorizontal: 20},
  title: {...roundedFont(20, '700', 24), textAlign: 'center', color: colors2024['neutral-title-1']},
  question: {...roundedFont(17, '400', 22), marginBottom: 20, textAlign: 'center', color: colors2024['neutral-body']},
}))
