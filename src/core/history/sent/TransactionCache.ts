import type {TokenItem} from '@/core/foundation/api/TokenItem'
import type {TxHistoryRecord} from './txRecords'

export interface CopyTradingBuyRecord {
  hash: string
  id: string
  chain: string
  amount: number
  price: number
  from_token_id: string
  from_token_amount: number
  from_token_price: number
}

/** What the local cache learns from completed transactions. The history waits for none of it. */
export interface TransactionCache {
  /** What the address holds is to be fetched again when next read. */
  updateExpiredTime(address: string): Promise<unknown>
  /** Keeps the row of a token send that this wallet made. */
  saveLocalSend(record: TxHistoryRecord): Promise<unknown>
  insertBuyItem(owner: string, item: CopyTradingBuyRecord): Promise<unknown>
  /** With what the remote API was asked for at this time, in milliseconds. */
  patchSingleToken(owner: string, token: TokenItem, askedAt: number): Promise<unknown>
}
