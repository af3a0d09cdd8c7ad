import {useTranslation} from 'react-i18next'
import {ScrollView, View} from 'react-native'
import {useAccounts} from '@/core/keyring/accounts/useAccounts'
import {useSortAddressList} from '@/core/keyring/accounts/useSortAddressList'
import {AddressItem} from '@/ui/components/AddressItem'
import {Button} from '@/ui/components/Button'
import {NormalScreenContainer2024} from '@/ui/components/NormalScreenContainer2024'
import {Skeleton} from '@/ui/components/Skeleton'
import {Text} from '@/ui/components/Text'
import {redirectToAddAddressEntry} from '@/ui/navigation/redirectToAddAddressEntry'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {walletBalanceText} from '@/ui/walletBalanceText'
import {type Balance, useBalances} from './useBalances'

/** The wallet's addresses and what each is worth. */
export function AddressesScreen() {
  const {styles} = useTheme2024({getStyle})
  const {t} = useTranslation()
  const accounts = useSortAddressList(useAccounts().accounts)
  const balances = useBalances(accounts.map(({address}) => address))
  return (
    <NormalScreenContainer2024 noHeader type="bg1">
      <ScrollView contentContainerStyle={styles.list}>
        <Text role="heading" style={styles.title}>
          {t('page.addressDetail.addressListScreen.title', {count: accounts.length})}
        </Text>
        {accounts.map(account => (
          <AddressItem key={`${account.type} ${account.address}`} account={account}>
            {({WalletIcon, WalletName, WalletAddress}) => (
              <View style={styles.row}>
                <WalletIcon width={40} height={40} borderRadius={12} />
                <View style={styles.names}>
                  <WalletName />
                  <WalletAddress />
                </View>
                <BalanceText balance={balances[account.address]} />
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

function BalanceText({balance}: {balance: Balance | undefined}) {
  const {styles} = useTheme2024({getStyle})
  if (balance === undefined) return <Skeleton width={72} height={20} />
  if (balance === 'failed') return <Text style={styles.unknown}>No connection</Text>
  return <Text style={styles.balance}>{walletBalanceText(balance)}</Text>
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  list: {padding: 20, gap: 12},
  title: {fontSize: 24, lineHeight: 32, fontWeight: '900', fontFamily: 'SF Pro Rounded', paddingVertical: 12},
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    padding: 16,
    borderRadius: 16,
    backgroundColor: colors2024['neutral-bg-2'],
  },
  names: {flex: 1, gap: 4},
  balance: {fontSize: 17, lineHeight: 22, fontWeight: '700', fontFamily: 'SF Pro Rounded'},
  unknown: {fontSize: 14, lineHeight: 20, fontFamily: 'SF Pro Rounded', color: colors2024['neutral-secondary']},
}))
