/*
 * Builds the menu entries for tokens, projects and NFTs out of the flags that the asset carries. A
 * chosen entry writes to `preferenceService` and then fires the refresh triggers, and a fold ends
 * with a toast. Flags are read when the menu is built, so it must be built again once they have
 * changed.
 */
import {useTranslation} from 'react-i18next'
import {preferenceService} from '@/core/container'
import type {TaggedToken} from '@/core/foundation/tokens/convertTokens'
import type {ProjectFields} from '@/core/portfolio/defi/DisplayedProject'
import {useTriggerTagAssets} from '@/core/portfolio/display/useTriggerTagAssets'
import type {TaggedNft} from '@/core/portfolio/nfts/tagNfts'
import type {MenuAction} from '@/ui/menus/ContextMenuView'
import {toast} from '@/ui/toast/toast'

export type AssetMenus = ReturnType<typeof useAssetMenus>

/** What a long press offers on each kind of asset. A choice shows in the lists of one address and of all. */
export function useAssetMenus() {
  const {t} = useTranslation()
  const triggers = useTriggerTagAssets()
  // Looked up once, not for each row that scrolls by.
  const titles = {
    fold: t('page.tokenDetail.action.fold'),
    unfold: t('page.tokenDetail.action.unfold'),
    favorite: t('page.tokenDetail.action.favorite'),
    unfavorite: t('page.tokenDetail.action.unfavorite'),
  }

  // The flag tells the present state and the entry offers its opposite, so false or undefined
  // gives "fold". The one verb picks title, icon and toast alike, while the key stays the same.
  function foldEntry(isFolded: boolean | undefined, change: () => void): MenuAction {
    const verb = isFolded ? 'unfold' : 'fold'
    const action = () => {
      change()
      toast.success(t(`page.tokenDetail.actionsTips.${verb}_success`))
    }
    return {key: 'fold', title: titles[verb], icon: verb, action}
  }

  function ofToken({_tokenId, chain, _isFold, _isPined}: TaggedToken): MenuAction[] {
    // Gives back the action without running it, so nothing is written until the entry is chosen.
    // The write comes before the triggers, because a refresh ahead of it would read the old
    // choice.
    const change = (method: 'manualFoldToken' | 'manualUnFoldToken' | 'pinToken' | 'removePinedToken') => () => {
      preferenceService[method]({tokenId: _tokenId, chainId: chain})
      triggers.singleTokenRefresh()
      triggers.tokenRefresh()
    }
    const verb = _isPined ? 'unfavorite' : 'favorite'
    return [
      foldEntry(_isFold, change(_isFold ? 'manualUnFoldToken' : 'manualFoldToken')),
      {
        key: 'favorite',
        title: titles[verb],
        icon: verb,
        action: change(_isPined ? 'removePinedToken' : 'pinToken'),
      },
    ]
  }

  function ofProject({id, _isFold}: ProjectFields): MenuAction[] {
    const change = () => {
      preferenceService[_isFold ? 'manualUnFoldDefi' : 'manualFoldDefi'](id)
      triggers.singleDeFiRefresh()
      triggers.deFiRefresh()
    }
    return [foldEntry(_isFold, change)]
  }

  function ofNfts(nfts: readonly TaggedNft[]): MenuAction[] {
    // With one of three NFTs still unfolded this is false, so the entry offers to fold and then
    // folds all three. An empty list counts as folded, since `every` is true of it.
    const isFolded = nfts.every(nft => nft._isFold)
    const change = () => {
      for (const {chain, id} of nfts) preferenceService[isFolded ? 'manualUnFoldNft' : 'manualFoldNft']({chain, id})
      triggers.singleNFTRefresh()
      triggers.nftRefresh()
    }
    return [foldEntry(isFolded, change)]
  }

  return {ofToken, ofProject, ofNfts}
}
