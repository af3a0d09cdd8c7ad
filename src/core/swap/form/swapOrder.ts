/** What the form hands over when its active quote is signed. */

import {CHAINS_ENUM} from '@/core/foundation/chains/chainTable'
import type {SwapParams} from '@/core/foundation/navigation/RouteParams'
import type {RecentSwapTx} from '@/core/history/sent/txRecords'
import type {ShownOutcome} from '@/core/signing/mini/shownOutcome'
import {leastOf, SLIPPAGE_RULES} from '@/core/trade/slippage'
import {percentToFraction} from '@/core/trade/tokenAmounts'
import {findKnownChain} from '@/core/trade/tradeChains'
import type {SwapRequest} from '../dexSwap'
import {getSpender} from '../whitelists'
import {isCopyTrade} from './swapPair'
import type {SwapForm} from './useTokenPair'

interface SwapOrder {
  /** All that the transactions are built from, but for the account. */
  request: Omit<SwapRequest, 'account'> & Required<Pick<SwapRequest, 'postSwapParams'>>
  /** For the wallet's own list of swaps. */
  record: Omit<RecentSwapTx, 'hash' | 'createdAt'>
}

/** Nothing while the form may not be submitted. */
export function swapOrderOf(form: SwapForm, params: SwapParams, prefersMEVGuard: boolean): SwapOrder | undefined {
  const {question, currentProvider: active, quotedSlippage} = form
  if (!question || !active || !quotedSlippage || form.quoteLoading || question.inSufficient) return undefined
  const {account, chain, payToken, receiveToken} = question
  const slippage = Number(percentToFraction(quotedSlippage))
  const fromAmount = Number(question.payAmount)
  const toAmount = Number(active.actualReceiveAmount)
  const quote = {
    pay_token_id: payToken.id,
    pay_token_amount: fromAmount,
    receive_token_id: receiveToken.id,
    receive_token_amount: toAmount,
    slippage,
  }
  return {
    request: {
      chain,
      quote: active.quote,
      pay_token_id: payToken.id,
      spender: getSpender(active.name, chain),
      needApprove: active.shouldApproveToken,
      shouldTwoStepApprove: active.shouldTwoStepApprove,
      gasPrice: form.paid.gasPrice,
      swapPreferMEVGuarded: prefersMEVGuard && chain === CHAINS_ENUM.ETH,
      postSwapParams: {quote, dex_id: active.name},
    },
    record: {
      ...{slippage, fromAmount, toAmount},
      address: account.address,
      chainId: findKnownChain(chain)?.id ?? 0,
      fromToken: payToken,
      toToken: receiveToken,
      dexId: active.name,
      status: 'pending',
      isFromCopyTrading: isCopyTrade(form.pair, params),
      copyTradingExtra: {type: params.type ?? 'Buy'},
    },
  }
}

/** Of the slippage in effect. While it is automatic, the quotes tell what the remote API has named. */
export function isSlippageHigh({slippage, quotedSlippage, isWrapToken}: SwapForm): boolean {
  // The wrapped coin is always worth the coin.
  if (isWrapToken) return false
  return slippage.autoSlippage ? Number(quotedSlippage) > SLIPPAGE_RULES.swap.high : slippage.isSlippageHigh
}

/** Routers have more functions than the wallet can read, so the simulation must confirm the quote. */
export function shownOf({postSwapParams}: SwapOrder['request']): ShownOutcome {
  const {pay_token_id, pay_token_amount, receive_token_id, receive_token_amount, slippage} = postSwapParams.quote
  return {
    pays: {tokenId: pay_token_id, amount: pay_token_amount},
    receives: {tokenId: receive_token_id, amount: leastOf('swap', receive_token_amount, slippage)},
  }
}
