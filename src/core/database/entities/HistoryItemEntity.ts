import type {TxHistoryItem} from '@/core/foundation/api/records/history'
import {unixNow} from '@/core/foundation/unixNow'
import {defineEntity} from './defineEntity'
import type {RowOf} from './EntityAddressAssetBase'
import {fillHistoryRow, HistoryRowBase, historyColumns} from './HistoryRowBase'
import {limitTo, OF_OWNERS, ownerList, readRows, selectRows} from './rows'

const SHOWN_SECONDS = 90 * 24 * 3600

/** What the remote API reported about finished transactions. */
export class HistoryItemEntity extends HistoryRowBase {
  static override readonly tableName = 'cache_historyitem'

  static fillEntity(row: HistoryItemEntity, owner: string, item: TxHistoryItem) {
    row.is_scam = item.is_scam ?? false
    row.status = item.tx?.status ?? 1
    fillHistoryRow(row, owner, item)
  }

  /** Newest first. `since` is in seconds since the epoch; without it 90 days are given. */
  static getAllHistoryItemSortedByTime(
    owners: readonly string[],
    limit?: number,
    isScamExcluded = false,
    category = '',
    since = unixNow() - SHOWN_SECONDS,
  ): Promise<RowOf<HistoryItemEntity>[]> {
    const withoutScam = isScamExcluded ? 'AND is_scam = 0' : ''
    const ofCategory = category ? 'AND cate_id = ?' : ''
    return selectRows(
      HistoryItemEntity,
      `WHERE ${OF_OWNERS} AND time_at >= ? ${withoutScam} ${ofCategory} ORDER BY time_at DESC ${limitTo(limit)}`,
      [ownerList(owners), since, ...(category ? [category] : [])],
    )
  }

  /** Sends that one of the given addresses made itself, newest first. */
  static getAllSendItemsTriggeredByImportedAddr(owners: readonly string[], limit?: number) {
    const isOwnSend = "is_scam = 0 AND cate_id = 'send' AND lower(tx_from_address) IN (SELECT value FROM json_each(?))"
    return selectRows(
      HistoryItemEntity,
      `WHERE ${OF_OWNERS} AND ${isOwnSend} ORDER BY time_at DESC ${limitTo(limit)}`,
      [ownerList(owners), ownerList(owners)],
    )
  }

  /** The tokens and projects that the rows of all owners name. */
  static async getNamed() {
    const {table} = HistoryItemEntity
    const moved = (list: string) =>
      `SELECT chain, item.value ->> 'token_id' AS id FROM ${table}, json_each(json_extract(${list}, '$')) AS item`
    const tokens = `${moved('sends')} UNION ${moved('receives')} UNION SELECT chain, token_approve_id FROM ${table}`
    return {
      tokens: await readRows<{chain: string; id: string}>(tokens),
      projects: await readRows<{id: string}>(`SELECT DISTINCT project_id AS id FROM ${table}`),
    }
  }

  /** Transactions that moved or approved the token, newest first. */
  static getTokenHistoryItemSortedByTime(owners: readonly string[], tokenId: string, chain: string, limit?: number) {
    const moves = (list: string) =>
      `EXISTS (SELECT 1 FROM json_each(json_extract(${list}, '$')) AS item WHERE item.value ->> 'token_id' = ?)`
    return selectRows(
      HistoryItemEntity,
      `WHERE ${OF_OWNERS} AND chain = ? AND (${moves('receives')} OR ${moves('sends')} OR token_approve_id = ?)
       ORDER BY time_at DESC ${limitTo(limit)}`,
      [ownerList(owners), chain, tokenId, tokenId, tokenId],
    )
  }
}

// An owner's newest rows are read without sorting them all.
export const historyItemSchema = defineEntity(HistoryItemEntity, historyColumns, ['owner_addr', 'time_at'])
