import {atom, useAtom} from 'jotai'
import {swapService} from '@/core/container'
import type {TokenItem} from '@/core/foundation/api/TokenItem'

const recentToTokensAtom = atom<readonly TokenItem[]>([])
recentToTokensAtom.onMount = setTokens => setTokens(swapService.getRecentSwapToTokens())

/** The tokens that the last swaps received, the newest first, and the function that adds one. */
export function useSwapRecentToTokens() {
  const [tokens, setTokens] = useAtom(recentToTokensAtom)

  function record(token: TokenItem) {
    swapService.setRecentSwapToToken(token)
    setTokens(swapService.getRecentSwapToTokens())
  }

  return [tokens, record] as const
}
