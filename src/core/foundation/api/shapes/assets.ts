/** Tokens, NFTs and DeFi positions, as they stand in many replies. */

import {BigNumber} from 'bignumber.js'
import type {ChainServerId} from '../../chains/Chain'
import {findChain} from '../../chains/findChain'
import type {CopyTradingTokenItem} from '../records/copyTrading'
import type {NFTCollection, NFTItem} from '../records/nfts'
import type {PositionDetail} from '../records/positionDetail'
import type {ComplexProtocol, PortfolioItem} from '../records/protocols'
import type {PricePoint, TokenEntity, TokenItemWithEntity} from '../records/tokens'
import type {TokenItem} from '../TokenItem'
import {
  extra,
  figure,
  flag,
  ifAny,
  label,
  list,
  listIfAny,
  misfit,
  optional,
  optionalQuantity,
  orElse,
  orNone,
  quantity,
  record,
  type Shape,
  text,
} from './Shape'

const figureOrZero = orElse(figure, () => 0)
/** Many replies leave such a figure out, so that case is settled without the cost of a `Misfit`. */
export const zeroIfUnknown: Shape = value => (value ? figureOrZero(value) : 0)

/** They fit into one byte, but a contract can claim more. An amount with millions of them would freeze the app. */
export const MOST_DECIMALS = 255
export const decimals: Shape<number> = value => {
  const count = figure(value)
  return Number.isInteger(count) && count >= 0 && count <= MOST_DECIMALS ? count : misfit('a number of decimals')
}
/** For a token that is only listed or named: one with a false claim does not take the others with it. */
const decimalsOr = (none: number) => orElse(ifAny(decimals, none), () => none)

export const named = record({name: label, logo_url: label})
export const identified = record({id: text, name: label, logo_url: label})

const TOKEN_FIELDS = {
  id: text,
  chain: text,
  symbol: orNone(text, ''),
  display_symbol: extra(text),
  optimized_symbol: label,
  name: label,
  logo_url: label,
  decimals: orNone(decimals, 0),
  price: orNone(figure, 0),
  price_24h_change: extra(figure),
  amount: zeroIfUnknown,
  raw_amount: optionalQuantity,
  raw_amount_hex_str: optionalQuantity,
  usd_value: extra(figure),
  time_at: zeroIfUnknown,
  is_core: optional(flag),
  is_verified: optional(flag),
  is_scam: optional(flag),
  is_suspicious: optional(flag),
  credit_score: extra(figure),
  cex_ids: extra(list(text)),
  content: extra(text),
  content_type: extra(text),
  inner_id: extra(text),
} satisfies {[Name in keyof TokenItemWithEntity]?: Shape}

export const tokenWith = <Of extends TokenItem = TokenItem>(fields: Record<string, Shape>) =>
  record<Of>({...TOKEN_FIELDS, ...fields})

/** Amounts are worked out with its decimals, so a guess would not do. */
export const exactToken = tokenWith({decimals})

/**
 * Its amount is what the question was about. The server may leave out the exact one, in the smallest unit: were it 0
 * then, a payment would look like a gift.
 */
export function holdingWith(fields: Record<string, Shape>): Shape<TokenItem> {
  const token = tokenWith({amount: figure, ...fields})
  return value => {
    const held = token(value)
    held.raw_amount ||= inSmallestUnit(held.amount, held)
    return held
  }
}
export const holding = holdingWith({})

export function inSmallestUnit(amount: number, {decimals}: TokenItem): string {
  return new BigNumber(amount).shiftedBy(decimals).toFixed(0)
}

/** A token of a list. Forms read the one that is chosen again, because they need its exact decimals. */
const LISTED = {symbol: label, decimals: decimalsOr(18), price: ifAny(figure, 0)}
export const listedTokenWith = <Of extends TokenItem = TokenItem>(fields: Record<string, Shape>) =>
  tokenWith<Of>({...LISTED, ...fields})
export const listedToken = listedTokenWith({})
export const listedHolding = listedTokenWith({amount: figure})
export const payableHolding = listedTokenWith({amount: figure, decimals})

/** A token that is only named, as in the history. It may stand for an NFT, which has no symbol, price or decimals. */
export const MENTIONED = {symbol: label, decimals: decimalsOr(0), price: zeroIfUnknown}
export const mentionedToken = tokenWith(MENTIONED)

export const tokenEntity = record<TokenEntity>({
  description: extra(text),
  domain_id: extra(text),
  is_domain_verified: extra(flag),
  bridge_ids: extra(list(text)),
  origin_token: extra(mentionedToken),
  listed_sites: optional(list(record({name: text, url: label, logo_url: label}))),
  cex_list: optional(list(record({id: text, name: text, site_url: label, logo_url: label}))),
  fdv: extra(figure),
})

const tokenOfForm = listedTokenWith<TokenItemWithEntity>({
  decimals,
  amount: figure,
  identity: extra(tokenEntity),
})

