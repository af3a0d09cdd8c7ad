import {useTranslation} from 'react-i18next'
import {StyleSheet, View} from 'react-native'
import type {ChainId} from '@/core/foundation/chains/Chain'
import {useFindChain} from '@/core/foundation/chains/useFindChain'
import {naviPush} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import {usePendingAlerts} from '@/core/history/alerts/usePendingAlerts'
import {describeGroup} from '@/core/history/rows/describeGroup'
import type {TransactionGroup} from '@/core/history/sent/TransactionGroup'
import type {TxGroupKey} from '@/core/history/sent/txRecords'
import {richText} from '@/i18n/richText'
import {AlertCard} from './AlertCard'
import {useFillNonce} from './useFillNonce'

interface TransactionAlertProps {
  pendingTxs: readonly TransactionGroup[]
  isForMultipleAddress: boolean
}

/** Warns of pending transactions that take long or will not be mined by themselves, and offers the way out. */
export function TransactionAlert({pendingTxs, isForMultipleAddress}: TransactionAlertProps) {
  const {t} = useTranslation()
  const {skipped, staleChains} = usePendingAlerts(pendingTxs)
  const fillNonce = useFillNonce()

  function open(data: TransactionGroup) {
    const {type, title} = describeGroup(data, t)
    const params = {data, type, title, isForMultipleAddress}
    naviPush(RootNames.StackTransaction, {screen: RootNames.HistoryLocalDetail, params})
  }

  if (!skipped.length && !staleChains.length) return null
  return (
    <View style={styles.column}>
      {skipped.map(data => (
        <SkipNonceAlertDetail key={Object.values(data).join()} data={data} onPress={() => fillNonce(data)} />
      ))}
      {staleChains.map(chain => (
        <PendingAlert key={chain.chainId} {...chain} onPress={open} />
      ))}
    </View>
  )
}

function SkipNonceAlertDetail({data: {chainId, nonce}, onPress}: {data: TxGroupKey; onPress: () => void}) {
  const chainName = useFindChain({id: chainId})?.name ?? 'Unknown'
  return (
    <AlertCard
      parts={richText('page.transactions.TransactionAlert.skipNonceText', {nonce, chainName})}
      onPress={onPress}
    />
  )
}

interface PendingAlertProps {
  chainId: ChainId
  groups: readonly TransactionGroup[]
  /** Takes the one for which the others wait. */
  onPress: (first: TransactionGroup) => void
}

function PendingAlert({chainId, groups, onPress}: PendingAlertProps) {
  const chain = useFindChain({id: chainId})
  const [first] = groups
  if (!chain || !first) return null
  const values = {chainName: chain.name, nonces: groups.map(({nonce}) => `#${nonce}`).join('、')}
  return (
    <AlertCard
      parts={richText('page.transactions.TransactionAlert.pendingText', values)}
      onPress={() => onPress(first)}
    />
  )
}

const styles = StyleSheet.create({column: {gap: 8, paddingTop: 8, paddingBottom: 4}})
