import type {TaggedToken} from '@/core/foundation/tokens/convertTokens'
import type {ProjectFields} from '../defi/DisplayedProject'
import type {NftGroup} from '../nfts/collectionNftList'
import type {TaggedNft} from '../nfts/tagNfts'

/** One row of a list of assets. A screen tells the section from the word "token", "defi" or "nft" in the type. */
export type AssetRow<Token = TaggedToken, Project = ProjectFields> =
  | {type: 'unfold_token' | 'fold_token'; data: Token}
  /** Stands for the closed group of worthless tokens. */
  | {type: 'scam_token'; data: {total: number; logoUrls: string[]}}
  /** One or two projects side by side. */
  | {type: 'unfold_defi' | 'fold_defi'; data: Project[]}
  | {type: 'unfold_nft' | 'fold_nft'; data: TaggedNft | NftGroup<TaggedNft>}
  | {type: 'empty-assets' | 'empty-defi' | 'empty-nft'; data: string}
  | {type: 'defi_header' | 'nft_header'}
  | {type: 'toggle_token_fold' | 'toggle_defi_fold' | 'toggle_nft_fold'}
  | {type: 'loading-skeleton' | 'loading-defi-skeleton'}
  /** The section has nothing to show because it could not be loaded. */
  | {type: 'failed-token' | 'failed-defi' | 'failed-nft'}
  /** The only row when nothing at all is held. */
  | {type: 'empty-token'}

/** True for a group that is closed. */
export interface FoldFlags {
  foldHideList: boolean
  /** The worthless tokens, which stand inside the folded ones. */
  foldScam: boolean
  foldDefi: boolean
  foldNft: boolean
}

export const ALL_FOLDED: FoldFlags = {foldHideList: true, foldScam: true, foldDefi: true, foldNft: true}
