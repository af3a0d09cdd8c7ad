/*
 * Builds the menu entries that fold, pin or exclude assets. Each action first writes the choice
 * through preferenceService and then calls the function from useRetagging, which refetches the
 * token settings and fires the refresh triggers for that kind of asset. The entries are built from
 * the flags on the asset passed in, so a caller must build them anew from retagged data to offer
 * the opposite choice.
 */
import {useTranslation} from 'react-i18next'
import {preferenceService} from '@/core/container'
import type {TaggedToken} from '@/core/foundation/tokens/convertTokens'
import {renewBalances} from '@/core/portfolio/balances/renewBalances'
import type {ProjectFields} from '@/core/portfolio/defi/DisplayedProject'
import {useTriggerTagAssets} from '@/core/portfolio/display/useTriggerTagAssets'
import {useUserTokenSettings} from '@/core/portfolio/display/useUserTokenSettings'
import type {TaggedNft} from '@/core/portfolio/nfts/tagNfts'
import type {BalanceEntry} from '@/core/preferences/preferenceStore'
import type {MenuAction} from '@/ui/menus/ContextMenuView'
import {toast} from '@/ui/toast/toast'

export type AssetMenus = ReturnType<typeof useAssetMenus>

/** What the menus of rows and of detail screens offer. A choice shows in the lists of one address and of all. */
export function useAssetMenus() {
  const {t} = useTranslation()
  const retag = useRetagging()
  // Looked up once, not for each row that scrolls by.
  const titles = {
    fold: t('page.tokenDetail.action.fold'),
    unfold: t('page.tokenDetail.action.unfold'),
    favorite: t('page.tokenDetail.action.favorite'),
    unfavorite: t('page.tokenDetail.action.unfavorite'),
  }

  // The change must come before the retagging, which is there to pick up the new choice. An
  // undefined flag counts as not folded, so the entry offers to fold. The key is the same for both
  // verbs.
  function foldEntry(kind: Kind, isFolded: boolean | undefined, change: () => void): MenuAction {
    const verb = isFolded ? 'unfold' : 'fold'
    const action = () => {
      change()
      retag(kind)
      toast.success(t(`page.tokenDetail.actionsTips.${verb}_success`))
    }
    return {key: 'fold', title: titles[verb], icon: verb, action}
  }

  function foldToken({_tokenId, chain, _isFold}: TaggedToken): MenuAction {
    const method = _isFold ? 'manualUnFoldToken' : 'manualFoldToken'
    return foldEntry('token', _isFold, () => preferenceService[method]({tokenId: _tokenId, chainId: chain}))
  }

  // Works like a fold entry but shows no toast.
  function pinToken({_tokenId, chain, _isPined}: TaggedToken): MenuAction {
    const verb = _isPined ? 'unfavorite' : 'favorite'
    const action = () => {
      preferenceService[_isPined ? 'removePinedToken' : 'pinToken']({tokenId: _tokenId, chainId: chain})
      retag('token')
    }
    return {key: 'favorite', title: titles[verb], icon: verb, action}
  }

  function ofToken(token: TaggedToken): MenuAction[] {
    return [foldToken(token), pinToken(token)]
  }

  function ofProject({id, _isFold}: ProjectFields): MenuAction[] {
    return [foldEntry('defi', _isFold, () => preferenceService[_isFold ? 'manualUnFoldDefi' : 'manualFoldDefi'](id))]
  }

  // The NFTs act as one group, which counts as folded only if each of them is. With two of three
  // folded the entry offers to fold, and the change runs for all three. An empty list counts as
  // folded, and its change does nothing.
  function ofNfts(nfts: readonly TaggedNft[]): MenuAction[] {
    const isFolded = nfts.every(nft => nft._isFold)
    const change = () => {
      for (const {chain, id} of nfts) preferenceService[isFolded ? 'manualUnFoldNft' : 'manualFoldNft']({chain, id})
    }
    return [foldEntry('nft', isFolded, change)]
  }

  return {ofToken, ofProject, ofNfts, foldToken, pinToken}
}

/** The menu entry that takes a token or a project out of the total balance, or puts it back. */
export function useBalanceMenuAction(entry: BalanceEntry, isExcluded: boolean | undefined): MenuAction {
  const {t} = useTranslation()
  const retag = useRetagging()
  const verb = isExcluded ? 'includeBalance' : 'excludeBalance'
  function action() {
    // Unlike folding, this changes the total, so the balances are renewed after the choice is
    // stored. The type of the entry picks the triggers and must therefore be a key of TRIGGERS_OF.
    preferenceService[isExcluded ? 'includeBalanceToken' : 'excludeBalance'](entry)
    retag(entry.type)
    renewBalances()
    toast.success(t(`page.tokenDetail.actionsTips.${verb}_success`))
  }
  return {key: 'balance', title: t(`page.tokenDetail.action.${verb}`), icon: verb, action}
}

/**
 * Each kind fires two triggers, for the list of one address and for that of all. The names must
 * match functions that useTriggerTagAssets returns, and the keys define Kind, so a new kind starts
 * here.
 */
const TRIGGERS_OF = {
  token: ['singleTokenRefresh', 'tokenRefresh'],
  defi: ['singleDeFiRefresh', 'deFiRefresh'],
  nft: ['singleNFTRefresh', 'nftRefresh'],
} as const

type Kind = keyof typeof TRIGGERS_OF

/** Gives the function that makes every screen follow a change of the settings. */
function useRetagging() {
  const triggers = useTriggerTagAssets()
  const {fetchUserTokenSettings} = useUserTokenSettings()
  return (kind: Kind) => {
    void fetchUserTokenSettings()
    for (const name of TRIGGERS_OF[kind]) triggers[name]()
  }
}
