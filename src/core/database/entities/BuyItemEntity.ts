/*
 * Keeps purchase orders by owner and gives them back newest first. An order is flattened by
 * `fillEntity`, which saves nothing itself, with provider and token as JSON text; `selectOrders`
 * turns that text back into objects for both list queries.
 */
import type {BuyOrder, BuyProvider} from '@/core/foundation/api/records/buy'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import {columnConverter} from '../columnConverter'
import {defineEntity, integer, text} from './defineEntity'
import {EntityAddressAssetBase, joinKey, type RowOf} from './EntityAddressAssetBase'
import {limitTo, OF_OWNERS, ownerList, readLatest, selectRows} from './rows'

/** A purchase, as lists give it. */
export type BuyRecord = Omit<RowOf<BuyItemEntity>, 'service_provider' | 'receive_token'> & {
  /**
   * Partial, because an order without a provider is stored as `{}` and comes back so. The same
   * goes for the token.
   */
  service_provider: Partial<BuyProvider>
  receive_token: Partial<TokenItem>
}

/** An order of tokens for money. */
export class BuyItemEntity extends EntityAddressAssetBase {
  static override readonly tableName = 'cache_buy_order'

  id = ''
  user_addr = ''
  status = 'success'
  /** Seconds since the epoch. */
  create_at = 0
  /** JSON text, like `receive_token`. */
  service_provider = '{}'
  service_provider_url: string | null = null
  /**
   * Amounts are text here, so SQL would order them by character, '10' before '9'.
   */
  pay_usd_amount = '0'
  pay_currency_code = ''
  payment_type? = ''
  receive_chain_id = ''
  receive_tx_id = ''
  receive_amount = ''
  receive_token_id? = ''
  receive_token = '{}'

  makeDbId(): string {
    // Owner `0xa`, chain `eth` and id `7` give `0xa-eth-7`. All three must be set before this is
    // called.
    this._db_id = joinKey(this.owner_addr, this.receive_chain_id, this.id)
    return this._db_id
  }

  static fillEntity(row: BuyItemEntity, owner: string, order: BuyOrder) {
    row.owner_addr = owner.toLowerCase()
    row.id = order.id
    row.user_addr = order.user_addr
    row.status = order.status
    row.create_at = order.create_at
    row.service_provider = columnConverter.jsonObjToString(order.service_provider ?? {})
    row.service_provider_url = order.service_provider_url ?? null
    row.pay_usd_amount = columnConverter.numberToString(order.pay_usd_amount)
    row.pay_currency_code = order.pay_currency_code
    row.payment_type = order.payment_type
    row.receive_chain_id = order.receive_chain_id
    row.receive_tx_id = order.receive_tx_id ?? ''
    row.receive_amount = columnConverter.numberToString(order.receive_amount)
    row.receive_token_id = order.receive_token?.id
    row.receive_token = columnConverter.jsonObjToString(order.receive_token ?? {})
    // Comes last, since the key is made from fields set above.
    row.makeDbId()
  }

  /** Newest first. */
  static getAllHistoryItem(owners: readonly string[], limit?: number): Promise<BuyRecord[]> {
    return selectOrders(`WHERE ${OF_OWNERS} ORDER BY create_at DESC ${limitTo(limit)}`, ownerList(owners))
  }

  /** Newest first. */
  static getAllPending(owner: string): Promise<BuyRecord[]> {
    // Stored owners are in lower case, and SQLite's `=` tells cases apart by default.
    return selectOrders("WHERE owner_addr = ? AND status = 'pending' ORDER BY create_at DESC", owner.toLowerCase())
  }

  static getLatestTime(owner: string): Promise<number> {
    // In seconds like `create_at`, not in milliseconds like the `_local_` times.
    return readLatest(BuyItemEntity, 'create_at', owner)
  }
}

/**
 * The condition takes a single parameter: either one lower-case address or what `ownerList` makes
 * of several.
 */
async function selectOrders(condition: string, owners: string): Promise<BuyRecord[]> {
  const rows = await selectRows(BuyItemEntity, condition, [owners])
  // The parsed fields must follow the spread, or the JSON text would overwrite them.
  return rows.map(row => ({
    ...row,
    service_provider: columnConverter.jsonStringToObj<Partial<BuyProvider>>(row.service_provider) ?? {},
    receive_token: columnConverter.jsonStringToObj<Partial<TokenItem>>(row.receive_token) ?? {},
  }))
}

/**
 * A new field needs a column here as well as a line in `fillEntity`.
 */
export const buyItemSchema = defineEntity(BuyItemEntity, {
  id: text(),
  user_addr: text(),
  status: text(),
  create_at: integer(),
  service_provider: text('{}'),
  service_provider_url: text(null),
  pay_usd_amount: text(),
  pay_currency_code: text(),
  payment_type: text(),
  receive_chain_id: text(),
  receive_tx_id: text(),
  receive_amount: text(),
  receive_token_id: text(),
  receive_token: text('{}'),
})
