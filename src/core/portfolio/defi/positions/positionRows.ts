/*
 * Turns the tokens, NFTs and collection share of one list into rows of a common shape, in display
 * order. NFTs are first merged by collection and then valued, like a share, through `estimate`,
 * while tokens are valued by their own price. The numeric `_netWorth` serves the sorting and
 * `_netWorthStr` the screen, so an unknown value is 0 in the one and "-" in the other.
 */
import type {PositionCollection, PositionNft} from '@/core/foundation/api/records/positionDetail'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import {formatNetworth} from '@/core/foundation/format/numbers'
import {groupBy, largestFirst} from '@/core/foundation/lists'
import {getTokenSymbol} from '@/core/foundation/tokens/getTokenSymbol'
import type {TextKey} from '@/i18n'
import {sumOf} from '../../sumOf'

type Maybe<Value> = Value | null | undefined

/** One line of a position's list: a token, the NFTs of one collection, or a share of a collection. */
export interface PortfolioTokenRow {
  /**
   * For merged NFTs this is the id of the first one, not that of the collection.
   */
  id: string
  amount: number | undefined
  _logo: string | undefined
  _symbol: string
  _netWorth: number
  _netWorthStr: string
  /** Only the row of a token has it. */
  token?: TokenItem
  /** Says how the value was estimated. */
  tip?: TextKey
}

interface Fraction {
  collection: Maybe<PositionCollection>
  value: Maybe<number>
  shareToken: Maybe<TokenItem>
}

export interface RowSources {
  /**
   * Entries may be missing too, because some callers wrap a single optional token in an array.
   */
  tokens?: Maybe<readonly Maybe<TokenItem>[]>
  nfts?: Maybe<readonly PositionNft[]>
  fraction?: Fraction
}

/** Collections come before tokens, and both have the most valuable first. Collections without a value go by count. */
export function positionRows({tokens, nfts, fraction}: RowSources): PortfolioTokenRow[] {
  const collections = [...(fraction ? [fractionRow(fraction)] : []), ...polyNfts(nfts ?? []).map(nftRow)]
  // A missing value is 0 here, so counts decide only between two collections without one. Values
  // 50, 0 and 0 with counts 1, 2 and 7 come out as 50, then the count of 7, then that of 2.
  collections.sort((a, b) => (a._netWorth || b._netWorth ? b._netWorth - a._netWorth : countOf(b) - countOf(a)))
  const tokenRows = (tokens ?? []).flatMap(token => (token ? tokenRow(token) : []))
  return [...collections, ...largestFirst(tokenRows, row => row._netWorth)]
}

const countOf = ({amount}: PortfolioTokenRow) => amount ?? 0

function tokenRow(token: TokenItem): PortfolioTokenRow {
  // A missing amount or price makes the product NaN, which would upset the sorting, so it becomes
  // 0.
  const _netWorth = token.amount * token.price || 0
  const _netWorthStr = token.price ? formatNetworth(_netWorth) : '-'
  const {id, amount, logo_url: _logo} = token
  return {id, amount, _logo, _symbol: getTokenSymbol(token), _netWorth, _netWorthStr, token}
}

function nftRow({id, amount, collection}: PositionNft): PortfolioTokenRow {
  const floor = collection?.floor_price_token
  // The floor price is itself an amount of a token: a floor of 0.5 at a price of 2000 makes 3 NFTs
  // worth 3000.
  const value = floor && floor.amount * floor.price * amount
  return {id, amount, ...estimate(collection, value, 'page.defiDetail.floorPriceTip')}
}

function fractionRow({collection, value, shareToken}: Fraction): PortfolioTokenRow {
  const worth = estimate(collection, value, 'page.defiDetail.linkedTokenTip')
  return {id: `fraction${keyOf(collection)}`, amount: shareToken?.amount, ...worth}
}

/**
 * The tip comes only with a value, as there is no estimate to explain otherwise. A value of 0 is
 * treated like a missing one.
 */
function estimate(collection: Maybe<PositionCollection>, value: Maybe<number>, tip: TextKey) {
  const name = {_logo: collection?.logo_url, _symbol: getCollectionDisplayName(collection)}
  if (!value) return {...name, _netWorth: 0, _netWorthStr: '-'}
  return {...name, _netWorth: value, _netWorthStr: formatNetworth(value), tip}
}

/** The first NFT of each collection, with the amount of all. */
function polyNfts(nfts: readonly PositionNft[]): PositionNft[] {
  const groups = groupBy(nfts, nft => keyOf(nft.collection))
  // Amounts of 1 and 2 become one entry of 3. The spread makes a new object, so the NFT record
  // itself keeps its amount.
  return [...groups.values()].map(group => ({...group[0], amount: sumOf(group, nft => nft.amount).toNumber()}))
}

/**
 * The chain is part of the key so that equal collection ids on two chains stay apart.
 */
function keyOf(collection: Maybe<PositionCollection>): string {
  return `${collection?.id ?? ''}${collection?.chain_id ?? ''}`
}

function getCollectionDisplayName(collection: Maybe<PositionCollection>): string {
  return collection?.symbol || collection?.name || ''
}
