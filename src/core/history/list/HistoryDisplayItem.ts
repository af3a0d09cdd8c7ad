import type {BuyRecord} from '@/core/database/entities/BuyItemEntity'
import type {BuyOrder} from '@/core/foundation/api/records/buy'
import type {HistoryProject, TxHistoryItem} from '@/core/foundation/api/records/history'
import type {DisplayedToken} from '@/core/foundation/tokens/DisplayedToken'
import type {HistoryItem, HistoryTokenDict} from '../historyItem'

/** The token whose history is shown. */
export type HistoryToken = Pick<DisplayedToken, 'chain' | '_tokenId' | 'logo_url' | 'symbol'>

/** A buy order, from the remote API or from the cache. */
export type BuyDetails = BuyOrder | BuyRecord

/** A transaction of the remote history, with all that its row and its detail need. */
export interface HistoryDisplayItem extends TxHistoryItem, Pick<HistoryItem, 'isLocalBuy' | 'historyItemCateType'> {
  /** The owner, in lower case. */
  address: string
  tokenDict: HistoryTokenDict
  projectDict: Record<string, HistoryProject>
  /** The order whose tokens it delivered. */
  buyDetails?: BuyDetails
  isSmallUsdTx?: boolean
  /** This wallet sent it, and nobody has seen yet that it went through. */
  isShowSuccess?: boolean
}

/** Gives the purchase fields of a transaction. */
export function purchaseFinder(orders: readonly BuyDetails[]) {
  const byDelivery = new Map(orders.map(order => [`${order.receive_chain_id}/${order.receive_tx_id}`, order]))
  return (chain: string, hash: string) => {
    const buyDetails = byDelivery.get(`${chain}/${hash}`)
    return {buyDetails, isLocalBuy: buyDetails !== undefined}
  }
}

/** Newest first. Within one second the category decides, so that rows keep their order from read to read. */
export function sortByTime(items: HistoryDisplayItem[]): HistoryDisplayItem[] {
  const byCategory = (one: string, other: string) => Number(one > other) - Number(one < other)
  return items.sort((one, other) => other.time_at - one.time_at || byCategory(one.cate_id ?? '', other.cate_id ?? ''))
}
