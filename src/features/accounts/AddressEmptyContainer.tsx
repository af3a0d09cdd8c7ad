/*
 * Draws a card with a small picture above one translated sentence, for use where no address can be
 * listed. The picture is made of plain views, a disc beside two bars, so it needs no image and
 * takes its colours from the theme. It has no props, no state and nothing to press.
 */
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {Card} from '@/ui/components/Card'
import {Text} from '@/ui/components/Text'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

/** Stands in a list of addresses that has none. */
export function AddressEmptyContainer() {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  return (
    <Card style={styles.card}>
      <View style={styles.drawing}>
        <View style={styles.circle} />
        <View style={styles.bars}>
          <View style={[styles.bar, {width: 25}]} />
          <View style={[styles.bar, {width: 38}]} />
        </View>
      </View>
      <Text style={styles.text}>{t('component.accountSwitcher.noAddress')}</Text>
    </Card>
  )
}

/**
 * The disc is round because its radius is half its side, 11 of 22. The bars' widths are not here,
 * since they differ: each bar sets its own inline.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  card: {gap: 12, paddingVertical: 26},
  drawing: {
    width: 112,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    padding: 10,
    borderRadius: 12,
    borderWidth: 1.5,
    borderColor: colors2024['brand-light-2'],
  },
  circle: {width: 22, height: 22, borderRadius: 11, backgroundColor: colors2024['brand-disable']},
  bars: {gap: 5},
  bar: {height: 5, borderRadius: 3, backgroundColor: colors2024['brand-light-2']},
  text: {...roundedFont(16, '500', 20), textAlign: 'center', color: colors2024['neutral-foot']},
}))
