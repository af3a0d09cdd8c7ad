import {transactionHistoryService} from '@/core/container'
import {HistoryItemCateType} from '@/core/database/HistoryItemCateType'
import type {SwapTrade} from '@/core/foundation/api/records/swap'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import {findCachedItem} from '@/core/history/list/findCachedItem'
import {syncSingleAddress} from '@/core/history/sync/syncAddresses'

interface DetailLook {
  title: string
  isForMultipleAddress: boolean
}

/** The screen that shows a swap: from the cached history, or else from what this device has sent. */
export async function findSwapDetail(address: string, trade: SwapTrade, look: DetailLook) {
  return (await findCached(address, trade, look)) ?? findSent(address, trade, look)
}

/** For a swap that is not found here: another device has made it since the last sync. */
export async function fetchSwapDetail(address: string, trade: SwapTrade, look: DetailLook) {
  await syncSingleAddress(address)
  return findCached(address, trade, look)
}

async function findCached(address: string, {tx_id, chain}: SwapTrade, look: DetailLook) {
  const data = await findCachedItem(address, chain, tx_id)
  return data && {screen: RootNames.HistoryDetail, params: {...look, data}}
}

function findSent(address: string, {tx_id}: SwapTrade, look: DetailLook) {
  const {pendings, completeds} = transactionHistoryService.getList(address)
  const data = [...pendings, ...completeds].find(({txs}) => txs.some(({hash}) => hash === tx_id))
  return data && {screen: RootNames.HistoryLocalDetail, params: {...look, data, type: HistoryItemCateType.Swap}}
}
