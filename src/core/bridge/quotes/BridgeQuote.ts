import {BigNumber} from 'bignumber.js'
import type {KeyringAccount} from '@/core/accounts/Account'
import type {BridgeQuoteQuery, RemoteBridgeQuote} from '@/core/foundation/api/records/bridge'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import type {Chain} from '@/core/foundation/chains/Chain'
import type {ApprovalNeed} from '@/core/trade/allowance'
import {percentToFraction, toRawAmount} from '@/core/trade/tokenAmounts'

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
