import {useState} from 'react'
import {useTranslation} from 'react-i18next'
import {StyleSheet, View} from 'react-native'
import type {ChainId} from '@/core/foundation/chains/Chain'
import {useFindChain} from '@/core/foundation/chains/useFindChain'
import {clearPendingLocally} from '@/core/history/alerts/clearPendingLocally'
import {usePendingAlerts} from '@/core/history/alerts/usePendingAlerts'
import type {TransactionGroup} from '@/core/history/sent/TransactionGroup'
import type {TxGroupKey} from '@/core/history/sent/txRecords'
import {forgetChoices} from '@/core/revoke/selection/revokeSelection'
import {richText} from '@/i18n/richText'
import {useSwitch} from '@/ui/hooks/useSwitch'
import {toast} from '@/ui/toast/toast'
import {useReturnHome} from '../useReturnHome'
import {AlertCard} from './AlertCard'
import {CancelTxConfirmPopup} from './CancelTxConfirmPopup'
import {useFillNonce} from './useFillNonce'

/** Warns of pending transactions that will not be mined by themselves, and offers the way out. */
export function TransactionAlert({pendingTxs}: {pendingTxs: readonly TransactionGroup[]}) {
  const {t} = useTranslation()
  const returnHome = useReturnHome()
  const {skipped, staleChains} = usePendingAlerts(pendingTxs)
  const fillNonce = useFillNonce()
  const sheet = useSwitch()
  // As they were at the press: the notice may name others while its sheet is open.
  const [toClear, setToClear] = useState<readonly TransactionGroup[]>([])

  async function clear(visit: AbortSignal) {
    const isCleared = await clearPendingLocally(toClear, visit)
    if (visit.aborted) return
    sheet.turnOff()
    // Otherwise the list now tells what became of them.
    if (!isCleared) return
    forgetChoices()
    toast.success(t('page.transactions.TransactionAlert.clearPendingSuccess'))
    returnHome()
  }

  function ask(groups: readonly TransactionGroup[]) {
    setToClear(groups)
    sheet.turnOn()
  }

  if (!skipped.length && !staleChains.length && !sheet.on) return null
  return (
    <View style={styles.column}>
      {skipped.map(data => (
        <SkipNonceAlertDetail key={Object.values(data).join()} data={data} onPress={() => fillNonce(data)} />
      ))}
      {staleChains.map(chain => (
        <ClearPendingAlertDetail key={chain.chainId} {...chain} onPress={() => ask(chain.groups)} />
      ))}
      <CancelTxConfirmPopup visible={sheet.on} groups={toClear} onClose={sheet.turnOff} onConfirm={clear} />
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

interface ClearPendingProps {
  chainId: ChainId
  groups: readonly TransactionGroup[]
  onPress: () => void
}

function ClearPendingAlertDetail({chainId, groups, onPress}: ClearPendingProps) {
  const chain = useFindChain({id: chainId})
  if (!chain) return null
  const values = {chainName: chain.name, nonces: groups.map(({nonce}) => `#${nonce}`).join('、')}
  return <AlertCard parts={richText('page.transactions.TransactionAlert.clearPendingText', values)} onPress={onPress} />
}

const styles = StyleSheet.create({column: {gap: 8, paddingTop: 8, paddingBottom: 4}})
