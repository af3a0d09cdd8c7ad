/** One run of the bridge form: the routes of every aggregator, or else another token that has one. */

import {BigNumber} from 'bignumber.js'
import {openapi} from '@/core/foundation/api/openapi'
import type {RemoteBridgeQuote} from '@/core/foundation/api/records/bridge'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import {readApprovalNeed} from '@/core/trade/allowance'
import {saysNoRoute} from '@/core/trade/saysNoRoute'
import {toRawAmount} from '@/core/trade/tokenAmounts'
import {type BridgeQuestion, type BridgeQuote, quoteQueryOf, tokenIdsOf} from './BridgeQuote'
import {type QuoteStatus, reportQuoteResult} from './reportQuoteResult'

interface Run {
  question: BridgeQuestion
  aggregatorIds: readonly string[]
  /** Gets each quote as soon as its allowance is read. */
  show(quote: BridgeQuote): void
  /** A run that is no longer wanted asks and reports nothing more. */
  signal: AbortSignal
}

export interface RunFacts {
  /** There is no route for the chosen token, but there is one for this. */
  recommendFromToken?: TokenItem
  /** Nothing was shown, and there might be a route if all reads had been answered. */
  hasFailed: boolean
}

export async function getBridgeQuotes(run: Run): Promise<RunFacts> {
  const answers = await Promise.all(run.aggregatorIds.map(id => askAggregator(run, id)))
  const shown = answers.flatMap(answer => answer ?? [])
  report(run, run.aggregatorIds.join(), shown.length ? 'success' : 'none')
  if (shown.length || run.signal.aborted) return {hasFailed: !shown.includes(true)}
  // The recommendation is an extra: without it the form says that it has no quote.
  const recommendFromToken = await findOtherToken(run).catch(() => undefined)
  return {recommendFromToken, hasFailed: answers.some(answer => !answer)}
}

/** Tells for each of its routes whether that could be shown. Nothing if the aggregator has failed. */
async function askAggregator(run: Run, id: string): Promise<boolean[] | undefined> {
  const {routes, error} = await readRoutes(run.question, id)
  if (!routes) report(run, id, 'fail')
  report(run, id, routes?.length ? 'success' : 'none')
  if (run.signal.aborted) return undefined
  if (!routes) return saysNoRoute(error) ? [] : undefined
  return Promise.all(routes.filter(isWhole).map(route => showWithApproval(run, route)))
}

/** A route that lacks a name or a figure can be neither shown nor compared. */
function isWhole({aggregator, bridge, to_token_amount, gas_fee, ferno_fee}: RemoteBridgeQuote): boolean {
  const isNamed = Boolean(aggregator?.id && bridge?.id && bridge.logo_url && bridge.name)
  return isNamed && Number(to_token_amount) > 0 && Number.isFinite(gas_fee?.usd_value) && Boolean(ferno_fee)
}

/** Without its allowance nobody knows what a route needs to be signed, so it is left out. */
async function showWithApproval({question, show}: Run, route: RemoteBridgeQuote): Promise<boolean> {
  const {account, fromChain, fromToken, amount} = question
  const need = await readApprovalNeed({
    account,
    chain: fromChain,
    payTokenId: fromToken.id,
    payRawAmount: toRawAmount(amount, fromToken.decimals),
    spender: route.approve_contract_id,
  }).catch(() => undefined)
  if (need) show({...route, ...need, quotedAt: Date.now()})
  return need !== undefined
}

/** The remote API's suggestion, if an aggregator would bridge the same value in it. */
async function findOtherToken(run: Run): Promise<TokenItem | undefined> {
  const {question, aggregatorIds, signal} = run
  const {account, fromToken, amount} = question
  const {token_list} = await openapi.getRecommendFromToken({
    ...tokenIdsOf(question),
    user_addr: account.address,
    from_token_amount: toRawAmount(amount, fromToken.decimals),
  })
  const [other] = token_list
  if (!other?.price || signal.aborted) return undefined
  const sameValue = new BigNumber(amount).times(fromToken.price || 0).div(other.price)
  const hasRoute = await Promise.all(
    aggregatorIds.map(async id => {
      const {routes} = await readRoutes({...question, fromToken: other, amount: sameValue.toFixed()}, id)
      if (!routes?.length) report(run, id, 'none')
      return Boolean(routes?.length)
    }),
  )
  return hasRoute.includes(true) ? other : undefined
}

function readRoutes(question: BridgeQuestion, aggregatorId: string) {
  return openapi.getBridgeQuoteV2(quoteQueryOf(question, aggregatorId)).then(
    routes => ({routes, error: undefined}),
    (error: unknown) => ({routes: undefined, error}),
  )
}

function report({question, signal}: Run, aggregatorIds: string, status: QuoteStatus) {
  if (!signal.aborted) reportQuoteResult(quoteQueryOf(question, aggregatorIds), status)
}
