// biome-ignore-all lint/complexity/noThisInStatic: every entity asks its own table

import {writeToCache} from '../dataSource'
import {ASSET_EXPIRED_TIME} from '../expiry'
import {EntityAddressAssetBase} from './EntityAddressAssetBase'
import {isOldestExpired} from './isOldestExpired'
import {changeRows} from './rows'

/** Rows of a list that is fetched as a whole, so that they expire together. */
export abstract class AssetEntity extends EntityAddressAssetBase {
  static isExpired(owner: string): Promise<boolean> {
    return isOldestExpired(ASSET_EXPIRED_TIME, `${this.table} WHERE owner_addr = ?`, [owner.toLowerCase()])
  }

  /** Lets a fresh list expire after the delay, in milliseconds. */
  static async willExpired(owner: string, delay = 0): Promise<void> {
    if (await this.isExpired(owner)) return
    const updatedAt = Date.now() - ASSET_EXPIRED_TIME + delay
    const sql = `UPDATE ${this.table} SET _local_updated_at = ? WHERE owner_addr = ?`
    await writeToCache(source => changeRows(source, sql, [updatedAt, owner.toLowerCase()]))
  }
}
