import type {ChainEnum} from '@/core/foundation/chains/Chain'
import {isSameAddress} from '@/core/foundation/format/address'
import {findKnownChain} from '@/core/trade/tradeChains'
import {WrapTokenAddressMap} from './whitelists'

/** Whether the two tokens are the chain's own coin and its wrapped form, in either order. */
export function isSwapWrapToken(
  payTokenId: string | undefined,
  receiveTokenId: string | undefined,
  chain: ChainEnum,
): boolean {
  const isInPair = (id: string | undefined) => isSameAddress(id, payTokenId) || isSameAddress(id, receiveTokenId)
  return isInPair(WrapTokenAddressMap[chain]) && isInPair(findKnownChain(chain)?.nativeTokenAddress)
}
