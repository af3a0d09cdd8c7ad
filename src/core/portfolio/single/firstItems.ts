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

/** The remote API's own cache comes at once, but may be old. It only helps where this app knows nothing yet. */
async function readFirstTokens(address: string): Promise<TokenItem[]> {
  return (await cachedTokens.isKnown(address)) ? cachedTokens.read(address) : queryTokensCache(address)
}
