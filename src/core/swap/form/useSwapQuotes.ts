import {useState} from 'react'
import {openapi} from '@/core/foundation/api/openapi'
import {sleep} from '@/core/foundation/sleep'
import {useQuoteRun} from '@/core/trade/form/useQuoteRun'
import type {TradeRefresh} from '@/core/trade/form/useTradeRefresh'
import {suggestedPercent} from '@/core/trade/slippage'
import {percentToFraction} from '@/core/trade/tokenAmounts'
import {listedChain} from '@/core/trade/tradeChains'
import {bestQuote, providerOf} from '../quotes/rankQuotes'
import type {SwapQuestion, SwapQuoteEntry} from '../quotes/SwapQuoteEntry'
import {useQuoteMethods} from '../useQuoteMethods'
import {useSwapSupportedDexList} from '../useSwapSupportedDexList'
import {RequestRateLimiter} from './RequestRateLimiter'

const QUIET_MS = {usual: 1000, overLimit: 5000}
const RATE_LIMIT = {windowMs: 30_000, runs: 10}
/** The last answer shows in the list for this long before the best one is chosen. */
const ENDING_MS = 300
const EXPIRY_MS = 20_000

interface Circumstances {
  autoSlippage: boolean
  isDraggingSlider: boolean
  refresh: TradeRefresh
}

/** Asks every aggregator, and makes the best verified quote the active one. An incomplete form has no question. */
export function useSwapQuotes(question: SwapQuestion | undefined, circumstances: Circumstances) {
  const {autoSlippage, isDraggingSlider, refresh} = circumstances
  const {getAllQuotes} = useQuoteMethods()
  const dexList = useSwapSupportedDexList()
  const [limiter] = useState(() => new RequestRateLimiter(RATE_LIMIT.windowMs, RATE_LIMIT.runs))

  /** Gives the slippage that it has asked with. */
  async function ask(setQuote: (entry: SwapQuoteEntry) => void, signal: AbortSignal) {
    if (!question) return undefined
    limiter.checkRateLimit()
    const slippage = autoSlippage ? await suggestedSlippage(question) : question.slippage
    if (!signal.aborted) await getAllQuotes({...question, slippage, setQuote})
    await sleep(ENDING_MS, signal)
    return slippage
  }

  const run = useQuoteRun({
    subject: question && subjectOf(question),
    terms: [question?.slippage, autoSlippage, dexList],
    refresh,
    isPaused: isDraggingSlider,
    quietMs: () => (limiter.isOverLimit() ? QUIET_MS.overLimit : QUIET_MS.usual),
    expiryMs: EXPIRY_MS,
    keyOf: (entry: SwapQuoteEntry) => entry.name,
    ask,
  })
  const best = question && bestQuote(run.entries, question)
  const chosen = run.picked ?? best
  const currentProvider = question && chosen && providerOf(chosen, question.receiveToken)
  const hasFailed = run.entries.some(entry => entry.hasFailed)

  return {
    quoteList: run.list,
    quoteLoading: run.isQuoting,
    quoteError: run.error,
    /** There is no quote to choose, and there might be one if all reads had been answered. */
    quoteFailed: !currentProvider && hasFailed,
    noQuote: !currentProvider && !hasFailed && run.hasEnded,
    bestQuoteDex: best?.name,
    /** During a refresh it is still that of the last run, and must not be signed. */
    currentProvider,
    setActiveProvider: run.pick,
    /** Percent. The active quote was asked with it. */
    quotedSlippage: run.facts,
  }
}

/** Quotes of a swap that the balance did not cover know nothing of approvals, so they go once it does. */
function subjectOf({account, chain, payToken, receiveToken, payAmount, inSufficient}: SwapQuestion) {
  return [account.address, chain, payToken.id, receiveToken.id, payAmount, inSufficient]
}

/** Without a suggestion, the slippage in effect serves. */
async function suggestedSlippage({chain, slippage, payToken, receiveToken, payAmount}: SwapQuestion): Promise<string> {
  const reply = await openapi
    .suggestSlippage({
      chain_id: listedChain(chain).serverId,
      slippage: percentToFraction(slippage),
      from_token_id: payToken.id,
      to_token_id: receiveToken.id,
      from_token_amount: payAmount,
    })
    .catch(() => undefined)
  return suggestedPercent('swap', reply?.suggest_slippage) ?? slippage
}
