/*
 * Draws a scrolling list with one row for each account and ends it with a button for adding
 * another. The sorted accounts give their addresses to `useBalances`, and each row then looks its
 * own figure up by address. A row needs no balance to be drawn, so icons and names don't wait for
 * the figures. The `isOutdated` flag drives both the warning under the title and what
 * `BalanceText` shows where a figure is absent.
 */
import {useTranslation} from 'react-i18next'
import {ScrollView, View} from 'react-native'
import {useAccounts} from '@/core/accounts/list/useAccounts'
import {useSortAddressList} from '@/core/accounts/list/useSortAddressList'
import {ellipsisAddress} from '@/core/foundation/format/address'
import {AddressItem} from '@/ui/accounts/AddressItem'
import {walletBalanceText} from '@/ui/accounts/walletBalanceText'
import {Button} from '@/ui/components/Button'
import {NormalScreenContainer2024} from '@/ui/components/NormalScreenContainer2024'
import {Skeleton} from '@/ui/components/Skeleton'
import {Text} from '@/ui/components/Text'
import {redirectToAddAddressEntry} from '@/ui/navigation/redirectToAddAddressEntry'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {useBalances} from './useBalances'

/** The wallet's addresses and what each is worth. */
export function AddressesScreen() {
  const {styles} = useTheme2024({getStyle})
  const {t} = useTranslation()
  const accounts = useSortAddressList(useAccounts().accounts)
  // Figures are kept by address alone, so two accounts of different types with the same address
  // show the same balance. That is also why the key of a row below joins type and address: the
  // address by itself could occur twice.
  const {balances, isOutdated} = useBalances(accounts.map(({address}) => address))
  return (
    <NormalScreenContainer2024 noHeader type="bg1">
      <ScrollView contentContainerStyle={styles.list}>
        <Text role="heading" style={styles.title}>
          {t('page.addressDetail.addressListScreen.title', {count: accounts.length})}
        </Text>
        {isOutdated && (
          <Text role="status" style={styles.outdated}>
            {t('component.globalWarning.networkError.title')}
            {t('component.globalWarning.networkError.globalDesc')}
          </Text>
        )}
        {accounts.map(account => (
          <AddressItem key={`${account.type} ${account.address}`} account={account}>
            {({WalletIcon, WalletName, WalletAddress, walletName}) => (
              <View style={styles.row}>
                <WalletIcon width={40} height={40} borderRadius={12} />
                <View style={styles.names}>
                  <WalletName />
                  {walletName !== ellipsisAddress(account.address) && <WalletAddress />}
                </View>
                <BalanceText balance={balances[account.address]} isUnknown={isOutdated} />
              </View>
            )}
          </AddressItem>
        ))}
        <Button
          type="ghost"
          title={t('page.addressDetail.addressListScreen.addAddress')}
          onPress={() => redirectToAddAddressEntry()}
        />
      </ScrollView>
    </NormalScreenContainer2024>
  )
}

/**
 * A known figure is shown even when `isUnknown` is set, so outdated balances stay readable under
 * the warning.
 */
function BalanceText({balance, isUnknown}: {balance?: number; isUnknown: boolean}) {
  const {styles} = useTheme2024({getStyle})
  // The test is for undefined because 0 is a real balance: an address worth nothing shows its
  // zero, not a skeleton.
  if (balance !== undefined) return <Text style={styles.balance}>{walletBalanceText(balance)}</Text>
  // A skeleton suggests a figure on its way, so it gives way to a dash once `isUnknown` is set.
  return isUnknown ? <Text style={styles.balance}>$-</Text> : <Skeleton width={72} height={20} />
}

/**
 * `names` takes the width that is left, which pushes the balance to the right edge of the row.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  list: {padding: 20, gap: 12},
  title: {...roundedFont(24, '900', 32), paddingVertical: 12},
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    padding: 16,
    borderRadius: 16,
    backgroundColor: colors2024['neutral-bg-2'],
  },
  names: {flex: 1, gap: 4},
  balance: roundedFont(17, '700', 22),
  outdated: {...roundedFont(14, '400', 20), color: colors2024['orange-default']},
}))
