// biome-ignore-all lint/complexity/noThisInStatic: every entity asks its own table

import {isFresh} from '@/core/foundation/isFresh'
import {writeToCache} from '../dataSource'
import {ASSET_EXPIRED_TIME} from '../expiry'
import {EntityAddressAssetBase} from './EntityAddressAssetBase'
import {oldestRenewal} from './oldestRenewal'
import {changeRows, readValue} from './rows'

/**
 * When an owner's rows were to expire, by table and owner. It holds at once, while the cache may take seconds to write
 * it, and also for a list that was on its way then.
 */
const expiries = new Map<string, number>()

/** Rows of a list that is fetched as a whole, so that they expire together. */
export abstract class AssetEntity extends EntityAddressAssetBase {
  static async isExpired(owner: string): Promise<boolean> {
    return !isFresh(this.knownSince(owner, await oldestRenewal(this.table, owner)), ASSET_EXPIRED_TIME)
  }

  static async isKnown(owner: string): Promise<boolean> {
    const sql = `SELECT 1 AS value FROM ${this.table} WHERE owner_addr = ? LIMIT 1`
    return (await readValue<number>(sql, [owner.toLowerCase()])) !== null
  }

  /** Lets a fresh list expire after the delay, in milliseconds. */
  static async willExpired(owner: string, delay = 0): Promise<void> {
    const expiry = Date.now() + delay
    expiries.set(`${this.table} ${owner.toLowerCase()}`, expiry)
    if (!isFresh(await oldestRenewal(this.table, owner), ASSET_EXPIRED_TIME)) return
    const sql = `UPDATE ${this.table} SET _local_updated_at = ? WHERE owner_addr = ?`
    await writeToCache(source => changeRows(source, sql, [expiry - ASSET_EXPIRED_TIME, owner.toLowerCase()]))
  }

  /** Since when a list counts as known that was asked for at this time: since earlier, if it is to expire sooner. */
  static knownSince(owner: string, askedAt: number): number {
    const expiry = expiries.get(`${this.table} ${owner.toLowerCase()}`) ?? 0
    return askedAt < expiry ? Math.min(askedAt, expiry - ASSET_EXPIRED_TIME) : askedAt
  }
}
