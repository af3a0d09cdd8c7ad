import {transactionHistoryService} from '@/core/container'
import {HistoryItemCateType} from '@/core/database/HistoryItemCateType'
import type {SwapTrade} from '@/core/foundation/api/records/swap'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import {findCachedItem} from '@/core/history/list/findCachedItem'

interface DetailLook {
  title: string
  isForMultipleAddress: boolean
}

/** The screen that shows a swap: from the cached history, or else from what this device has sent. */
export async function findSwapDetail(address: string, {tx_id, chain}: SwapTrade, look: DetailLook) {
  const cached = await findCachedItem(address, chain, tx_id)
  if (cached) return {screen: RootNames.HistoryDetail, params: {...look, data: cached}}
  const {pendings, completeds} = transactionHistoryService.getList(address)
  const data = [...pendings, ...completeds].find(({txs}) => txs.some(({hash}) => hash === tx_id))
  return data && {screen: RootNames.HistoryLocalDetail, params: {...look, data, type: HistoryItemCateType.Swap}}
}
