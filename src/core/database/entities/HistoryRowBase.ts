// biome-ignore-all lint/complexity/noThisInStatic: every entity asks its own table

import type {TxHistoryItem} from '@/core/foundation/api/records/history'
import {columnConverter} from '../columnConverter'
import type {HistoryItemCate} from '../HistoryItemCateType'
import {bool, converted, integer, scaled, text} from './defineEntity'
import {EntityAddressAssetBase, type EntityClass, joinKey, type RowOf} from './EntityAddressAssetBase'
import {readLatest, selectRows} from './rows'

/** One transaction of one address. */
export abstract class HistoryRowBase extends EntityAddressAssetBase {
  /**
   * Neither default here is final for a fetched row: HistoryItemEntity sets is_scam and status
   * itself, while a local row keeps false, since its fill methods leave is_scam alone.
   */
  is_scam = false
  txHash = ''
  project_id = ''
  /** Server id. */
  chain = 'eth'
  /** 1 for success. */
  status = 1
  /** Seconds since the epoch. */
  time_at = 0
  cate_id = ''
  /** JSON text of a list, like `sends`. */
  receives = '[]'
  sends = '[]'
  tx_name = ''
  token_approve_id = ''
  token_approve_spender = ''
  /** 0 on an approval: it was revoked. */
  token_approve_value = 0
  other_addr = ''
  tx_from_address = ''
  tx_to_address = ''
  tx_usd_gas_fee = 0
  tx_eth_gas_fee = 0
  /** Empty where readers are to derive it. */
  historyItemCateType: HistoryItemCate | '' = ''

  /**
   * Owner, chain and hash together form the key, so a transaction between two stored addresses has
   * one row for each of them, and writing it again for the same owner yields the same key.
   */
  makeDbId(): string {
    this._db_id = joinKey(this.owner_addr, this.chain, this.txHash)
    return this._db_id
  }

  /**
   * The typed `this` makes the query go to the table of the class it is called on, so call it as a
   * method of a concrete entity and do not detach it.
   */
  static getAllHistoryItem<E extends HistoryRowBase>(this: EntityClass<E>, owner: string): Promise<RowOf<E>[]> {
    // Owners are stored in lower case, so the argument must be lowered too or a checksummed
    // address would match nothing.
    return selectRows(this, 'WHERE owner_addr = ? ORDER BY rowid', [owner.toLowerCase()])
  }

  static batchQueryHistory<E extends HistoryRowBase>(this: EntityClass<E>, owner: string): Promise<RowOf<E>[]> {
    return selectRows(this, 'WHERE owner_addr = ? ORDER BY rowid', [owner.toLowerCase()])
  }

  /**
   * Gives the highest time_at in seconds, and 0 for an owner without rows.
   */
  static getLatestTime(owner?: string): Promise<number> {
    return readLatest(this, 'time_at', owner)
  }
}

/** Copies what both histories take from the remote one. */
export function fillHistoryRow(row: HistoryRowBase, owner: string, item: TxHistoryItem) {
  // Status is not copied here, because the two histories assume different values when `tx` is
  // missing: 1 for the remote one, 0 for the local one. Callers set it themselves.
  const {tx, token_approve} = item
  row.owner_addr = owner.toLowerCase()
  row.txHash = item.id ?? ''
  row.project_id = item.project_id ?? ''
  row.chain = item.chain ?? 'eth'
  // A missing time becomes 0, which sorts the row last in newest-first lists and puts it outside a
  // 90-day window.
  row.time_at = item.time_at ?? 0
  row.cate_id = item.cate_id ?? ''
  row.receives = columnConverter.jsonObjToString(item.receives ?? [])
  row.sends = columnConverter.jsonObjToString(item.sends ?? [])
  row.tx_name = tx?.name ?? ''
  row.token_approve_id = token_approve?.token_id ?? ''
  row.token_approve_spender = token_approve?.spender ?? ''
  // A row without an approval gets 0 as well, so look at token_approve_id before reading 0 as
  // revoked.
  row.token_approve_value = token_approve?.value ?? 0
  row.other_addr = item.other_addr ?? ''
  row.tx_from_address = tx?.from_addr ?? ''
  row.tx_to_address = tx?.to_addr ?? ''
  row.tx_usd_gas_fee = tx?.usd_gas_fee ?? 0
  row.tx_eth_gas_fee = tx?.eth_gas_fee ?? 0
  // Must stay last: the key is built from the owner, chain and hash assigned above.
  row.makeDbId()
}

/** Files in use hold the list's JSON text inside a JSON string. */
const listColumn = converted('[]', {
  to: columnConverter.jsonObjToString,
  from: columnConverter.jsonStringToObj<string>,
})

/**
 * Shared by both history tables. A field added to the base class needs a column here, or the
 * defineEntity calls of both entities stop compiling. The list columns wrap their text once more
 * on writing, which is why SQL applies json_extract before json_each.
 */
export const historyColumns = {
  is_scam: bool(),
  txHash: text(),
  project_id: text(),
  chain: text(),
  status: integer(),
  time_at: integer(),
  cate_id: text(),
  receives: listColumn,
  sends: listColumn,
  tx_name: text(),
  token_approve_id: text(),
  token_approve_spender: text(),
  token_approve_value: scaled('real'),
  other_addr: text(),
  tx_from_address: text(),
  tx_to_address: text(),
  tx_usd_gas_fee: scaled('real'),
  tx_eth_gas_fee: scaled('real', 0),
  historyItemCateType: text(),
}
