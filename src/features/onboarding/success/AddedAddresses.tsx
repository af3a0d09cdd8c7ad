/*
 * Shows the outcome of an import in one of two layouts. Balances are requested for the whole list
 * before the layout is chosen, because hooks must run on each render whichever branch returns. The
 * list layout then hands each card its entry, and the card picks between a placeholder and the
 * amount.
 */
import {ScrollView, useWindowDimensions, View} from 'react-native'
import type {KnownBalance} from '@/core/database/balance/balanceCache'
import {useRenewedBalances} from '@/core/portfolio/balances/useRenewedBalances'
import {WalletIcon} from '@/ui/accounts/WalletIcon'
import {exactBalanceText} from '@/ui/accounts/walletBalanceText'
import {Card} from '@/ui/components/Card'
import {Skeleton} from '@/ui/components/Skeleton'
import {Text} from '@/ui/components/Text'
import {GnosisSupportChainList} from '@/ui/import/GnosisSupportChainList'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import type {useImportSuccess} from './useImportSuccess'

type AddedAddressesProps = Pick<ReturnType<typeof useImportSuccess>, 'added' | 'type' | 'supportChainList'>

/** One address large, several in a list with their balances. */
export function AddedAddresses({added, type, supportChainList = []}: AddedAddressesProps) {
  const {styles} = useTheme2024({getStyle})
  const {height} = useWindowDimensions()
  // Also for a single address: its home screen then knows the balance.
  const balances = useRenewedBalances(added.map(({address}) => address))
  // An empty list leaves both undefined and falls through to the list layout, which then has no
  // cards.
  const [only, another] = added

  if (only && !another) {
    return (
      <View style={styles.single}>
        <WalletIcon type={type} address={only.address} width={100} height={100} borderRadius={24} />
        <Text style={styles.largeName}>{only.aliasName}</Text>
        {supportChainList.length > 0 && <GnosisSupportChainList data={supportChainList} style={styles.chains} />}
      </View>
    )
  }
  // Without growth the list is as tall as its cards and stays centred until it reaches 60% of the
  // window. On a window of 800 that is 480: five cards take 5 * 78 + 4 * 12 = 438 and fit, six
  // take 528 and scroll. Balances are looked up by the address in lower case, so the lookup must
  // convert it.
  return (
    <View style={styles.several}>
      <ScrollView style={{flexGrow: 0, maxHeight: height * 0.6}} contentContainerStyle={styles.list}>
        {added.map(({address, aliasName}) => (
          <Card key={address} style={styles.card}>
            <WalletIcon type={type} address={address} width={46} height={46} />
            <View style={styles.texts}>
              <Text style={styles.name} numberOfLines={1}>
                {aliasName}
              </Text>
              <AddedBalance known={balances[address.toLowerCase()]} />
            </View>
          </Card>
        ))}
      </ScrollView>
    </View>
  )
}

/**
 * The default lets an address that has no entry yet pass as one with neither balance nor failure.
 */
function AddedBalance({known: {balance, hasFailed} = {}}: {known?: KnownBalance}) {
  const {styles} = useTheme2024({getStyle})
  // The placeholder stands while nothing is known and nothing has failed. After a failure a
  // balance that is already known stays visible.
  if (!balance && !hasFailed) return <Skeleton width={102} height={20} />
  return <Text style={styles.balance}>{exactBalanceText(balance?.total_usd_value)}</Text>
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  single: {flex: 1, alignItems: 'center', justifyContent: 'center', gap: 16},
  largeName: {...roundedFont(32, '700', 40), textAlign: 'center', color: colors2024['neutral-title-1']},
  chains: {alignItems: 'center'},
  several: {flex: 1, justifyContent: 'center'},
  list: {gap: 12},
  card: {flexDirection: 'row', justifyContent: 'flex-start', gap: 12, height: 78, padding: 16, borderRadius: 20},
  texts: {flexShrink: 1, gap: 2},
  name: {...roundedFont(16, '700', 20), color: colors2024['neutral-title-1']},
  balance: {...roundedFont(16, '400', 20), color: colors2024['neutral-foot']},
}))
