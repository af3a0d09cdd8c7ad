import type {ListedNFT} from '@/core/foundation/api/records/nfts'
import type {ManagedNft, UserTokenSettings} from '@/core/preferences/preferenceStore'

export interface TaggedNft extends ListedNFT {
  _isFold: boolean
  _isManualFold: boolean
}

/** Tagged copies in the same order. What is not core is folded, unless the person chose otherwise. */
export function tagNfts(
  nfts: readonly ListedNFT[],
  {foldNfts, unfoldNfts}: Pick<UserTokenSettings, 'foldNfts' | 'unfoldNfts'>,
): TaggedNft[] {
  const folded = new Set(foldNfts.map(keyOf))
  const unfolded = new Set(unfoldNfts.map(keyOf))
  return nfts.map(nft => {
    const _isManualFold = folded.has(keyOf(nft))
    return {...nft, _isManualFold, _isFold: _isManualFold || !(nft.is_core || unfolded.has(keyOf(nft)))}
  })
}

function keyOf({chain, id}: ManagedNft): string {
  return `${chain}-${id}`
}
