/*
 * Caches what each address holds of each token, and answers the questions asked about it: lists,
 * search, the most valuable holdings, and which exchanges take a token. Values in dollars are not
 * read from usd_value but computed in SQL as price times amount, and filters and sorting share
 * that one expression. Most readers pass through selectTokens, which turns stored rows into
 * records with a parsed exchange list. Deletions go through writeToCache.
 */
import type {EntitySchemaColumnOptions} from 'typeorm'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import {columnConverter, correctBadRealOnSql} from '../columnConverter'
import {writeToCache} from '../dataSource'
import {EMPTY_TOKEN_ITEM_ID} from '../emptyItems'
import {AssetEntity} from './AssetEntity'
import {bool, converted, defineEntity, integer, real, scaled, text} from './defineEntity'
import {joinKey, type RowOf} from './EntityAddressAssetBase'
import {changeRows, deleteStaleRows, limitTo, OF_OWNERS, ownerList, readValue, selectRows} from './rows'

/** The token of an owner, as lists give it. */
export type TokenRecord = Omit<RowOf<TokenItemEntity>, 'cex_ids'> & {cex_ids: string[]}

/**
 * A field that is left out adds no condition; an empty filter therefore searches the held tokens
 * of all owners.
 */
interface TokenFilter {
  addresses?: readonly string[]
  only_core_token?: boolean
  chain_server_id?: string
  keyword?: string
}

/**
 * Left-out options are not neutral: queryTokensByOwner then takes five tokens and applies both
 * filters. Null for topCount means no limit, like 0.
 */
interface TopTokenOptions {
  /** 0 for all. */
  topCount?: number | null
  filter_tokenGte10Dollar?: boolean
  filter_tokenProportionGte10Percent?: boolean
}

/**
 * SQL sees the stored numbers without the columns' transformers, so both factors must be corrected
 * here before they are multiplied, compared with dollars or used for sorting.
 */
const USD_VALUE = `${correctBadRealOnSql('price')} * ${correctBadRealOnSql('amount')}`
/**
 * Leaves out the row with the reserved empty id and tokens whose balance has dropped to 0 but
 * whose row is still stored.
 */
const HELD = `id <> '${EMPTY_TOKEN_ITEM_ID}' AND amount > 0`

/** What an address holds of one token. */
export class TokenItemEntity extends AssetEntity {
  static override readonly tableName = 'cache_tokenitem'

  content_type?: string
  content?: string
  inner_id?: string
  amount = 0
  chain = 'eth'
  decimals = 18
  display_symbol = 'ETH'
  id = ''
  is_core = false
  is_verified = false
  is_wallet = false
  is_scam = false
  is_infinity = false
  is_suspicious = false
  logo_url = ''
  name = ''
  optimized_symbol = ''
  price = 0
  symbol = ''
  time_at = 0
  usd_value = 0
  credit_score = 0
  raw_amount?: number | string
  raw_amount_hex_str = ''
  /** Absent when the server left it out. */
  price_24h_change?: number
  low_credit_score = false
  value_24h_change = 1
  /** JSON text of a list. */
  cex_ids = '[]'

  makeDbId(): string {
    // Here the id comes before the chain, unlike in the other entities. Owner 0xAlice with token
    // eth on chain eth and inner id 3 gives '0xalice-eth-eth-3'.
    this._db_id = joinKey(this.owner_addr, this.id, this.chain, this.inner_id)
    return this._db_id
  }

  static fillEntity(row: TokenItemEntity, owner: string, item: TokenItem) {
    row.owner_addr = owner.toLowerCase()
    row.content_type = item.content_type
    row.content = item.content ?? ''
    row.inner_id = item.inner_id ?? ''
    row.amount = item.amount ?? 0
    row.chain = item.chain ?? ''
    row.decimals = item.decimals ?? 18
    row.display_symbol = item.display_symbol ?? ''
    row.id = item.id ?? ''
    row.is_core = item.is_core ?? false
    row.is_verified = item.is_verified ?? false
    row.is_wallet = item.is_wallet ?? false
    row.is_scam = item.is_scam ?? false
    row.is_infinity = item.is_infinity ?? false
    row.is_suspicious = item.is_suspicious ?? false
    row.logo_url = item.logo_url ?? ''
    row.name = item.name ?? ''
    row.optimized_symbol = item.optimized_symbol ?? ''
    row.price = item.price ?? 0
    row.symbol = item.symbol ?? ''
    row.time_at = item.time_at ?? 0
    row.usd_value = item.usd_value ?? 0
    row.credit_score = item.credit_score ?? 0
    // Stays undefined when the server left it out, and may be a number or a string; a long integer
    // as text keeps all its digits.
    row.raw_amount = item.raw_amount
    row.raw_amount_hex_str = item.raw_amount_hex_str ?? ''
    // Null from the server means no change and becomes 0, while a missing value stays undefined,
    // so readers can tell the two apart.
    row.price_24h_change = item.price_24h_change === null ? 0 : item.price_24h_change
    row.low_credit_score = item.low_credit_score ?? false
    row.value_24h_change = item.value_24h_change ?? 1
    row.cex_ids = columnConverter.jsonObjToString(item.cex_ids ?? [])
    row.makeDbId()
  }

