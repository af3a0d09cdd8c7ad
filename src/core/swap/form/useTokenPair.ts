/*
 * Joins the parts of the swap form into one object for the screen. The pair of chain and tokens
 * comes first; its tokens are read into records, and the amount, slider and slippage build on
 * these. Only when account, both records and an amount are there do they form a question, which
 * the quote hook asks. One refresh object runs through these reads, so they renew together. The
 * pair starts from the swapService, and the form in front writes its own back.
 */
import {atom} from 'jotai'
import {useEffect, useState} from 'react'
import type {KeyringAccount} from '@/core/accounts/Account'
import {swapService} from '@/core/container'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import type {ChainEnum} from '@/core/foundation/chains/Chain'
import type {SwapParams} from '@/core/foundation/navigation/RouteParams'
import {SWAP_SUPPORT_CHAINS} from '@/core/trade/dexes'
import {useTradeAmount} from '@/core/trade/form/useTradeAmount'
import {useTradeRefresh} from '@/core/trade/form/useTradeRefresh'
import {useTradeToken} from '@/core/trade/form/useTradeToken'
import {findKnownChain} from '@/core/trade/tradeChains'
import type {SwapQuestion} from '../quotes/SwapQuoteEntry'
import {isSwapWrapToken} from '../wrapPair'
import {pairFromRoute, pairOnChain, pairWithToken, type SwapPair, storedPair} from './swapPair'
import {useAmountSlider} from './useAmountSlider'
import {useAsyncInitializeChainList} from './useAsyncInitializeChainList'
import {useSwapQuotes} from './useSwapQuotes'
import {useSwapSlippage} from './useSwapSlippage'

/**
 * Lives outside the hook, so several swap forms in the stack share one refresh count.
 */
const refreshIdAtom = atom(0)

interface SwapHost {
  account: KeyringAccount | null | undefined
  params: SwapParams
  isFocused: boolean
}

export type SwapForm = ReturnType<typeof useTokenPair>

/** The engine of the swap form: its chain, tokens, amount and slippage, and the quotes for them. */
export function useTokenPair({account, params, isFocused}: SwapHost) {
  const refresh = useTradeRefresh(refreshIdAtom, isFocused)
  const [pair, setPair] = usePair(account, params)
  const {chain} = pair
  const chainInfo = findKnownChain(chain)
  const pay = useTradeToken(account?.address, chainInfo, pair.pay, refresh)
  const receive = useTradeToken(account?.address, chainInfo, pair.receive, refresh)
  useRemembered(pair, pay.token, receive.token, isFocused)

  const paid = useTradeAmount({account, chain: chainInfo, tokenId: pair.pay?.id, record: pay.record, refresh})
  const {amount: payAmount, hasAmount, inSufficient} = paid
  const slider = useAmountSlider(paid, pay.record)
  const {slippage, recommendedSlippage} = useSwapSlippage(chain, pay.token, receive.token, refresh)

  const asked = {chain, payAmount, inSufficient, slippage: slippage.slippage}
  // Both sides need their full record, since an id alone tells neither decimals nor balance. While
  // this is undefined nothing is asked.
  const question: SwapQuestion | undefined =
    account && pay.record && receive.record && hasAmount
      ? {...asked, account, payToken: pay.record, receiveToken: receive.record}
      : undefined
  const {isDraggingSlider} = slider
  const quotes = useSwapQuotes(question, {autoSlippage: slippage.autoSlippage, isDraggingSlider, refresh})
  const isReadingTokens = pay.isLoading || receive.isLoading || pay.awaitsDecimals
  const waitsForTokens = hasAmount && Boolean(pair.pay && pair.receive) && isReadingTokens

  // For changes that make the typed amount meaningless, such as exchanging the sides: 2 of one
  // token is not 2 of the other.
  function startOver(next: SwapPair) {
    setPair(next)
    paid.clear()
  }

  // The order matters: quoteLoading stands after the spread of the quotes to replace theirs, so
  // the form also shows as loading while an amount waits for its tokens to be read.
  return {
    ...{pair, chain, chainInfo, pay, receive, paid, slippage, recommendedSlippage, question, refresh},
    ...slider,
    ...quotes,
    quoteLoading: quotes.quoteLoading || waitsForTokens,
    isWrapToken: isSwapWrapToken(pair.pay?.id, pair.receive?.id, chain),
    switchChain: (next: ChainEnum) => startOver(pairOnChain(next)),
    exchangeToken: () => startOver({...pair, pay: pair.receive, receive: pair.pay}),
    // A token of an unknown chain gives back the same pair object, so React sees no change.
    setPayToken: (token: TokenItem) => setPair(pairWithToken(pair, 'pay', token)),
    setReceiveToken: (token: TokenItem) => setPair(pairWithToken(pair, 'receive', token)),
  }
}

/** Starts as the form was left, and follows the screen's parameters. */
function usePair(account: SwapHost['account'], params: SwapParams) {
  const [pair, setPair] = useState(() => pairFromRoute(storedPair(), params))
  // Joined into text, the parameters compare by content. A new params object with the same values
  // does not undo what the user has chosen since.
  const route = [params.chainEnum, params.tokenId, params.type, params.swapTokenId].join()
  const [followed, setFollowed] = useState(route)
  // State is set during rendering, so no frame is shown with the old pair. setFollowed makes the
  // condition false in the next pass; without it the rendering would loop.
  if (followed !== route) {
    setFollowed(route)
    setPair(pairFromRoute(pair, params))
  }
  useAsyncInitializeChainList({
    account,
    supportChains: SWAP_SUPPORT_CHAINS,
    isChosen: pair.isChainChosen,
    // pairOnChain marks the chain as chosen, which also ends the search for a first chain.
    onChainInitializedAsync: chain => setPair(pairOnChain(chain)),
  })
  return [pair, setPair] as const
}

/** Of several swap screens in the stack, the one in front is remembered. */
function useRemembered(pair: SwapPair, pay: TokenItem | undefined, receive: TokenItem | undefined, isFocused: boolean) {
  // A chain that is only the starting point is stored as null, so that the next form may still
  // look for a better one.
  const chain = pair.isChainChosen ? pair.chain : null
  useEffect(() => {
    if (!isFocused) return
    swapService.setSelectedChain(chain)
    swapService.setSelectedFromToken(pay)
    swapService.setSelectedToToken(receive)
  }, [chain, pay, receive, isFocused])
}
