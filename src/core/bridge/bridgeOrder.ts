/** What the form hands over when its selected quote is signed, and the two ways of signing it. */

import type {KeyringAccount} from '@/core/accounts/Account'
import {openapi} from '@/core/foundation/api/openapi'
import type {BridgeQuoteQuery} from '@/core/foundation/api/records/bridge'
import {findChain} from '@/core/foundation/chains/findChain'
import {isSameAddress} from '@/core/foundation/format/address'
import {whileHere} from '@/core/foundation/navigation/whileHere'
import {retryOnce} from '@/core/foundation/retryOnce'
import type {RecentBridgeTx} from '@/core/history/sent/txRecords'
import type {OwnTx} from '@/core/provider/inApp/ownTransaction'
import type {ShownOutcome} from '@/core/signing/mini/shownOutcome'
import {leastOf} from '@/core/trade/slippage'
import {t} from '@/i18n'
import {type BridgeTokenParams, bridgeToken, buildBridgeToken} from './bridgeToken'
import {checkRouteTx} from './checkRouteTx'
import {type BridgeQuestion, type BridgeQuote, QUOTE_LIFE_MS, quoteQueryOf, tokenIdsOf} from './quotes/BridgeQuote'
import {reportQuoteResult} from './quotes/reportQuoteResult'

export const BRIDGE_GA = {category: 'Bridge', source: 'bridge'} as const
const $ctx = {ga: {...BRIDGE_GA, trigger: 'bridge'}}

/** All that the transactions are built from, but for the account. */
interface BridgeRequest
  extends Pick<BridgeTokenParams, 'shouldApprove' | 'shouldTwoStepApprove' | 'gasPrice' | 'info'> {
  query: BridgeQuoteQuery & {bridge_id: string}
  /** The only contract that may take the tokens. */
  spender: string
  /** Each quote has a transaction of its own, so that none is signed long after its quote. */
  quotedAt: number
}

interface BridgeOrder {
  request: BridgeRequest
  /** For the wallet's own list of transfers. */
  record: Omit<RecentBridgeTx, 'hash' | 'createdAt'>
}

type Payer = KeyringAccount | null | undefined

export function bridgeOrderOf(question: BridgeQuestion, quote: BridgeQuote, gasPrice?: number): BridgeOrder {
  const {account, fromChain, fromToken, toToken, amount} = question
  const {aggregator, bridge_id, to_token_amount} = quote
  const query = {...quoteQueryOf(question, aggregator.id), bridge_id}
  const slippage = Number(query.slippage)
  return {
    request: {
      query,
      gasPrice,
      spender: quote.approve_contract_id,
      quotedAt: quote.quotedAt,
      shouldApprove: quote.shouldApproveToken,
      shouldTwoStepApprove: quote.shouldTwoStepApprove,
      info: {
        ...tokenIdsOf(question),
        ...{bridge_id, to_token_amount, slippage},
        aggregator_id: aggregator.id,
        from_token_amount: amount,
        ferno_fee: quote.ferno_fee.usd_value,
      },
    },
    record: {
      ...{fromToken, toToken, slippage},
      address: account.address,
      fromChainId: fromChain.id,
      toChainId: findChain({serverId: toToken.chain})?.id ?? 0,
      fromAmount: Number(amount),
      toAmount: Number(to_token_amount || 0),
      dexId: aggregator.id,
      status: 'pending',
    },
  }
}

export function shownOf({query, info, spender}: BridgeRequest): ShownOutcome {
  return {pays: {tokenId: query.from_token_id, amount: info.from_token_amount}, payee: spender}
}

/** It has waited behind a password or a dialog: a form in front would have renewed its quote by now. */
export function isOutdated({quotedAt}: BridgeRequest): boolean {
  return Date.now() - quotedAt > 2 * QUOTE_LIFE_MS
}

/** For signing in one batch. Nothing is sent. */
export async function buildTxs(account: Payer, request: BridgeRequest): Promise<OwnTx[]> {
  return buildBridgeToken(await paramsOf(account, request, readTransaction(request)), $ctx)
}

export async function bridgeWithFullApproval(account: Payer, request: BridgeRequest, record?: BridgeOrder['record']) {
  const read = () => retryOnce(() => readTransaction(request))
  const params = await whileHere(() => paramsOf(account, request, read()))
  await bridgeToken(params, $ctx, record && {...record, createdAt: Date.now()})
}

/** A quote only describes a route. Its transaction is asked for when it is needed. */
async function readTransaction(request: BridgeRequest) {
  const {query, spender} = request
  if (isOutdated(request)) await checkStillOffered(request)
  const {tx} = await openapi.getBridgeQuoteTxV2(query)
  if (!tx?.to) throw new Error(t('page.bridge.route-without-transaction'))
  const chain = findChain({serverId: query.from_chain_id})
  const paysCoin = isSameAddress(query.from_token_id, chain?.nativeTokenAddress)
  checkRouteTx(tx, {chainId: chain?.id, paysCoin, spender})
  return {to: tx.to, data: tx.data, value: tx.value}
}

/** The form still shows what the route has promised earlier. */
async function checkStillOffered({query: {bridge_id, ...query}, info}: BridgeRequest) {
  const routes = await openapi.getBridgeQuoteV2(query)
  const promised = routes.find(route => route.bridge_id === bridge_id)?.to_token_amount ?? 0
  const isHeld = promised >= leastOf('bridge', info.to_token_amount, info.slippage)
  if (!isHeld) throw new Error(t('page.miniSignFooterBar.changedMeanwhile'))
}

async function paramsOf(
  account: Payer,
  {query, ...request}: BridgeRequest,
  reading: ReturnType<typeof readTransaction>,
): Promise<BridgeTokenParams> {
  const facts = {bridgeId: query.bridge_id, payAmount: request.info.from_token_amount}
  const transaction = await reading.catch(error => {
    reportQuoteResult(query, 'fail', facts)
    throw error
  })
  reportQuoteResult(query, 'success', facts)
  return {
    ...request,
    ...transaction,
    account,
    payTokenId: query.from_token_id,
    payTokenChainServerId: query.from_chain_id,
    payTokenRawAmount: query.from_token_raw_amount,
  }
}
