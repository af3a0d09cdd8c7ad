/** The chain and the two tokens of the swap form, and the ways in which they change. */

import {swapService} from '@/core/container'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import type {ChainEnum} from '@/core/foundation/chains/Chain'
import {CHAINS_ENUM} from '@/core/foundation/chains/chainTable'
import {findChain} from '@/core/foundation/chains/findChain'
import {isSameAddress} from '@/core/foundation/format/address'
import type {SwapParams} from '@/core/foundation/navigation/RouteParams'
import type {TokenChoice} from '@/core/trade/form/useTradeToken'
import {findKnownChain} from '@/core/trade/tradeChains'
import {getChainDefaultToken} from '@/core/trade/tradeTokens'

export interface SwapPair {
  chain: ChainEnum
  /** Somebody has chosen the chain, now or earlier. Otherwise it is only where the form starts. */
  isChainChosen: boolean
  pay?: TokenChoice
  receive?: TokenChoice
}

type SwapSide = 'pay' | 'receive'

/** As the form was left. */
export function storedPair(): SwapPair {
  const stored = swapService.getSelectedChain()
  const chain = stored && findKnownChain(stored) ? stored : CHAINS_ENUM.ETH
  const onChain = (token?: TokenItem) => (token?.chain === findKnownChain(chain)?.serverId ? token : undefined)
  const pay = onChain(swapService.getSelectedFromToken()) ?? getChainDefaultToken(chain)
  const receive = onChain(swapService.getSelectedToToken())
  return {chain, isChainChosen: Boolean(stored), pay, receive: isSameAddress(pay.id, receive?.id) ? undefined : receive}
}

export function pairOnChain(chain: ChainEnum): SwapPair {
  return {chain, isChainChosen: true, pay: getChainDefaultToken(chain)}
}

/** A token of another chain takes the form there, and leaves the other side empty. That of the other side changes places. */
export function pairWithToken(pair: SwapPair, side: SwapSide, token: TokenItem): SwapPair {
  const chain = findChain({serverId: token.chain})?.enum
  // On another chain its address may be that of another token.
  if (!chain) return pair
  return chain === pair.chain ? withChoice(pair, side, token) : {chain, isChainChosen: true, [side]: token}
}

function withChoice(pair: SwapPair, side: SwapSide, choice: TokenChoice): SwapPair {
  const otherSide = side === 'pay' ? 'receive' : 'pay'
  const other = isSameAddress(pair[otherSide]?.id, choice.id) ? pair[side] : pair[otherSide]
  return {chain: pair.chain, isChainChosen: true, [side]: choice, [otherSide]: other}
}

/** What the screen's parameters make of the pair. */
export function pairFromRoute(pair: SwapPair, params: SwapParams): SwapPair {
  const {tokenId: id, swapTokenId: [paid, received] = []} = params
  const chosen = {chain: findChain({enum: params.chainEnum})?.enum ?? CHAINS_ENUM.ETH, isChainChosen: true}
  if (id) {
    const side: SwapSide = params.type === 'Buy' ? 'receive' : 'pay'
    if (params.isFromSwap && chosen.chain === pair.chain) return withChoice(pair, side, {id})
    const coin = params.isFromCopyTrading ? getChainDefaultToken(chosen.chain) : undefined
    return {...chosen, pay: coin, receive: coin, [side]: {id}}
  }
  if (!params.swapAgain || !params.chainEnum) return pair
  return {...chosen, pay: paid ? {id: paid} : undefined, receive: received ? {id: received} : undefined}
}

/** The form still trades the token for which copy trading has opened it. */
export function isCopyTrade(pair: SwapPair, {isFromCopyTrading, chainEnum, tokenId, type}: SwapParams): boolean {
  const token = type === 'Sell' ? pair.pay : pair.receive
  return Boolean(isFromCopyTrading) && pair.chain === chainEnum && isSameAddress(token?.id, tokenId)
}
