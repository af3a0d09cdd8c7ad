import {useState} from 'react'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import {findChain} from '@/core/foundation/chains/findChain'
import {isSameAddress} from '@/core/foundation/format/address'
import type {SwapParams} from '@/core/foundation/navigation/RouteParams'
import {useLowCreditState} from '@/core/trade/useLowCreditState'

/** Warns of a token to be received that has a low credit: when it is chosen, and once whenever the form comes to the front. */
export function useLowCreditWarning(receiveToken: TokenItem | undefined, params: SwapParams, isFocused: boolean) {
  const {lowCreditToken, lowCreditVisible, setLowCreditToken, setLowCreditVisible} = useLowCreditState()
  const [hasWarned, setHasWarned] = useState(false)
  const isNamed = (token: TokenItem | undefined) => isSameAddress(token?.id, params.tokenId)

  function warnOf(token: TokenItem | undefined) {
    if (!token?.low_credit_score) return
    // Who copies a trade has chosen the token knowingly.
    const chainEnum = findChain({serverId: token.chain})?.enum
    if (params.isFromCopyTrading && isNamed(token) && chainEnum === params.chainEnum) return
    setLowCreditToken(token)
    setLowCreditVisible(true)
  }

  const isMeant = params.type !== 'Sell' && (params.type !== 'Buy' || isNamed(receiveToken))
  if (!isFocused && hasWarned) setHasWarned(false)
  if (isFocused && !hasWarned && isMeant && receiveToken?.low_credit_score) {
    setHasWarned(true)
    warnOf(receiveToken)
  }

  return {warnOf, modal: {token: lowCreditToken, visible: lowCreditVisible, onCancel: () => setLowCreditVisible(false)}}
}
