/** Which quote is the best: for the form, which chooses one, and for the list, in which the person compares them. */

import {BigNumber} from 'bignumber.js'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import type {ApprovalNeed} from '@/core/trade/allowance'
import type {DexId} from '@/core/trade/dexes'
import {bestFirst, gapToBest} from '@/core/trade/form/quoteValues'
import type {QuoteResult} from './getQuote'
import type {SwapQuoteEntry} from './SwapQuoteEntry'

/** The quote that the form would sign. */
export interface ActiveSwapProvider extends ApprovalNeed {
  name: DexId
  quote: QuoteResult
  /** Whole tokens, as a decimal text. */
  actualReceiveAmount: string
}

export interface Comparison {
  receiveToken: TokenItem
  /** The balance does not cover the swap, so nothing is known of its gas. */
  inSufficient: boolean
}

export interface ListOrder extends Comparison {
  sortIncludeGasFee: boolean
}

const LAST = new BigNumber(Number.MIN_SAFE_INTEGER)

/** Whole tokens. */
export function receivedAmount({data}: SwapQuoteEntry, receiveToken: TokenItem): BigNumber {
  return new BigNumber(data?.toTokenAmount || 0).shiftedBy(-(data?.toTokenDecimals ?? receiveToken.decimals))
}

/** It has an amount and has passed verification. */
export function isUsable({data, preExecResult}: SwapQuoteEntry): boolean {
  return Boolean(data?.toTokenAmount && preExecResult?.isSdkPass)
}

/** Nothing for an entry that may not be signed. */
export function providerOf(entry: SwapQuoteEntry, receiveToken: TokenItem): ActiveSwapProvider | undefined {
  const {name, data: quote, preExecResult} = entry
  if (!quote || !preExecResult || !isUsable(entry)) return undefined
  const {shouldApproveToken, shouldTwoStepApprove} = preExecResult
  const actualReceiveAmount = receivedAmount(entry, receiveToken).toFixed()
  return {name, quote, shouldApproveToken, shouldTwoStepApprove, actualReceiveAmount}
}

/** The form's choice: the most dollars after gas. A token without a price counts as a dollar. */
export function bestQuote(entries: readonly SwapQuoteEntry[], {receiveToken, inSufficient}: Comparison) {
  return bestFirst(entries, entry => {
    const dollars = receivedAmount(entry, receiveToken).times(receiveToken.price || 1)
    if (inSufficient) return dollars
    return isUsable(entry) ? dollars.minus(gasOf(entry)) : LAST
  })[0]
}

/** The order of the list. Unlike the form's choice, it does not ask whether a quote has passed verification. */
export function sortForList(entries: readonly SwapQuoteEntry[], order: ListOrder): SwapQuoteEntry[] {
  return bestFirst(entries, entry => (entry.preExecResult || order.inSufficient ? listedDollars(entry, order) : LAST))
}

/** Without a price, only the amounts can be compared. */
export function gapInList(entry: SwapQuoteEntry, best: SwapQuoteEntry, order: ListOrder): string | undefined {
  const {receiveToken} = order
  const worthOf = (quote: SwapQuoteEntry) =>
    receiveToken.price ? listedDollars(quote, order) : receivedAmount(quote, receiveToken)
  return gapToBest(worthOf(entry), worthOf(best))
}

function listedDollars(entry: SwapQuoteEntry, {receiveToken, inSufficient, sortIncludeGasFee}: ListOrder): BigNumber {
  const dollars = receivedAmount(entry, receiveToken).times(receiveToken.price || 0)
  return sortIncludeGasFee && !inSufficient ? dollars.minus(gasOf(entry)) : dollars
}

const gasOf = ({preExecResult}: SwapQuoteEntry) => preExecResult?.gasUsdValue || 0
