/*
 * Remembers the swaps of an address by chain and transaction hash, with their state and time. Rows
 * are filled from the trades of the swap service, and readers get them newest first for several
 * owners or in rowid order for one. The latest stored time can be asked for separately.
 */
import type {SwapTrade} from '@/core/foundation/api/records/swap'
import {defineEntity, integer, text} from './defineEntity'
import {EntityAddressAssetBase, joinKey, type RowOf} from './EntityAddressAssetBase'
import {limitTo, OF_OWNERS, ownerList, readLatest, selectRows} from './rows'

/** Tells which transactions were swaps of the swap service. */
export class SwapItemEntity extends EntityAddressAssetBase {
  static override readonly tableName = 'cache_swapitem'

  /** Hash of the transaction. */
  tx_id = ''
  chain = ''
  status? = 'Finished'
  /** Seconds since the epoch. */
  create_at = 0

  makeDbId(): string {
    // The status is no part of the key, so a trade saved as 'Pending' and later as 'Finished' ends
    // up as one row with the later state.
    this._db_id = joinKey(this.owner_addr, this.chain, this.tx_id)
    return this._db_id
  }

  static fillEntity(row: SwapItemEntity, owner: string, trade: SwapTrade) {
    row.owner_addr = owner.toLowerCase()
    row.tx_id = trade.tx_id
    row.chain = trade.chain
    // Taken over without a fallback: the field's 'Finished' is overwritten even when the trade has
    // no status.
    row.status = trade.status
    row.create_at = trade.create_at
    row.makeDbId()
  }

  /** Newest first. */
  static getAllHistoryItem(owners: readonly string[], limit?: number): Promise<RowOf<SwapItemEntity>[]> {
    const condition = `WHERE ${OF_OWNERS} ORDER BY create_at DESC ${limitTo(limit)}`
    return selectRows(SwapItemEntity, condition, [ownerList(owners)])
  }

  static batchQueryHistory(owner: string): Promise<RowOf<SwapItemEntity>[]> {
    return selectRows(SwapItemEntity, 'WHERE owner_addr = ? ORDER BY rowid', [owner.toLowerCase()])
  }

  static getLatestTime(owner: string): Promise<number> {
    // In seconds, like create_at itself.
    return readLatest(SwapItemEntity, 'create_at', owner)
  }
}

export const swapItemSchema = defineEntity(SwapItemEntity, {
  tx_id: text(),
  chain: text(),
  status: text(),
  create_at: integer(),
})
