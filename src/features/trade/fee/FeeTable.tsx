/*
 * Draws a bordered table with a header and one row for each entry that WALLET_FEES holds for the
 * trade type. Rows keep the order of that list, and rates are printed as they stand there: nothing
 * is sorted or computed. An entry marked `isOwn` differs only in its text style. The name is also
 * the React key, so it must be unique within a list.
 */
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import type {TradeType} from '@/core/trade/slippage'
import {Picture} from '@/platform/picture'
import {Text} from '@/ui/components/Text'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {WALLET_FEES} from './feeRates'

/** What other wallets charge, beside our own rate. */
export function FeeTable({type}: {type: TradeType}) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  return (
    <View style={styles.table}>
      <View style={styles.header}>
        <Text style={styles.heading}>{t('page.swap.fernoFee.wallet')}</Text>
        <Text style={styles.heading}>{t('page.swap.fernoFee.rate')}</Text>
      </View>
      {WALLET_FEES[type].map(({name, logo, rate, isOwn}) => (
        <View key={name} style={styles.row}>
          <Picture source={{uri: logo}} style={styles.logo} />
          <Text style={[isOwn ? styles.own : styles.other, styles.name]}>{name}</Text>
          <Text style={isOwn ? styles.own : styles.other}>{rate}</Text>
        </View>
      ))}
    </View>
  )
}

/**
 * Rows bring their own top border, which also parts the first row from the header. `name` adds
 * nothing but flex to `own` or `other`: it takes the free width and so pushes the rate to the
 * right edge.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  table: {alignSelf: 'stretch', borderWidth: 1, borderRadius: 16, borderColor: colors2024['neutral-line']},
  header: {flexDirection: 'row', justifyContent: 'space-between', paddingVertical: 12, paddingHorizontal: 16},
  heading: {...roundedFont(14, '500', 18), color: colors2024['neutral-foot']},
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 56,
    paddingHorizontal: 16,
    borderTopWidth: 1,
    borderColor: colors2024['neutral-line'],
  },
  logo: {width: 24, height: 24, borderRadius: 12},
  name: {flex: 1},
  other: {...roundedFont(16, '500', 20), color: colors2024['neutral-foot']},
  own: {...roundedFont(16, '700', 20), color: colors2024['neutral-title-1']},
}))
