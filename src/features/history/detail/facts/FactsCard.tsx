import {useTranslation} from 'react-i18next'
import {StyleSheet, View} from 'react-native'
import {useAccounts} from '@/core/accounts/list/useAccounts'
import {useSortAddressList} from '@/core/accounts/list/useSortAddressList'
import type {Chain} from '@/core/foundation/chains/Chain'
import type {DetailRow, Fact} from '@/core/history/detail/Detail'
import {Text} from '@/ui/components/Text'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {ChainIconImage} from '@/ui/tokens/ChainIconImage'
import {AddressItemInDetail} from '../../AddressItemInDetail'
import {TxStatusItem} from '../../TxStatusItem'
import {getDetailStyles} from '../detailStyles'
import {TransactionPendingDetail} from '../pending/TransactionPendingDetail'
import {ContractLink, HashLink, SpenderLink} from './links'

interface FactsCardProps {
  rows: readonly DetailRow[]
  chain: Chain | undefined
  onReplaced?: () => void
}

export function FactsCard({rows, chain, onReplaced}: FactsCardProps) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle: getDetailStyles})
  return (
    <View style={[styles.card, layout.card]}>
      {rows.map(row =>
        row.type === 'pending' ? (
          <TransactionPendingDetail key={row.type} data={row.group} onReplaced={onReplaced} />
        ) : (
          <View key={row.label} testID={`fact-${row.label}`} style={styles.row}>
            <Text style={[styles.label, layout.label]}>{t(`page.transactions.detail.${row.label}`)}</Text>
            <FactValue fact={row} chain={chain} />
          </View>
        ),
      )}
    </View>
  )
}

function FactValue({fact, chain}: {fact: Fact; chain: Chain | undefined}) {
  const {styles} = useTheme2024({getStyle: getDetailStyles})
  switch (fact.type) {
    case 'text':
      return (
        <Text numberOfLines={fact.isOneLine ? 1 : undefined} style={styles.value}>
          {fact.text}
        </Text>
      )
    case 'status':
      return <TxStatusItem status={fact.status} isPending={fact.isPending} withText />
    case 'chain':
      return chain ? (
        <View style={styles.line}>
          <ChainIconImage chainId={chain.id} size={16} isShowRPCStatus />
          <Text style={styles.value}>{chain.name}</Text>
        </View>
      ) : null
    case 'address':
      return <AddressValue address={fact.address} />
    case 'hash':
      return <HashLink hash={fact.hash} chain={chain} />
    case 'contract':
      return <ContractLink party={fact} chain={chain} />
    case 'spender':
      return <SpenderLink spender={fact} chain={chain} />
  }
}

function AddressValue({address}: {address: string}) {
  const accounts = useSortAddressList(useAccounts({disableAutoFetch: true}).accounts)
  return <AddressItemInDetail address={address} accounts={accounts} />
}

const layout = StyleSheet.create({
  card: {paddingVertical: 4},
  label: {flexShrink: 0, maxWidth: '50%'},
})
