/** What a quote needs besides its amount: gas, and perhaps an approval. */

import {BigNumber} from 'bignumber.js'
import {openapi} from '@/core/foundation/api/openapi'
import type {ApiTx} from '@/core/foundation/api/records/transactions'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import {INTERNAL_REQUEST_ORIGIN} from '@/core/foundation/config/constants'
import {formatUsdValue} from '@/core/foundation/format/amounts'
import {normalLevel} from '@/core/gas/startingGas'
import {toQuantity} from '@/core/gas/units'
import {gasMarketV2} from '@/core/provider/apiProvider'
import {getRecommendNonce} from '@/core/provider/transaction/recommendNonce'
import {type ApprovalNeed, NO_APPROVAL, readApprovalNeed} from '@/core/trade/allowance'
import {DEX_ENUM, type DexId} from '@/core/trade/dexes'
import {toRawAmount} from '@/core/trade/tokenAmounts'
import {listedChain} from '@/core/trade/tradeChains'
import {getSpender} from '../whitelists'
import type {QuoteResult} from './getQuote'
import type {QuotePreExecResult, SwapQuestion} from './SwapQuoteEntry'

export interface DexQuestion extends SwapQuestion {
  dexId: DexId
  /** The record of the chain's coin, for its price. All aggregators share one request for it. */
  nativeToken: Promise<TokenItem>
}

/**
 * Whether the quote passed verification is found separately, and the caller adds it to these
 * costs.
 */
type QuoteCosts = Omit<QuotePreExecResult, 'isSdkPass'>

/** For a swap that the balance does not cover. */
export const NOT_EXECUTED: QuoteCosts = {...NO_APPROVAL, gasPrice: 0, gasUsed: 0, gasUsdValue: '0', gasUsd: '0'}

/**
 * The nonce is read first because both the gas prices and the gas estimate are asked with it in
 * the transaction. The other reads then run at once. If one of them rejects, the whole call does,
 * and no partial costs are returned.
 */
export async function preExecuteQuote(question: DexQuestion, quote: QuoteResult): Promise<QuoteCosts> {
  const {account, dexId} = question
  const chain = listedChain(question.chain)
  const nonce = await getRecommendNonce({from: account.address, chainId: chain.id, account})
  const tx = {...quote.tx, value: toQuantity(quote.tx.value), chainId: chain.id, nonce}
  // An aggregator's gas comes from its quote, or is 0 if the quote names none. A wrap is built on
  // this device without such a figure, so its gas is estimated here.
  const [levels, approvalNeed, coin, gasUsed] = await Promise.all([
    gasMarketV2({chain, tx: {...tx, gas: '0x0'}}, account),
    getTokenApproveStatus(question),
    question.nativeToken,
    dexId === DEX_ENUM.WRAPTOKEN ? estimateGas(tx) : (quote.gasUsed ?? 0),
  ])
  // With no normal level the price is 0, so the gas then weighs nothing when quotes are compared.
  const gasPrice = normalLevel(levels)?.price ?? 0
  // For example, 150000 gas at 20000000000 wei is 3000000000000000 wei. Shifted by 18 decimals
  // that is 0.003 coins, and at 2000 dollars a coin it costs 6 dollars. The text has no exponent,
  // however small the cost.
  const dollars = new BigNumber(gasUsed).times(gasPrice).shiftedBy(-coin.decimals).times(coin.price).toFixed()
  return {...approvalNeed, gasPrice, gasUsed, gasUsdValue: dollars, gasUsd: formatUsdValue(dollars)}
}

/** The allowance that counts is the trusted spender's, whomever the quote names. */
async function getTokenApproveStatus({account, chain, dexId, payToken, payAmount}: DexQuestion): Promise<ApprovalNeed> {
  // The wrapped coin's contract takes the coin sent along, or the caller's own wrapped balance, so
  // no spender needs an allowance.
  if (dexId === DEX_ENUM.WRAPTOKEN) return NO_APPROVAL
  return readApprovalNeed({
    account,
    chain: listedChain(chain),
    payTokenId: payToken.id,
    payRawAmount: toRawAmount(payAmount, payToken.decimals),
    spender: getSpender(dexId, chain),
  })
}

async function estimateGas(tx: ApiTx): Promise<number> {
  const question = {tx, origin: INTERNAL_REQUEST_ORIGIN, address: tx.from, updateNonce: true, pending_tx_list: []}
  const {gas_used, safe_gas_used} = await openapi.estimateGasUsd(question)
  // A gas figure of zero is passed over like a missing one: the safe figure comes next, and 0 only
  // when both are empty.
  return gas_used || safe_gas_used || 0
}
