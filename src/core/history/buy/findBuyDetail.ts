import type {BuyOrder} from '@/core/foundation/api/records/buy'
import {findCachedItem} from '../list/findCachedItem'
import type {HistoryDisplayItem} from '../list/HistoryDisplayItem'

/** What the history's detail screen shows for an order. */
export async function findBuyDetail(order: BuyOrder): Promise<HistoryDisplayItem> {
  const {user_addr, receive_chain_id: chain, receive_tx_id: hash} = order
  const delivery = chain && hash ? await findCachedItem(user_addr, chain, hash) : undefined
  return {...(delivery ?? generateTempBuyHistoryData(order)), isLocalBuy: true, buyDetails: order}
}

/** Stands for a delivery that has not happened yet, or that the cached history lacks. */
function generateTempBuyHistoryData(order: BuyOrder): HistoryDisplayItem {
  return {
    id: order.receive_tx_id,
    chain: order.receive_chain_id,
    address: order.user_addr.toLowerCase(),
    time_at: order.create_at,
    cate_id: 'receive',
    tx: null,
    sends: [],
    receives: [],
    token_approve: null,
    project_id: '',
    is_scam: false,
    other_addr: '',
    tokenDict: {},
    projectDict: {},
  }
}
