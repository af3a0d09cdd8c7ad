/** From a chosen quote to its transactions. */

import type {KeyringAccount} from '@/core/accounts/Account'
import {preferenceService, swapService, transactionHistoryService} from '@/core/container'
import type {ChainEnum} from '@/core/foundation/chains/Chain'
import {isSameAddress} from '@/core/foundation/format/address'
import {REPORT_TIMEOUT_ACTION_KEY} from '@/core/foundation/reports/actionTiming'
import {matomoRequestEvent} from '@/core/foundation/reports/analytics'
import type {RecentSwapTx, RequestContext} from '@/core/history/sent/txRecords'
import type {OwnTx} from '@/core/provider/inApp/ownTransaction'
import type {PostSwapParams} from '@/core/trade/SwapService'
import {listedChain} from '@/core/trade/tradeChains'
import {buildTrade, sendTrade, type Trade} from '@/core/trade/tradeTransactions'
import {t} from '@/i18n'
import type {QuoteResult} from './quotes/getQuote'

export interface SwapRequest {
  account: KeyringAccount | null | undefined
  chain: ChainEnum
  quote: QuoteResult
  pay_token_id: string
  /** From `getSpender`, never from the quote. It is approved for exactly the pay amount. */
  spender: string
  needApprove: boolean
  shouldTwoStepApprove: boolean
  /** Wei. */
  gasPrice?: number
  swapPreferMEVGuarded: boolean
  /** What the remote API is told once the swap is pushed. */
  postSwapParams?: PostSwapParams
}

/** For signing in one batch: the allowance's reset and the approval where needed, then the swap. */
export async function buildDexSwap(request: SwapRequest, $ctx?: RequestContext): Promise<OwnTx[]> {
  return buildTrade(tradeOf(request, $ctx))
}

/** Has the person review and sign each of these transactions. */
export async function dexSwap(request: SwapRequest, $ctx?: RequestContext, record?: Omit<RecentSwapTx, 'hash'>) {
  const trade = tradeOf(request, $ctx)
  await sendTrade(trade, hash => {
    preferenceService.setReportActionTs(REPORT_TIMEOUT_ACTION_KEY.CLICK_SWAP_TO_SIGN, {chain: trade.chain.serverId})
    if (record) recordSwap({...record, hash})
  })
}

/** Keeps a swap that was pushed, so that it is followed to its receipt. */
export function recordSwap(record: RecentSwapTx) {
  transactionHistoryService.addSwapTxHistory(record)
  if (!record.isFromCopyTrading) return
  const action = record.copyTradingExtra?.type === 'Sell' ? 'CopyTrading_SellCreateSwap' : 'CopyTrading_BuyCreateSwap'
  matomoRequestEvent({category: 'CopyTrading', action})
}

function tradeOf(request: SwapRequest, $ctx: RequestContext | undefined): Trade {
  const {account, quote, postSwapParams, swapPreferMEVGuarded} = request
  if (!account) throw new Error(t('background.error.noCurrentAccount'))
  const chain = listedChain(request.chain)
  // Its call data would deliver to the other account.
  if (!isSameAddress(quote.tx.from, account.address)) throw new Error(t('page.swap.quoteOfOther'))
  return {
    kind: 'swap',
    account,
    chain,
    call: quote.tx,
    payTokenId: request.pay_token_id,
    payRawAmount: quote.fromTokenAmount,
    spender: request.spender,
    shouldApproveToken: request.needApprove,
    shouldTwoStepApprove: request.shouldTwoStepApprove,
    gasPrice: request.gasPrice,
    marks: {isSwap: true, swapPreferMEVGuarded},
    $ctx,
    rememberQuote: data => postSwapParams && swapService.addTx(chain.enum, data, postSwapParams),
  }
}
