import {useEffect, useState} from 'react'
import {useTranslation} from 'react-i18next'
import {transactionHistoryService} from '@/core/container'
import {naviPush} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import type {RouteParams} from '@/core/foundation/navigation/RouteParams'
import {transactionKey} from '@/core/history/list/listEntries'
import {describeGroup} from '@/core/history/rows/describeGroup'
import type {TransactionGroup} from '@/core/history/sent/TransactionGroup'
import type {GetCexInfoByAddress} from '@/core/history/useGetCexList'
import {TxCard} from './rows/TxCard'
import {TxStatusItem} from './TxStatusItem'

interface TransactionItemProps
  extends Pick<RouteParams['HistoryLocalDetail'], 'isForMultipleAddress' | 'onPressBottomBtn'> {
  data: TransactionGroup
  /** Successes that nobody had seen when the list opened. */
  historySuccessList?: readonly string[]
  /** That list leaves the marks of success to the history. */
  isInSendHistory?: boolean
  closeHistoryPopup?: () => void
  getCexInfoByAddress?: GetCexInfoByAddress
}

/** The row of a transaction that this wallet sent, together with those that sped it up or cancelled it. */
export function TransactionItem(props: TransactionItemProps) {
  const {data, historySuccessList, isInSendHistory, isForMultipleAddress, onPressBottomBtn} = props
  const {t} = useTranslation()
  const facts = describeGroup(data, t)
  const key = transactionKey(data)
  const hasTakenMark = useSuccessMark(key, !data.isPending && !isInSendHistory)
  const isPending = data.isPending && !data.isWithdrawed
  // A mark that draws nothing would still take its room from the title.
  const hasMark = data.hasFailed || isPending || hasTakenMark || historySuccessList?.includes(key)

  function open() {
    if (isInSendHistory) props.closeHistoryPopup?.()
    const params = {isForMultipleAddress, data, type: facts.type, title: facts.title, onPressBottomBtn}
    naviPush(RootNames.StackTransaction, {screen: RootNames.HistoryLocalDetail, params})
  }

  return (
    <TxCard
      facts={facts}
      chain={{chainId: data.chainId}}
      mark={hasMark && <TxStatusItem status={data.hasFailed ? 0 : 1} isPending={isPending} showSuccess />}
      isFailed={data.hasFailed}
      getCexInfoByAddress={props.getCexInfoByAddress}
      onPress={open}
    />
  )
}

/** Takes the transaction's mark from the service, so that it shows only once. */
function useSuccessMark(key: string, mayTake: boolean): boolean {
  // The key and not a flag: the list uses a row again for other transactions.
  const [taken, setTaken] = useState<string>()
  useEffect(() => {
    if (mayTake && transactionHistoryService.clearSuccessAndFailSingleId(key)) setTaken(key)
  }, [key, mayTake])
  return taken === key
}
