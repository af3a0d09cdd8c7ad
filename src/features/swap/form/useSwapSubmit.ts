import type {KeyringAccount} from '@/core/accounts/Account'
import {preferenceService} from '@/core/container'
import type {SwapParams} from '@/core/foundation/navigation/RouteParams'
import {REPORT_TIMEOUT_ACTION_KEY} from '@/core/foundation/reports/actionTiming'
import {buildDexSwap, dexSwap, recordSwap} from '@/core/swap/dexSwap'
import {isSlippageHigh, shownOf, swapOrderOf} from '@/core/swap/form/swapOrder'
import type {SwapForm} from '@/core/swap/form/useTokenPair'
import type {usePollSwapPendingNumber} from '@/core/swap/history/swapHistory'
import {useSwapSettings} from '@/core/swap/useSwapSettings'
import {SWAP_SUPPORT_CHAINS} from '@/core/trade/dexes'
import {useSwapRecentToTokens} from '@/core/trade/useSwapRecentToTokens'
import {type TradeSubmission, useTradeSubmit} from '@/features/trade/useTradeSubmit'

interface SwapScreenState {
  account: KeyringAccount | null | undefined
  form: SwapForm
  params: SwapParams
  poll: Pick<ReturnType<typeof usePollSwapPendingNumber>, 'pollSoon'>
}

/** Signs the active quote. What is recorded afterwards is the form as it was at the press. */
export function useSwapSubmit({account, form, params, poll}: SwapScreenState): TradeSubmission {
  const order = swapOrderOf(form, params, useSwapSettings().preferMEVGuarded)
  const [, addRecentToken] = useSwapRecentToTokens()
  const ga = {category: 'Swap', source: 'swap', swapUseSlider: form.swapUseSlider} as const
  const $ctx = {ga: {...ga, trigger: 'home'}}
  const stepFacts = {chain: form.chainInfo?.serverId ?? ''}

  const submission = useTradeSubmit({
    account,
    ga,
    chain: form.chainInfo,
    refresh: form.refresh,
    builtFrom: order?.request,
    allowsDirect: SWAP_SUPPORT_CHAINS.includes(form.chain) && !form.paid.inSufficient,
    build: request => buildDexSwap({...request, account}, $ctx),
    shownOf,
    // A recommendation that the person has taken is the remote API's own too.
    needsReview: () => isSlippageHigh(form),
    sendInFull: request => dexSwap({...request, account}, $ctx, order && {...order.record, createdAt: Date.now()}),
    record(_request, hash) {
      if (order) recordSwap({...order.record, hash, createdAt: Date.now()})
      preferenceService.setReportActionTs(REPORT_TIMEOUT_ACTION_KEY.CLICK_SWAP_TO_CONFIRM, stepFacts)
    },
    onSent() {
      form.paid.clear()
      poll.pollSoon()
    },
  })

  async function submit() {
    if (order) addRecentToken(order.record.toToken)
    preferenceService.setReportActionTs(REPORT_TIMEOUT_ACTION_KEY.CLICK_SWAP_OR_APPROVE_BTN, stepFacts)
    await submission.submit()
  }

  return {...submission, submit}
}
