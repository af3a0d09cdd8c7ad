import {sleep} from '@/core/foundation/sleep'
import {unixNow} from '@/core/foundation/unixNow'
import type {CopyTradingBuyRecord} from '@/core/history/sent/TransactionCache'
import {reportError} from '@/platform/crashReports'
import {writeToCache} from '../dataSource'
import {ASSET_EXPIRED_TIME} from '../expiry'
import {OWN_RECORDS} from '../tableNames'
import {defineEntity, integer, real, text} from './defineEntity'
import {EntityAddressAssetBase, joinKey, type RowOf} from './EntityAddressAssetBase'
import {changeRows, readRows, saveRows, selectRows} from './rows'
import {TokenItemEntity} from './TokenItemEntity'

interface Purchases {
  buy_amount: number
  /** US dollars; null when nothing was received, or when nobody priced what one of the buys was paid with. */
  buy_price: number | null
}

/** A bought token that the owner still holds. */
export type CopyTradingItem = RowOf<TokenItemEntity> &
  Purchases & {
    /** How much of what is held was bought so. */
    realAmount: number
    holdingUsdValue: number
  }

const KEPT_SECONDS = 3600
const SECOND_LOOK_MS = 60_000

/** A token that was bought by copying somebody's trade. Only this wallet knows about it. */
export class CopyTradingBuyItemEntity extends EntityAddressAssetBase {
  static override readonly tableName = OWN_RECORDS.copiedBuys

  /** Of the transaction. */
  hash = ''
  chain = 'eth'
  amount = 0
  /** The bought token. */
  id = ''
  price = 0
  from_token_id = ''
  from_token_amount = 0
  from_token_price = 0
  /** Seconds since the epoch. */
  create_time = 0

  makeDbId(): string {
    this._db_id = joinKey(this.owner_addr, this.id, this.chain, this.hash)
    return this._db_id
  }

  static fillEntity(row: CopyTradingBuyItemEntity, owner: string, bought: CopyTradingBuyRecord) {
    row.owner_addr = owner.toLowerCase()
    row.hash = bought.hash ?? ''
    row.chain = bought.chain ?? ''
    row.amount = bought.amount ?? 0
    row.id = bought.id ?? ''
    row.price = bought.price ?? 0
    row.from_token_id = bought.from_token_id ?? ''
    row.from_token_amount = bought.from_token_amount ?? 0
    row.from_token_price = bought.from_token_price ?? 0
    row.create_time = unixNow()
    row.makeDbId()
  }

  static async insertBuyItem(owner: string, bought: CopyTradingBuyRecord): Promise<true> {
    const row = new CopyTradingBuyItemEntity()
    CopyTradingBuyItemEntity.fillEntity(row, owner, bought)
    await writeToCache(source => saveRows(source, CopyTradingBuyItemEntity, [row]))
    return true
  }

  static async queryCopyTradingItems(): Promise<CopyTradingItem[]> {
    const purchases = `
      SELECT id, chain, owner_addr, sum(amount) AS buy_amount,
        CASE WHEN min(from_token_amount * from_token_price) > 0
          THEN sum(from_token_amount * from_token_price) / nullif(sum(amount), 0) END AS buy_price
      FROM ${CopyTradingBuyItemEntity.table} GROUP BY id, chain, owner_addr`
    const held = await selectRows<TokenItemEntity, Purchases>(
      TokenItemEntity,
      `JOIN (${purchases}) USING (id, chain, owner_addr) WHERE amount > 0`,
    )
    return held.map(token => {
      const realAmount = Math.min(token.amount, token.buy_amount)
      return {...token, realAmount, holdingUsdValue: realAmount * token.price}
    })
  }

  /** Forgets purchases of more than an hour ago whose token was gone at two looks, a minute apart. */
  static async deleteExpiredBuyItem(): Promise<void> {
    try {
      const boughtBefore = unixNow() - KEPT_SECONDS
      const sold = await findSold('create_time < ?', boughtBefore)
      if (!sold.length) return
      await sleep(SECOND_LOOK_MS)
      const stillSold = await findSold(AMONG_KEYS, JSON.stringify(sold))
      if (!stillSold.length) return
      const sql = `DELETE FROM ${CopyTradingBuyItemEntity.table} WHERE ${AMONG_KEYS}`
      await writeToCache(source => changeRows(source, sql, [JSON.stringify(stillSold)]))
    } catch (error) {
      reportError(error)
    }
  }
}

const AMONG_KEYS = '_db_id IN (SELECT value FROM json_each(?))'

/** Keys of purchases whose token the owner no longer holds. Only a fresh list of tokens can tell. */
async function findSold(condition: string, parameter: string | number): Promise<string[]> {
  const tokens = TokenItemEntity.table
  const rows = await readRows<{_db_id: string}>(
    `SELECT _db_id FROM ${CopyTradingBuyItemEntity.table} AS bought WHERE ${condition}
       AND NOT EXISTS (SELECT 1 FROM ${tokens} AS token WHERE token.owner_addr = bought.owner_addr
         AND token.id = bought.id AND token.chain = bought.chain AND token.amount > 0)
       AND (SELECT min(_local_updated_at) FROM ${tokens} AS token WHERE token.owner_addr = bought.owner_addr)
         BETWEEN ? AND ?`,
    [parameter, Date.now() - ASSET_EXPIRED_TIME, Date.now()],
  )
  return rows.map(row => row._db_id)
}

export const copyTradingBuyItemSchema = defineEntity(CopyTradingBuyItemEntity, {
  hash: text(),
  chain: text(),
  amount: real(),
  id: text(),
  price: real(),
  from_token_id: text(),
  from_token_amount: real(),
  from_token_price: real(),
  create_time: integer(),
})
