import type {TokenItem} from '@/core/foundation/api/TokenItem'
import type {ChainEnum} from '@/core/foundation/chains/Chain'
import {makeTokenFromChain} from '@/core/foundation/chains/formatChain'
import {findKnownChain} from './tradeChains'

/** This token refuses to change an allowance that is not zero, so an approval may take two transactions. */
export const ETH_USDT_CONTRACT = '0xdac17f958d2ee523a2206206994597c13d831ec7'

/** The chain's own coin, without a balance or a price. The built-in table serves chains that the registry lacks. */
export function getChainDefaultToken(chainEnum: ChainEnum): TokenItem {
  const chain = findKnownChain(chainEnum)
  if (!chain) throw new Error(`Unknown chain ${chainEnum}`)
  return makeTokenFromChain(chain)
}
