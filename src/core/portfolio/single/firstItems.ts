import type {TokenItem} from '@/core/foundation/api/TokenItem'
import type {AssetKind, AssetRecords} from '../assetKinds'
import {cachedNfts, cachedProtocols, cachedTokens} from '../sync/assetLists'
import {queryTokensCache} from '../tokens/tokenQueries'

type ReadFirst<Item> = (address: string, force: boolean) => Promise<Item[]>

/** What a load can show at once, while it waits for the current list. */
export const FIRST_ITEMS: {[Kind in AssetKind]: ReadFirst<AssetRecords[Kind]>} = {
  tokens: readFirstTokens,
  portfolios: async (address, force) => (force ? [] : cachedProtocols.read(address)),
  nfts: address => cachedNfts.read(address),
}

async function readFirstTokens(address: string, force: boolean): Promise<TokenItem[]> {
  const cached = await cachedTokens.read(address)
  if (!force && (cached.length || !(await cachedTokens.isExpired(address)))) return cached
  // The remote API's own cache may lack a chain. Only the current list can tell that its tokens are gone.
  const remote = await queryTokensCache(address)
  const chains = new Set(remote.map(token => token.chain))
  return [...remote, ...cached.filter(token => !chains.has(token.chain))]
}
