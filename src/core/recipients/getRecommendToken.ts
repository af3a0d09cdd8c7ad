import {TokenItemEntity} from '@/core/database/entities/TokenItemEntity'
import {openapi} from '@/core/foundation/api/openapi'
import type {AddrDescription} from '@/core/foundation/api/records/addresses'
import type {ChainServerId} from '@/core/foundation/chains/Chain'
import {findChain, findChainByServerID} from '@/core/foundation/chains/findChain'
import {reportError} from '@/platform/crashReports'
import {getAddrDescWithCexLocalCacheSync, getCexWithLocalCache} from './exchanges'

export interface TokenChoice {
  chain: ChainServerId
  tokenId: string
}

/** The given token if the recipient can take it, or else one that suits better. A failed look-up changes nothing. */
export async function getRecommendToken({
  from,
  to,
  ...choice
}: TokenChoice & {from: string; to: string}): Promise<TokenChoice> {
  const {isCex, isSupport} = await isCexAddressSupportToken(to, choice.chain, choice.tokenId)
  if (isCex) return isSupport ? choice : getDefaultToken()
  const [isOnChain, contractChains] = await isAddrsssContractSupportToken(to, choice.chain)
  return isOnChain ? choice : getContractRecommendToken(from, contractChains)
}

/** Both are false when it could not be found out. */
export async function isCexAddressSupportToken(address: string, chain: ChainServerId, tokenId: string) {
  try {
    const cexId = (await getCexWithLocalCache(address))?.id
    return cexId ? {isCex: true, isSupport: await takesToken(cexId, {chain, tokenId})} : {isCex: false, isSupport: true}
  } catch (error) {
    reportError(error)
    return {isCex: false, isSupport: false}
  }
}

async function takesToken(cexId: string, {chain, tokenId}: TokenChoice): Promise<boolean> {
  const {find, cex_ids} = await TokenItemEntity.getCexIds(tokenId, chain)
  if (find) return cex_ids.some(id => id.toLowerCase() === cexId.toLowerCase())
  return (await openapi.depositCexSupport(tokenId, chain, cexId)).support
}

/** A contract exists only on the chains where it was deployed; any other address exists on all. */
export async function isAddrsssContractSupportToken(
  address: string,
  chain: ChainServerId,
  description?: AddrDescription,
): Promise<[isOnChain: boolean, contractChains: ChainServerId[]]> {
  const known = description ?? (await getAddrDescWithCexLocalCacheSync(address))
  const chains = Object.keys(known?.contract ?? {}).map(id => id.toLowerCase())
  return [!chains.length || chains.includes(chain.toLowerCase()), chains]
}

/** Of the coins of these chains, the one of which the sender holds the most. */
async function getContractRecommendToken(from: string, chains: readonly ChainServerId[]): Promise<TokenChoice> {
  const coins = chains.flatMap(chain => {
    const tokenId = findChainByServerID(chain)?.nativeTokenAddress
    return tokenId ? [{chain, tokenId}] : []
  })
  const held = await TokenItemEntity.getTokenWithMaxUsdValue(from, coins)
  return held ? {chain: held.chain, tokenId: held.id} : (coins[0] ?? getDefaultToken())
}

function getDefaultToken(): TokenChoice {
  const ethereum = findChain({enum: 'ETH'})
  return {chain: ethereum?.serverId ?? 'ETH', tokenId: ethereum?.nativeTokenAddress ?? 'eth'}
}
