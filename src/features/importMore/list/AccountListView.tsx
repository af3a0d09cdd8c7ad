import {BottomSheetFlatList} from '@gorhom/bottom-sheet'
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {ellipsisAddress} from '@/core/foundation/format/address'
import {formatUsdValue} from '@/core/foundation/format/amounts'
import {useAddressBalance} from '@/core/importMore/useAddressBalance'
import {CheckBoxRect} from '@/ui/components/CheckBoxRect'
import {LoadingLinear} from '@/ui/components/LoadingLinear'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import type {AddressChoice} from './useImportMoreAddress'

interface AccountListViewProps {
  accounts: readonly AddressChoice[]
  loading: boolean
  /** Keeps the last row clear of a button that floats over the list. */
  isUnderButton: boolean
  onPress: (account: AddressChoice) => void
}

/** The addresses on offer in the 2024 sheet. */
export function AccountListView({accounts, loading, isUnderButton, onPress}: AccountListViewProps) {
  const {styles} = useTheme2024({getStyle})
  return (
    <View style={styles.card}>
      <BottomSheetFlatList<AddressChoice>
        data={accounts}
        keyExtractor={({address}) => address}
        renderItem={({item}) => <AccountListItem account={item} onPress={() => onPress(item)} />}
        ListFooterComponent={<View style={isUnderButton && styles.underButton}>{loading && <PlaceholderView />}</View>}
        contentContainerStyle={styles.list}
      />
    </View>
  )
}

function AccountListItem({account, onPress}: {account: AddressChoice; onPress: () => void}) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  const {address, isImported, isSelected} = account
  const balance = useAddressBalance(address)
  return (
    <View style={styles.row}>
      <View style={styles.facts}>
        <Text style={styles.address}>{ellipsisAddress(address)}</Text>
        {balance !== undefined && <Text style={styles.balance}>{formatUsdValue(balance)}</Text>}
        {isImported && <Text style={styles.badge}>{t('page.newAddress.seedPhrase.backupRestoreImported')}</Text>}
      </View>
      <TouchableView
        role="checkbox"
        aria-label={ellipsisAddress(address)}
        aria-checked={isImported || isSelected}
        hitSlop={10}
        style={isImported && styles.faint}
        onPress={onPress}
      >
        <CheckBoxRect checked={isImported || isSelected} />
      </TouchableView>
    </View>
  )
}

function PlaceholderView() {
  const {styles} = useTheme2024({getStyle})
  const {t} = useTranslation()
  return (
    <View role="progressbar" aria-label={t('global.loading')} style={styles.placeholder}>
      <LoadingLinear />
    </View>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  card: {flex: 1, overflow: 'hidden', borderWidth: 1, borderRadius: 30, borderColor: colors2024['neutral-line']},
  list: {paddingHorizontal: 16, paddingVertical: 12},
  row: {flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 56, paddingVertical: 6},
  facts: {flex: 1, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 8, rowGap: 2},
  address: {...roundedFont(16, '700', 20), color: colors2024['neutral-title-1']},
  balance: {...roundedFont(14, '500', 20), color: colors2024['neutral-foot']},
  badge: {
    ...roundedFont(12, '700', 16),
    paddingHorizontal: 6,
    paddingVertical: 2,
    overflow: 'hidden',
    borderRadius: 6,
    color: colors2024['neutral-body'],
    backgroundColor: colors2024['brand-light-1'],
  },
  faint: {opacity: 0.5},
  placeholder: {height: 34, marginVertical: 11, overflow: 'hidden', borderRadius: 17},
  underButton: {paddingBottom: 84},
}))
