import type {SyncTask} from '@/core/database/appOrmEvents'
import type {ListedNFT} from '@/core/foundation/api/records/nfts'
import type {ComplexProtocol} from '@/core/foundation/api/records/protocols'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import type {TaggedToken} from '@/core/foundation/tokens/convertTokens'
import type {UserTokenSettings} from '@/core/preferences/preferenceStore'
import type {DisplayedProject} from './defi/DisplayedProject'
import {buildProjectList, tagProfiles} from './defi/tagProfiles'
import {type TaggedNft, tagNfts} from './nfts/tagNfts'
import {cachedNfts, cachedProtocols, cachedTokens} from './sync/assetLists'
import type {CachedList} from './sync/CachedList'
import {tagTokenList} from './tokens/tagTokens'
import {buildTokenList} from './tokens/walletTokens'

/** One asset of each kind, as the remote API and the cache give it. */
export interface AssetRecords {
  tokens: TokenItem
  portfolios: ComplexProtocol
  nfts: ListedNFT
}

/** One asset of each kind, as lists show it. */
export interface ShownAssets {
  tokens: TaggedToken
  portfolios: DisplayedProject
  nfts: TaggedNft
}

export type AssetKind = keyof ShownAssets

export const ALL_KINDS: readonly AssetKind[] = ['tokens', 'portfolios', 'nfts']

interface KindRules<Item, Shown> {
  cache: CachedList<Item>
  /** What the cache's events call the kind. */
  task: SyncTask
  build(items: readonly Item[], settings: UserTokenSettings): Shown[]
  retag(list: readonly Shown[], settings: UserTokenSettings): Shown[]
}

/** All that differs between the kinds. The lists of one address and of several are loaded by these rules. */
export const ASSET_KINDS: {[Kind in AssetKind]: KindRules<AssetRecords[Kind], ShownAssets[Kind]>} = {
  tokens: {cache: cachedTokens, task: 'token', build: buildTokenList, retag: tagTokenList},
  portfolios: {cache: cachedProtocols, task: 'protocols', build: buildProjectList, retag: tagProfiles},
  nfts: {cache: cachedNfts, task: 'nfts', build: tagNfts, retag: tagNfts},
}
