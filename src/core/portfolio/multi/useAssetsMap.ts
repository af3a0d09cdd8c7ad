/*
 * Joins the per-address map with its combined lists for the screens. Derived atoms combine
 * whatever assetAtom holds, and the hook subscribes to them. When a nounce signals changed
 * settings, the lists of that kind are tagged again in the map, from which the combined ones
 * follow.
 */
import {atom, useAtom, useAtomValue} from 'jotai'
import {preferenceService} from '@/core/container'
import type {TaggedToken} from '@/core/foundation/tokens/convertTokens'
import {reportError} from '@/platform/crashReports'
import type {DisplayedProject} from '../defi/DisplayedProject'
import {usePinTokens} from '../display/usePinTokens'
import {deFiNounceAtom, nftNounceAtom, tokenNounceAtom, useRetag} from '../display/useTriggerTagAssets'
import type {TaggedNft} from '../nfts/tagNfts'
import {assetAtom, retagLists, updateLists} from './assetsMap'
import {combinedNFTs, combinedProtocols, combinedTokens} from './combineAssets'

/**
 * The settings are read without a subscription, so a change of them alone recomputes nothing. A
 * new value of assetAtom does.
 */
const tokensAtom = atom(get => combinedTokens(get(assetAtom), preferenceService.getUserTokenSettingsSync()))
const portfoliosAtom = atom(get => combinedProtocols(get(assetAtom), preferenceService.getUserTokenSettingsSync()))
const nftsAtom = atom(get => combinedNFTs(get(assetAtom)))

/**
 * Kept outside the hook, so the functions stay the same between renders. Callers pass lists that
 * are already tagged.
 */
const UPDATES = {
  updateTokens: ({address, newTokens}: {address: string; newTokens: TaggedToken[]}) =>
    updateLists('tokens', [[address, newTokens]]),
  updatePortfolios: ({address, newPortfolios}: {address: string; newPortfolios: DisplayedProject[]}) =>
    updateLists('portfolios', [[address, newPortfolios]]),
  updateNFTs: ({address, newNFTs}: {address: string; newNFTs: TaggedNft[]}) =>
    updateLists('nfts', [[address, newNFTs]]),
}

/** The lists of several addresses, each by itself and combined. They follow the person's settings. */
export function useAssetsMap() {
  const [assetsMap, setAssetsMap] = useAtom(assetAtom)
  const {handleFetchTokens} = usePinTokens()
  // The tags do not wait for the request for the pinned tokens, and its failure is merely
  // reported.
  useRetag(tokenNounceAtom, () => {
    handleFetchTokens().catch(reportError)
    retagLists('tokens')
  })
  useRetag(deFiNounceAtom, () => retagLists('portfolios'))
  useRetag(nftNounceAtom, () => retagLists('nfts'))

  const tokens = useAtomValue(tokensAtom)
  const portfolios = useAtomValue(portfoliosAtom)
  const nftList = useAtomValue(nftsAtom)
  return {...UPDATES, assetsMap, setAssetsMap, tokens, portfolios, nftList}
}
