import {useState} from 'react'
import {messageOf} from '@/core/foundation/errors'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import {useHistoryList} from '@/core/history/list/useHistoryList'
import type {HistoryScene} from '@/core/history/list/useListedOwners'
import {useUnseenSuccesses} from '@/core/history/list/useUnseenSuccesses'
import {AccountSwitcherModal} from '@/features/accounts/AccountSwitcherModal'
import {t, translateMessage} from '@/i18n'
import {NormalScreenContainer2024} from '@/ui/components/NormalScreenContainer2024'
import {useRouteParams} from '@/ui/navigation/useRouteParams'
import {useWhileInFront} from '@/ui/navigation/useWhileInFront'
import {ScreenSpecificStatusBar} from '@/ui/statusBar/ScreenSpecificStatusBar'
import {toast} from '@/ui/toast/toast'
import {TransactionAlert} from './alerts/TransactionAlert'
import {HistoryList} from './HistoryList'
import {useHistoryHeader} from './list/useHistoryHeader'

/** The transactions of all addresses, or of the one that the person chooses in the header. */
export function HistoryScreen() {
  return (
    <>
      <History scene="MultiHistory" />
      <AccountSwitcherModal forScene="MultiHistory" />
    </>
  )
}

export function SingleAddressHistoryScreen() {
  return <History scene="History" />
}

function History({scene}: {scene: HistoryScene}) {
  const {isInTokenDetail, tokenItem} = useRouteParams<'History' | 'MultiAddressHistory'>()
  const isForMultipleAddress = scene === 'MultiHistory'
  const token = isInTokenDetail ? tokenItem : undefined
  const [isShowAll, setIsShowAll] = useState(false)
  const successList = useUnseenSuccesses(scene, Boolean(token))
  const options = {scene, token, isShowAll, successList, onPageFailure}
  const {listKey, pendingTxs, renewOld, ...history} = useHistoryList(options)
  useWhileInFront(renewOld)
  useHistoryHeader(scene, token, {isShowAll, setIsShowAll})

  return (
    <NormalScreenContainer2024 type="tx-page">
      <ScreenSpecificStatusBar screenName={RootNames.History} />
      <HistoryList
        key={listKey}
        {...history}
        historySuccessList={successList}
        isForMultipleAddress={isForMultipleAddress}
        header={<TransactionAlert pendingTxs={pendingTxs} />}
      />
    </NormalScreenContainer2024>
  )
}

function onPageFailure(address: string, error: unknown) {
  toast.error(t('page.transactions.fetchFailed', {address, reason: translateMessage(messageOf(error))}))
}
