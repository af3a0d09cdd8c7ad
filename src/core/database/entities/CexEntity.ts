/*
 * Remembers which exchange an address belongs to, one row per address. Single lookups ask the
 * table, while `getCexList` answers from a copy in memory that all callers share. Storing a row
 * does not touch that copy, so the list can lag behind the table by up to a minute.
 */
import {isFresh} from '@/core/foundation/isFresh'
import {CEX_EXPIRED_TIME} from '../expiry'
import {bool, defineEntity, text} from './defineEntity'
import {EntityAddressAssetBase, type RowOf} from './EntityAddressAssetBase'
import {oldestRenewal} from './oldestRenewal'
import {selectRows} from './rows'

/** The exchange that an address belongs to. Everything is empty for any other address. */
export interface CexInfo {
  id: string
  is_deposit: boolean
  name: string
  logo_url: string
}

/**
 * Milliseconds.
 */
const CACHE_DURATION = 60_000

let cexListCache: RowOf<CexEntity>[] = []
let cexListReadAt = 0

export class CexEntity extends EntityAddressAssetBase {
  static override readonly tableName = 'cache_cex'

  cexId = ''
  is_deposit = false
  name = ''
  logo_url = ''

  makeDbId(): string {
    // The address alone is the key, so a later answer replaces the earlier one.
    this._db_id = this.owner_addr
    return this._db_id
  }

  static fillEntity(row: CexEntity, owner: string, cexId: string, isDeposit: boolean, name: string, logoUrl: string) {
    row.owner_addr = owner.toLowerCase()
    row.cexId = cexId
    row.is_deposit = isDeposit
    row.name = name
    row.logo_url = logoUrl
    row.makeDbId()
  }

  static async queryCexInfo(owner: string): Promise<CexInfo> {
    const [row] = await selectRows(CexEntity, 'WHERE owner_addr = ?', [owner.toLowerCase()])
    // A missing row and a null column both read as empty.
    return {
      id: row?.cexId ?? '',
      is_deposit: row?.is_deposit ?? false,
      name: row?.name ?? '',
      logo_url: row?.logo_url ?? '',
    }
  }

  /** Every row, read at most once a minute: histories look up each counterparty. */
  static async getCexList(): Promise<RowOf<CexEntity>[]> {
    if (!isFresh(cexListReadAt, CACHE_DURATION)) {
      cexListCache = await selectRows(CexEntity, '')
      // Set only after the read succeeded: when it fails, the next call tries again.
      cexListReadAt = Date.now()
    }
    // The shared array itself, not a copy: callers must not change it.
    return cexListCache
  }

  static async isExpired(owner: string): Promise<boolean> {
    return !isFresh(await oldestRenewal(CexEntity.table, owner), CEX_EXPIRED_TIME)
  }
}

export const cexSchema = defineEntity(CexEntity, {
  cexId: text(null),
  is_deposit: bool(false),
  name: text(null),
  logo_url: text(null),
})
