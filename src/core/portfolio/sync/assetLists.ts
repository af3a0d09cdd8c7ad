/*
 * Ties the tokens, DeFi positions and NFTs of an address to the database: each list pairs a remote
 * fetch with an entity, a read and a write. A fetch answers with its items and, where a part could
 * not be loaded, with a test for what belongs to that part. Rows that are gone can so be told from
 * rows that merely failed to load.
 */
import {NFTItemEntity} from '@/core/database/entities/NFTItemEntity'
import {PortocolItemEntity} from '@/core/database/entities/PortocolItemEntity'
import {TokenItemEntity} from '@/core/database/entities/TokenItemEntity'
import {syncRemoteNFTs, syncRemotePortocols, syncRemoteTokens} from '@/core/database/sync/remoteLists'
import {openapi} from '@/core/foundation/api/openapi'
import type {ListedNFT} from '@/core/foundation/api/records/nfts'
import type {ComplexProtocol} from '@/core/foundation/api/records/protocols'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import {largestFirst} from '@/core/foundation/lists'
import {isAppChain} from '../defi/appChains'
import {snapshot2Display} from '../defi/projectDict'
import {batchLoadProjects, loadAppChainComplexProtocols, loadPortfolioSnapshot} from '../defi/projectLoaders'
import {queryUsedChains} from '../tokens/tokenQueries'
import {CachedList, type FetchedList} from './CachedList'

export const cachedTokens = new CachedList<TokenItem>({
  entity: TokenItemEntity,
  fetch: fetchTokens,
  read: owners => TokenItemEntity.batchMultAddressTokens(owners),
  write: syncRemoteTokens,
})

export const cachedProtocols = new CachedList<ComplexProtocol>({
  entity: PortocolItemEntity,
  fetch: fetchProtocols,
  read: owners => PortocolItemEntity.batchMultAddressPortocols(owners),
  write: syncRemotePortocols,
})

export const cachedNfts = new CachedList<ListedNFT>({
  entity: NFTItemEntity,
  fetch: fetchNfts,
  read: owners => NFTItemEntity.batchMultAddressNFTs(owners),
  write: syncRemoteNFTs,
})

async function fetchTokens(address: string): Promise<FetchedList<TokenItem>> {
  const {tokens: items, failedChains} = await queryUsedChains(address)
  // If only bsc failed, the test holds for tokens on bsc; a token on eth that is missing from the
  // items is really gone.
  return failedChains.length ? {items, isOfFailedPart: token => failedChains.includes(token.chain)} : {items}
}

/** The snapshot only tells which projects to ask for: their own records are more recent. */
async function fetchProtocols(address: string): Promise<FetchedList<ComplexProtocol>> {
  const {list} = snapshot2Display(await loadPortfolioSnapshot(address))
  const ids = largestFirst(Object.values(list), project => project.netWorth).map(({id}) => id)
  const [projects, apps] = await Promise.all([
    batchLoadProjects(address, ids, false, true),
    loadAppChainComplexProtocols(address),
  ])
  const items = [...projects.filter(project => project !== null), ...(apps ?? [])]
  // Needs the projects in the order of `ids`, with an empty place for each failure: ids [pool,
  // bank] with projects [null, bank] give [pool].
  const failedIds = ids.filter((_, index) => !projects[index])
  // An empty array of apps is truthy and counts as loaded. Only a missing one is a failure.
  if (apps && !failedIds.length) return {items}
  // App chains come in one answer and fail together, other projects one by one.
  return {items, isOfFailedPart: ({id, chain}) => (isAppChain(chain) ? !apps : failedIds.includes(id))}
}

async function fetchNfts(address: string): Promise<FetchedList<ListedNFT>> {
  // No part is marked here: if either request fails, the whole fetch rejects.
  const nfts = await openapi.listNFT(address, true, true)
  const collections = await openapi.collectionList({id: address, isAll: true})
  // The key has to match `collection_id` as it stands, chain included. An NFT without a match gets
  // a collection that has nothing but an empty `nft_list`.
  const byId = new Map(collections.map(collection => [`${collection.chain}:${collection.id}`, collection]))
  // A collection may come with all its NFTs, which each of them would then carry into the cache.
  return {items: nfts.map(nft => ({...nft, collection: {...byId.get(nft.collection_id ?? ''), nft_list: []}}))}
}
