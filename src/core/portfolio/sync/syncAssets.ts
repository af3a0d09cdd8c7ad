import {openapi} from '@/core/foundation/api/openapi'
import type {ListedNFT} from '@/core/foundation/api/records/nfts'
import type {ComplexProtocol} from '@/core/foundation/api/records/protocols'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import type {ChainServerId} from '@/core/foundation/chains/Chain'
import {batchQueryTokens} from '../tokens/tokenQueries'
import {cachedNfts, cachedProtocols, cachedTokens} from './assetLists'
import type {CachedList} from './CachedList'

// In all of these, `force` fetches also while the cache is fresh. With `emptyIfFresh` a fresh cache is not read: the
// answer is empty then, and the caller keeps what it has.

export type OwnedToken = TokenItem & {owner_addr: string}

export async function syncTokens(address?: string, force = false, emptyIfFresh = false): Promise<OwnedToken[]> {
  if (!address) return []
  const tokens = await batchQueryTokensWithLocalCache({user_id: address}, force, emptyIfFresh)
  return tokens.map(token => ({...token, owner_addr: address}))
}

export async function syncProtocols(address?: string, force = false, emptyIfFresh = false): Promise<ComplexProtocol[]> {
  return address ? syncList(cachedProtocols, address, force, emptyIfFresh) : []
}

/** When they cannot be fetched, these are the NFTs that were last known. */
export function syncNFTs(address: string, force = false, emptyIfFresh = false): Promise<ListedNFT[]> {
  const query = {id: address, isAll: true, sortByCredit: true}
  return batchQueryNFTsWithLocalCache(query, force, emptyIfFresh).catch(() => cachedNfts.read(address))
}

/** The cache holds only the list of all mainnet chains. */
export function batchQueryTokensWithLocalCache(
  {user_id, chainId, isTestnet}: {user_id: string; chainId?: ChainServerId; isTestnet?: boolean},
  force = false,
  emptyIfFresh = false,
): Promise<TokenItem[]> {
  if (chainId || isTestnet) return batchQueryTokens(user_id, chainId, isTestnet)
  return syncList(cachedTokens, user_id, force, emptyIfFresh)
}

/** The cache holds only the list of all NFTs by credit score. */
export function batchQueryNFTsWithLocalCache(
  {id, isAll, sortByCredit}: {id: string; isAll?: boolean; sortByCredit?: boolean},
  force = false,
  emptyIfFresh = false,
): Promise<ListedNFT[]> {
  if (!isAll || !sortByCredit) return openapi.listNFT(id, isAll, sortByCredit)
  return syncList(cachedNfts, id, force, emptyIfFresh)
}

/** False when the projects have to be fetched. */
export async function getCachedPortfolios(address: string, force = false): Promise<ComplexProtocol[] | false> {
  return force || (await cachedProtocols.isExpired(address)) ? false : cachedProtocols.read(address)
}

async function syncList<Item>(list: CachedList<Item>, address: string, force: boolean, emptyIfFresh: boolean) {
  const synced = emptyIfFresh ? await list.refresh(address, {force}) : await list.sync(address, {force})
  return synced?.items ?? []
}
