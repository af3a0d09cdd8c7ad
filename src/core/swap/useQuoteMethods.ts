/*
 * Gives the swap form its remote questions: whether a slippage suits a pair, and what the
 * aggregators offer. The hook binds its current list of supported aggregators into the quote call,
 * so the form passes only the question.
 */
import {openapi} from '@/core/foundation/api/openapi'
import type {SlippageCheck} from '@/core/foundation/api/records/swap'
import type {ChainEnum} from '@/core/foundation/chains/Chain'
import {percentToFraction} from '@/core/trade/tokenAmounts'
import {listedChain} from '@/core/trade/tradeChains'
import {type AllQuotesQuestion, getAllQuotes} from './quotes/getAllQuotes'
import {useSwapSupportedDexList} from './useSwapSupportedDexList'

interface SlippageQuestion {
  chain: ChainEnum
  /** Percent. */
  slippage: string
  payTokenId: string
  receiveTokenId: string
}

/** What the swap form asks the remote API. */
export function useQuoteMethods() {
  const supportedDexList = useSwapSupportedDexList()
  // The quote function is a new one at each render, while the slippage check keeps its identity.
  return {validSlippage, getAllQuotes: (question: AllQuotesQuestion) => getAllQuotes(question, supportedDexList)}
}

async function validSlippage({chain, slippage, payTokenId, receiveTokenId}: SlippageQuestion): Promise<SlippageCheck> {
  // The form's percent becomes a fraction here, so 0.5 is sent as 0.005.
  return openapi.checkSlippage({
    slippage: percentToFraction(slippage),
    chain_id: listedChain(chain).serverId,
    from_token_id: payTokenId,
    to_token_id: receiveTokenId,
  })
}
