import {useAtomValue} from 'jotai'
import {
  batchLoadCacheDefi,
  batchLoadCacheNFT,
  batchLoadCacheTokens,
  checkIsExpireAndUpdate,
  getCacheTop10Assets,
} from './loadAssets'
import {isFirstFetchAtom, loadingAtom, statusesAtom} from './loadState'
import {useAssetsMap} from './useAssetsMap'

/** What the leading own addresses hold together. Nothing loads until a screen asks for it. */
export function useAssets() {
  const {tokens, portfolios, nftList, assetsMap} = useAssetsMap()
  const statuses = useAtomValue(statusesAtom)
  const isLoading = useAtomValue(loadingAtom)
  const isFirstFetch = useAtomValue(isFirstFetchAtom)

  return {
    tokens,
    portfolios,
    nftList,
    assetsMap,
    statuses,
    isLoading,
    hasAssets: tokens.length + portfolios.length + nftList.length > 0,
    refreshing: isLoading && !isFirstFetch,
    getCacheTop10Assets,
    checkIsExpireAndUpdate,
    batchLoadCacheTokens,
    batchLoadCacheDefi,
    batchLoadCacheNFT,
  }
}
