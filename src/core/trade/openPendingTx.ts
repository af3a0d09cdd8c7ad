import {transactionHistoryService} from '@/core/container'
import {HistoryItemCateType} from '@/core/database/HistoryItemCateType'
import {naviPush} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import type {RecentSendTx, RecentSwapTx} from '@/core/history/sent/txRecords'
import {t} from '@/i18n'

/** The latest transaction that was made from a form. */
export type FormTx = {type: 'send'; data: RecentSendTx} | {type: 'swap'; data: RecentSwapTx}

const KINDS = {send: 'Send', swap: 'Swap'} as const

/** Opens its detail, unless the wallet's list of sent transactions no longer holds it. */
export function openPendingTx({type, data}: FormTx, isForMultipleAddress?: boolean) {
  const {pendings, completeds} = transactionHistoryService.getList(data.address)
  const group = (data.status === 'pending' ? pendings : completeds).find(
    ({chainId, txs}) => chainId === data.chainId && txs.some(({hash}) => hash === data.hash),
  )
  if (!group) return
  const kind = KINDS[type]
  const title = t(`page.transactions.itemTitle.${kind}`)
  const params = {isForMultipleAddress, data: group, type: HistoryItemCateType[kind], title}
  naviPush(RootNames.StackTransaction, {screen: RootNames.HistoryLocalDetail, params})
}
