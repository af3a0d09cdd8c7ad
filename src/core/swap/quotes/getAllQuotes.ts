/*
 * Turns the swap form's question into one entry for each aggregator asked. An entry grows in
 * steps: the quote is requested, then verified, then completed with gas and approval. It goes to
 * the callback in order of arrival and into the returned list in the order of the ids asked. A
 * rejected request or pre-execution becomes part of its entry, so it does not reject the list for
 * the others.
 */
import {openapi} from '@/core/foundation/api/openapi'
import {stats} from '@/core/foundation/reports/stats'
import {retryOnce} from '@/core/foundation/retryOnce'
import {gasMarketV2} from '@/core/provider/apiProvider'
import {DEX_ENUM, type DexId} from '@/core/trade/dexes'
import {saysNoRoute} from '@/core/trade/saysNoRoute'
import {toRawAmount} from '@/core/trade/tokenAmounts'
import {listedChain} from '@/core/trade/tradeChains'
import {DEX_LIST} from '../dexCatalogue'
import {verifySdk} from '../verification/verifyQuote'
import {isSwapWrapToken} from '../wrapPair'
import {getQuote, type QuoteResult} from './getQuote'
import {type DexQuestion, NOT_EXECUTED, preExecuteQuote} from './preExecuteQuote'
import type {SwapQuestion, SwapQuoteEntry} from './SwapQuoteEntry'

export interface AllQuotesQuestion extends SwapQuestion {
  /** Gets each aggregator's entry once, as soon as it is ready. */
  setQuote?(entry: SwapQuoteEntry): void
}

/** Asks the supported aggregators all at once. A coin and its wrapped form need none of them. */
export async function getAllQuotes(
  {setQuote, ...question}: AllQuotesQuestion,
  supportedDexList: readonly string[],
): Promise<SwapQuoteEntry[]> {
  const {account, chain, payToken, receiveToken} = question
  const {serverId, nativeTokenAddress} = listedChain(chain)
  // Stays a promise, so the quotes start without waiting for it and the pre-executions await it
  // later. The empty handler below only prevents an unhandled rejection when nobody awaits it;
  // whoever does still gets the error.
  const nativeToken = retryOnce(() => openapi.getToken(account.address, serverId, nativeTokenAddress))
  // Its failure shows in every pre-execution, but there may be none.
  nativeToken.catch(() => {})
  // The supported list is not consulted for a wrap. Otherwise the catalogue sets the order, and an
  // empty supported list gives no entries at all.
  const dexIds: DexId[] = isSwapWrapToken(payToken.id, receiveToken.id, chain)
    ? [DEX_ENUM.WRAPTOKEN]
    : DEX_LIST.map(({id}) => id).filter(id => supportedDexList.includes(id))
  return Promise.all(
    dexIds.map(async dexId => {
      const entry = await getDexQuote({...question, dexId, nativeToken})
      setQuote?.(entry)
      return entry
    }),
  )
}

/** What fails is missing from the entry: one aggregator's failure is not the others'. */
async function getDexQuote(question: DexQuestion): Promise<SwapQuoteEntry> {
  const entry = {name: question.dexId, isDex: true} as const
  // Success and failure both become a value, so one report serves either, and the error is still
  // at hand to be told apart below.
  const {data, error} = await requestQuote(question).then(
    data => ({data, error: undefined}),
    (error: unknown) => ({data: undefined, error}),
  )
  stats.report('swapQuoteResult', {...statsOf(question), status: data ? 'success' : 'fail'})
  // No route is a proper answer, so that entry has neither data nor the failure mark.
  if (!data) return saysNoRoute(error) ? entry : {...entry, hasFailed: true}
  const {isSdkDataPass} = verifySdk({...question, data})
  // A short balance skips the pre-execution and takes zero costs. If the costs cannot be read, the
  // quote is kept without them, and such an entry is not usable for signing.
  const costs = question.inSufficient
    ? NOT_EXECUTED
    : await retryOnce(() => preExecuteQuote(question, data)).catch(() => undefined)
  if (!costs) return {...entry, data, preExecResult: undefined, hasFailed: true}
  return {...entry, data, preExecResult: {...costs, isSdkPass: isSdkDataPass}}
}

async function requestQuote(question: DexQuestion): Promise<QuoteResult> {
  const {account, chain, dexId, payToken, receiveToken} = question
  const {serverId, nativeTokenAddress} = listedChain(chain)
  // OpenOcean is asked only where the chain's gas prices can be read.
  if (dexId === DEX_ENUM.OPENOCEAN) await gasMarketV2({chainId: serverId}, account)
  // Comes after the gas price check, so an OpenOcean question that fails there is reported as a
  // failed result but not as a request.
  stats.report('swapRequestQuote', statsOf(question))
  const request = {
    fromToken: payToken.id,
    toToken: receiveToken.id,
    amount: toRawAmount(question.payAmount, payToken.decimals),
    userAddress: account.address,
    slippage: Number(question.slippage),
    chain,
    chainServerId: serverId,
    nativeTokenAddress,
    fee: true,
    insufficient: question.inSufficient,
  }
  return getQuote(dexId, request, openapi)
}

function statsOf({dexId, chain, payToken, receiveToken}: DexQuestion) {
  return {dex: dexId, chain, fromToken: payToken.id, toToken: receiveToken.id}
}