  static batchQueryTokens(owner: string): Promise<TokenRecord[]> {
    return TokenItemEntity.batchMultAddressTokens([owner])
  }

  static batchMultAddressTokens(owners: readonly string[]): Promise<TokenRecord[]> {
    // There is no ORDER BY, so callers that need an order must sort.
    return selectTokens(`WHERE ${OF_OWNERS} AND ${HELD}`, [ownerList(owners)])
  }

  static batchMultiAddressTokensByIdAndChain(owners: readonly string[], chain: string, id: string) {
    return selectTokens(`WHERE ${OF_OWNERS} AND chain = ? AND id = ? AND ${HELD}`, [ownerList(owners), chain, id])
  }

  /** The most valuable first. */
  static searchAllTokens({addresses, only_core_token, chain_server_id, keyword}: TokenFilter) {
    const conditions = [HELD]
    const parameters: string[] = []
    // Adds a condition together with its values, so that placeholders and parameters stay in the
    // same order. Push to both lists only through this helper.
    const require = (condition: string, ...values: string[]) => {
      conditions.push(condition)
      parameters.push(...values)
    }
    // An empty array is truthy and still adds the condition; only a missing list means all owners.
    if (addresses) require(OF_OWNERS, ownerList(addresses))
    if (only_core_token) require('is_core = 1')
    if (chain_server_id) require('chain = ?', chain_server_id)
    if (keyword) {
      // The keyword may stand anywhere in the chain but must begin one of these five columns. So
      // 'et' finds all tokens on chain 'eth', yet not Tether on 'bsc', which 'teth' does find.
      const names = ['name', 'symbol', 'optimized_symbol', 'display_symbol', 'id']
      const begins = names.map(column => `${column} LIKE ?`).join(' OR ')
      // One value for the chain and one per name column, matching the six placeholders. The
      // parentheses keep the ORs from escaping the ANDs around them.
      require(`(chain LIKE ? OR ${begins})`, `%${keyword}%`, ...names.map(() => `${keyword}%`))
    }
    return selectTokens(`WHERE ${conditions.join(' AND ')} ORDER BY ${USD_VALUE} DESC`, parameters)
  }

  /** The most valuable core tokens of an owner. */
  static async queryTokensByOwner(owner: string, options: TopTokenOptions = {}) {
    const {topCount = 5, filter_tokenGte10Dollar = true, filter_tokenProportionGte10Percent = true} = options
    const ofOwner = 'WHERE owner_addr = ? AND is_core = 1'
    const address = owner.toLowerCase()
    // The sum covers the owner's core tokens alone, and is skipped when the share does not matter.
    // Without rows it is null, which counts as 0 below.
    const total = filter_tokenProportionGte10Percent
      ? await readValue<number>(`SELECT sum(${USD_VALUE}) AS value FROM ${TokenItemEntity.table} ${ofOwner}`, [address])
      : 0
    // The stricter limit wins. Values of 500, 100, 30 and 9 add up to 639, so a tenth is 63.9 and
    // the first two remain; without the share filter the limit is 10 and 30 remains too.
    const least = Math.max(filter_tokenGte10Dollar ? 10 : 0, (total ?? 0) / 10)
    // Zero, null and negative counts leave the limit out.
    const top = topCount && topCount > 0 ? limitTo(topCount) : ''
    const condition = `${ofOwner} AND ${HELD} AND ${USD_VALUE} >= ? ORDER BY ${USD_VALUE} DESC ${top}`
    return selectTokens(condition, [address, least])
  }

