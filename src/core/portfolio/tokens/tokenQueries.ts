import {openapi} from '@/core/foundation/api/openapi'
import {requestOpenApiWithChainId} from '@/core/foundation/api/requestOpenApi'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import type {ChainServerId} from '@/core/foundation/chains/Chain'
import {isTestnet as isTestnetChain} from '@/core/foundation/chains/findChain'
import {pQueue} from '../pQueue'

/** The list that the remote API keeps on its side. It comes at once, but may be old. */
export function queryTokensCache(address: string, isTestnet = false): Promise<TokenItem[]> {
  return requestOpenApiWithChainId(({openapi}) => openapi.getCachedTokenList(address), {isTestnet})
}

/** The tokens of one chain, of the testnets, or of every used chain that answers. */
export async function batchQueryTokens(
  address: string,
  chainId?: ChainServerId,
  isTestnet = isTestnetChain(chainId),
): Promise<TokenItem[]> {
  if (!chainId && !isTestnet) return (await queryUsedChains(address)).tokens
  return requestOpenApiWithChainId(({openapi}) => openapi.listToken(address, chainId, true), {isTestnet})
}

/** Asks every chain that the address has used by itself, so that one that fails does not take the others with it. */
export async function queryUsedChains(address: string): Promise<{tokens: TokenItem[]; failedChains: ChainServerId[]}> {
  const chains = (await openapi.usedChainList(address)).map(({id}) => id)
  const answers = await Promise.allSettled(chains.map(id => pQueue.add(() => openapi.listToken(address, id, true))))
  return {
    tokens: answers.flatMap(answer => (answer.status === 'fulfilled' ? answer.value : [])),
    failedChains: chains.filter((_, index) => answers[index]?.status === 'rejected'),
  }
}