/** What a form spends. It takes the balance from the exact amount alone. */
const spendableToken: Shape<TokenItemWithEntity> = value => {
  const token = tokenOfForm(value)
  return token.amount === 0 || token.raw_amount_hex_str ? token : misfit('a token with its exact amount')
}

/** The record of the very token that was asked for. A chain's own coin has the decimals that the wallet knows. */
export function recordOf(serverId: ChainServerId, tokenId: string): Shape<TokenItemWithEntity> {
  const coin = findChain({serverId})
  const fits = ({id, chain, decimals}: TokenItemWithEntity) =>
    chain === serverId &&
    id.toLowerCase() === tokenId.toLowerCase() &&
    (tokenId !== coin?.nativeTokenAddress || decimals === coin.nativeTokenDecimals)
  return value => {
    const token = spendableToken(value)
    return fits(token) ? token : misfit(`the record of ${tokenId} on ${serverId}`)
  }
}

/** One that is not known may be an empty record. */
export const collection = record<NFTCollection>({
  id: extra(text),
  chain: extra(text),
  chain_id: extra(text),
  name: extra(text),
  symbol: extra(text),
  logo_url: extra(text),
  floor_price: extra(figure),
  floor_price_token: extra(mentionedToken),
  native_token: extra(record({symbol: label})),
})

export const nft = record<NFTItem>({
  id: text,
  chain: text,
  contract_id: text,
  inner_id: text,
  amount: figure,
  name: label,
  contract_name: label,
  content: label,
  content_type: extra(text),
  collection_id: extra(text),
  collection_name: extra(text),
  collection: extra(collection),
  description: extra(text),
  thumbnail_url: extra(text),
  detail_url: extra(text),
  usd_price: extra(figure),
  pay_token: extra(tokenWith({...MENTIONED, date_at: extra(text)})),
})

const positionToken = tokenWith({decimals: decimalsOr(0), amount: figure, claimable_amount: extra(figure)})
const positionTokens = optional(list(positionToken))
const positionNfts = optional(list(record({id: text, amount: figure, collection: extra(collection)})))

const positionDetail = record<PositionDetail>({
  description: extra(text),
  supply_token_list: positionTokens,
  borrow_token_list: positionTokens,
  reward_token_list: positionTokens,
  collateral_token_list: positionTokens,
  token_list: positionTokens,
  token: optional(positionToken),
  strike_token: optional(mentionedToken),
  underlying_token: optional(mentionedToken),
  base_token: optional(mentionedToken),
  quote_token: optional(mentionedToken),
  position_token: optional(positionToken),
  margin_token: optional(positionToken),
  share_token: optional(positionToken),
  supply_nft_list: positionNfts,
  nft_list: positionNfts,
  collection: extra(collection),
  type: extra(text),
  side: extra(text),
  health_rate: extra(figure),
  debt_ratio: extra(figure),
  daily_unlock_amount: extra(figure),
  leverage: extra(figure),
  pnl_usd_value: extra(figure),
  unlock_at: extra(quantity),
  end_at: extra(quantity),
  exercise_end_at: extra(quantity),
})

const PROTOCOL_FIELDS = {id: text, name: label, site_url: label, logo_url: label, tvl: extra(figure)}
const POSITION_FIELDS = {
  name: label,
  pool: record({id: text}),
  position_index: extra(text),
  stats: optional(record({net_usd_value: figure})),
  update_at: zeroIfUnknown,
  detail_types: extra(list(text)),
}

export const protocol = record<ComplexProtocol>({
  ...PROTOCOL_FIELDS,
  chain: text,
  portfolio_item_list: listIfAny(
    record<PortfolioItem>({
      ...POSITION_FIELDS,
      asset_token_list: positionTokens,
      detail: optional(positionDetail),
    }),
  ),
})

/** A project that runs on a chain of its own. Neither it nor its tokens name a chain. */
export const appChain = record<ComplexProtocol>({
  ...PROTOCOL_FIELDS,
  portfolio_item_list: list(
    record<PortfolioItem>({
      ...POSITION_FIELDS,
      stats: record({net_usd_value: figure}),
      asset_token_list: optional(list(tokenWith({chain: extra(text), decimals: decimalsOr(0), amount: figure}))),
      detail: optional(record({})),
    }),
  ),
})

export const pricePoints = list(record<PricePoint>({time_at: figure, price: figure}))

const MARKET_FIELDS = {
  token_create_at: extra(figure),
  fdv: extra(figure),
  liquidity: extra(figure),
  price_change: extra(figure),
  price_curve_24h: extra(pricePoints),
  buy_address_count: extra(figure),
  buy_usd_value: extra(figure),
  pnl_usd_value: extra(figure),
}

export const tradingToken = listedTokenWith<CopyTradingTokenItem>(MARKET_FIELDS)
