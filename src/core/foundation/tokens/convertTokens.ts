/*
 * Turns the various token records of the app into the TokenItem shape, and answers two questions
 * about testnet tokens. Display tokens, single token records and tokens added by the user each
 * have a converter that fills in or renames what their source holds differently. Chains are looked
 * up with findChain, because user-added tokens carry a numeric chain id while token items carry a
 * server id.
 */
import {BigNumber} from 'bignumber.js'
import type {TokenItemWithEntity} from '../api/records/tokens'
import type {TokenItem} from '../api/TokenItem'
import {findChain} from '../chains/findChain'
import type {DisplayedToken} from './DisplayedToken'

/** What the portfolio adds to copies of display tokens. */
export interface TokenTags {
  _isPined?: boolean
  _pinIndex?: number
  _isFold?: boolean
  _isManualFold?: boolean
  _isMiniFold?: boolean
  _isExcludeBalance?: boolean
}

/**
 * The methods are left out because a plain copy made by spreading an instance keeps its fields but
 * not what its prototype holds.
 */
type DisplayFields = Omit<DisplayedToken, 'patchHistory' | 'patchPrice'>

/** A display token, or a plain copy of one with tags and the fields that a token item had besides. */
export type TaggedToken = DisplayFields &
  TokenTags &
  Partial<Pick<TokenItem, 'raw_amount' | 'raw_amount_hex_str' | 'is_scam'>>

/**
 * The keys are required although their values may be undefined, so the compiler notices when the
 * converter forgets one.
 */
interface TokenItemOfList extends TokenItem {
  isPined: boolean | undefined
  isFold: boolean | undefined
  isManualFold: boolean | undefined
  isExcludeBalance: boolean | undefined
  pinIndex: number | undefined
}

/**
 * The id must come from _tokenId: the display token's own id has the chain appended, so a token
 * 'abc' on chain 'eth' has the id 'abceth'. The tags lose their underscore on the way, and
 * _isMiniFold is not passed on.
 */
export function abstractTokenToTokenItem(token: TaggedToken): TokenItemOfList {
  return {
    id: token._tokenId,
    chain: token.chain,
    amount: token.amount,
    raw_amount: token.raw_amount,
    decimals: token.decimals,
    display_symbol: token.display_symbol,
    is_core: token.is_core,
    is_verified: token.is_verified,
    is_wallet: token.is_wallet,
    is_scam: token.is_scam,
    is_suspicious: token.is_suspicious,
    logo_url: token.logo_url,
    name: token.name,
    optimized_symbol: token.optimized_symbol,
    price: token.price,
    symbol: token.symbol,
    time_at: token.time_at,
    price_24h_change: token.price_24h_change,
    value_24h_change: token.value_24h_change,
    low_credit_score: token.low_credit_score,
    credit_score: token.credit_score,
    cex_ids: token.cex_ids,
    isPined: token._isPined,
    isFold: token._isFold,
    isManualFold: token._isManualFold,
    isExcludeBalance: token._isExcludeBalance,
    pinIndex: token._pinIndex,
  }
}

/** A token's own record names the exchanges that take it apart from where a list has them. */
export function tokenRecordToTokenItem({identity, ...token}: TokenItemWithEntity): TokenItem {
  // The list from identity replaces any cex_ids that the record has, and a record without identity
  // gets an empty list. identity itself does not reach the result.
  return {...token, cex_ids: identity?.cex_list?.map(({id}) => id) ?? []}
}

/** A token that the user added on a testnet of their own. */
export interface CustomTestnetToken {
  id: string
  chainId: number
  symbol: string
  decimals: number
  amount: number
  rawAmount?: string
}

/**
 * The raw amount is read as decimal text and written as hex, so '255' becomes '0xff' and a missing
 * one '0x0'. A chain that is not found gives an empty chain. The price of 0 means unknown to
 * DisplayedToken, which then shows no computed value for a positive amount.
 */
export function customTestnetTokenToTokenItem(token: CustomTestnetToken): TokenItem {
  return {
    id: token.id,
    chain: findChain({id: token.chainId})?.serverId ?? '',
    amount: token.amount,
    raw_amount: token.rawAmount,
    raw_amount_hex_str: `0x${new BigNumber(token.rawAmount || 0).toString(16)}`,
    decimals: token.decimals,
    display_symbol: token.symbol,
    name: token.symbol,
    optimized_symbol: token.symbol,
    symbol: token.symbol,
    is_core: false,
    is_verified: false,
    is_wallet: false,
    is_scam: false,
    is_suspicious: false,
    logo_url: '',
    price: 0,
    time_at: 0,
    price_24h_change: 0,
    value_24h_change: 0,
  }
}

/**
 * Undefined when no chain has this server id, so a caller that compares with false must allow for
 * that.
 */
export function isTestnetTokenItem(token: Pick<TokenItem, 'chain'>): boolean | undefined {
  return findChain({serverId: token.chain})?.isTestnet
}

interface TestnetTokenKey {
  id: string
  chainId: number | string
}

/**
 * A missing token equals nothing, not even another missing one.
 */
export function isSameTestnetToken(a?: TestnetTokenKey | null, b?: TestnetTokenKey | null): boolean {
  if (!a || !b) return false
  // Ids are compared without regard to case, as addresses may be written either way, and chain ids
  // as numbers, so 5 and '5' match. Text that is no number gives NaN, which equals nothing.
  return a.id.toLowerCase() === b.id.toLowerCase() && Number(a.chainId) === Number(b.chainId)
}