  /** Exchanges that take deposits of a token, as far as any owner's row tells. */
  static async getCexIds(id: string, chain: string): Promise<{find: boolean; cex_ids: string[]}> {
    // The coalesce turns a null column into an empty text, so that a null result can only mean
    // that no row was found.
    const sql = `SELECT coalesce(cex_ids, '') AS value FROM ${TokenItemEntity.table} WHERE id = ? AND chain = ? LIMIT 1`
    const text = await readValue<string>(sql, [id, chain])
    return {find: text !== null, cex_ids: columnConverter.jsonStringToObj<string[]>(text) ?? []}
  }

  /** The most valuable core token of an owner; with pairs, among the tokens that they name. */
  static async getTokenWithMaxUsdValue(
    owner: string,
    pairs: readonly {chain: string; tokenId: string}[],
  ): Promise<RowOf<TokenItemEntity> | undefined> {
    // Chains and ids go in as two JSON lists, each bound to one placeholder; the order of `lists`
    // must follow the order of the conditions in `listed`.
    const isListed = (column: string) => `AND ${column} IN (SELECT value FROM json_each(?))`
    const listed = pairs.length ? `${isListed('chain')} ${isListed('id')}` : ''
    const lists = pairs.length ? [pairs.map(pair => pair.chain), pairs.map(pair => pair.tokenId)] : []
    const [token] = await selectRows(
      TokenItemEntity,
      `WHERE owner_addr = ? AND is_core = 1 ${listed} ORDER BY ${USD_VALUE} DESC LIMIT 1`,
      [owner.toLowerCase(), ...lists.map(list => JSON.stringify(list))],
    )
    // Undefined when no row fits. The row is returned as stored, with cex_ids still JSON text.
    return token
  }

  static async deleteForAddressAndToken(owner: string, id: string): Promise<void> {
    // The chain is no part of the condition, so the owner's rows with this id go on all chains.
    const sql = `DELETE FROM ${TokenItemEntity.table} WHERE owner_addr = ? AND id = ?`
    await writeToCache(source => changeRows(source, sql, [owner.toLowerCase(), id]))
  }

  /** Deletes the tokens that a list fetched at this time, in milliseconds, no longer had. */
  static async cleanupStaleTokens(owner: string, syncTime: number): Promise<{deletedCount: number; success: true}> {
    // The result has no failure case: an error in the write rejects the promise instead.
    const deletedCount = await writeToCache(source => deleteStaleRows(source, TokenItemEntity, owner, syncTime))
    return {deletedCount, success: true}
  }
}

/**
 * Last step of the token readers: the database gives null for an absent price change, which
 * becomes undefined again, and the exchange list is parsed, or empty if nothing can be read from
 * it.
 */
async function selectTokens(condition: string, parameters: (string | number)[]): Promise<TokenRecord[]> {
  const rows = await selectRows(TokenItemEntity, condition, parameters)
  return rows.map(row =>
    Object.assign(row, {
      price_24h_change: row.price_24h_change ?? undefined,
      cex_ids: columnConverter.jsonStringToObj<string[]>(row.cex_ids) ?? [],
    }),
  )
}

/**
 * Keeps a number in a text column. The flag is handed to stringToNumber: with false, a raw amount
 * too long for a number comes back as the string it was; with true, value_24h_change is read as a
 * number.
 */
const numberAsText = (always: boolean) => ({
  to: columnConverter.numberToString,
  from: (stored: string | null) => columnConverter.stringToNumber(stored, always),
})

/**
 * A field added to TokenItem does not compile until it has a column here; fillEntity has to copy
 * it as well, or the row keeps the default.
 */
const tokenColumns = {
  content_type: text(),
  content: text(),
  inner_id: text(),
  amount: scaled('integer', 0),
  chain: text(),
  decimals: real(),
  display_symbol: text(),
  id: text(),
  is_core: bool(),
  is_verified: bool(),
  is_wallet: bool(),
  is_scam: bool(),
  is_infinity: bool(),
  is_suspicious: bool(),
  logo_url: text(),
  name: text(),
  optimized_symbol: text(),
  price: scaled('real'),
  symbol: text(),
  time_at: integer(),
  usd_value: real(),
  credit_score: real(0),
  raw_amount: converted('', numberAsText(false)),
  raw_amount_hex_str: text(),
  price_24h_change: real(),
  low_credit_score: bool(),
  value_24h_change: converted('1', numberAsText(true)),
  cex_ids: text('[]'),
} satisfies Record<keyof TokenItem, EntitySchemaColumnOptions>

/**
 * getCexIds asks by id and chain without an owner, which the owner index cannot serve, so this
 * index spares it a scan of the table.
 */
export const tokenItemSchema = defineEntity(TokenItemEntity, tokenColumns, ['id', 'chain'])
