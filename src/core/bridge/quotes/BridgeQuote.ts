import {BigNumber} from 'bignumber.js'
import type {KeyringAccount} from '@/core/accounts/Account'
import type {BridgeQuoteQuery, RemoteBridgeQuote} from '@/core/foundation/api/records/bridge'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import type {Chain} from '@/core/foundation/chains/Chain'
import {partition} from '@/core/foundation/lists'
import type {ApprovalNeed} from '@/core/trade/allowance'
import {bestFirst} from '@/core/trade/form/quoteValues'
import {percentToFraction, toRawAmount} from '@/core/trade/tokenAmounts'

/** Prices lag behind the market, and those of small tokens may differ between two chains. */
const MOST_GAIN = 1.2

/** A form renews its quotes this often. */
export const QUOTE_LIFE_MS = 30_000

/** The transfer for which quotes are asked. */
export interface BridgeQuestion {
  account: KeyringAccount
  fromChain: Chain
  fromToken: TokenItem
  toToken: TokenItem
  /** Whole tokens, as typed. */
  amount: string
  /** Percent. */
  slippage: string
}

/** A route, with what the account must approve for it. */
export interface BridgeQuote extends RemoteBridgeQuote, ApprovalNeed {
  /** Milliseconds since the epoch. */
  quotedAt: number
  /** It is from an earlier run, and about to be replaced. */
  loading?: boolean
}

/** The same for every quote of one aggregator through one bridge. */
export function routeOf({aggregator, bridge_id}: RemoteBridgeQuote): string {
  return `${aggregator.id}/${bridge_id}`
}

/** Dollars. A token without a price counts as one. */
export function bridgeQuoteEstimatedValueBn(quote: RemoteBridgeQuote, receiveToken: TokenItem, includeGas: boolean) {
  const received = new BigNumber(quote.to_token_amount).times(receiveToken.price || 1)
  return includeGas ? received.minus(quote.gas_fee.usd_value) : received
}

/**
 * The best first. Those that promise clearly more than they take stand apart, and none of them is the best: a promise is
 * held against nothing else before it is signed.
 */
export function rankRoutes<Route extends RemoteBridgeQuote>(
  routes: readonly Route[],
  question: BridgeQuestion,
  includeGas: boolean,
) {
  const worthOf = (route: Route) => bridgeQuoteEstimatedValueBn(route, question.toToken, includeGas)
  const [doubtful, credible] = partition(routes, route => promisesTooMuch(route, question))
  return {credible: bestFirst(credible, worthOf), doubtful: bestFirst(doubtful, worthOf)}
}

/**
 * By the two prices; without one of them it cannot be told. The same token on another chain is worth the same, whatever
 * its prices say.
 */
function promisesTooMuch({to_token_amount}: RemoteBridgeQuote, {fromToken, toToken, amount}: BridgeQuestion): boolean {
  const staysItself = fromToken.symbol !== '' && fromToken.symbol === toToken.symbol
  const worthOf = (token: TokenItem, count: BigNumber.Value) =>
    new BigNumber(count).times(staysItself ? 1 : token.price || 0)
  const paid = worthOf(fromToken, amount)
  return paid.gt(0) && worthOf(toToken, to_token_amount).gt(paid.times(MOST_GAIN))
}

/** The question in the words of the remote API. */
export function quoteQueryOf(question: BridgeQuestion, aggregatorId: string): BridgeQuoteQuery {
  const {account, fromToken, amount, slippage} = question
  return {
    ...tokenIdsOf(question),
    aggregator_id: aggregatorId,
    user_addr: account.address,
    from_token_raw_amount: toRawAmount(amount, fromToken.decimals),
    slippage: percentToFraction(slippage),
  }
}

export function tokenIdsOf({fromToken, toToken}: Pick<BridgeQuestion, 'fromToken' | 'toToken'>) {
  return {
    from_chain_id: fromToken.chain,
    from_token_id: fromToken.id,
    to_chain_id: toToken.chain,
    to_token_id: toToken.id,
  }
}
