import type {SwapTrade} from '@/core/foundation/api/records/swap'
import {defineEntity, integer, text} from './defineEntity'
import {EntityAddressAssetBase, joinKey, type RowOf} from './EntityAddressAssetBase'
import {limitTo, OF_OWNERS, ownerList, readValue, selectRows} from './rows'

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
    this._db_id = joinKey(this.owner_addr, this.chain, this.tx_id)
    return this._db_id
  }

  static fillEntity(row: SwapItemEntity, owner: string, trade: SwapTrade) {
    row.owner_addr = owner.toLowerCase()
    row.tx_id = trade.tx_id
    row.chain = trade.chain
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

  /** Seconds since the epoch, 0 for nothing. */
  static async getLatestTime(owner: string): Promise<number> {
    const sql = `SELECT max(create_at) AS value FROM ${SwapItemEntity.table} WHERE owner_addr = ?`
    return (await readValue<number>(sql, [owner.toLowerCase()])) ?? 0
  }
}

export const swapItemSchema = defineEntity(SwapItemEntity, {
  tx_id: text(),
  chain: text(),
  status: text(),
  create_at: integer(),
})
