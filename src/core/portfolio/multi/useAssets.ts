import {useAtomValue} from 'jotai'
import {
  batchLoadCacheDefi,
  batchLoadCacheNFT,
  batchLoadCacheTokens,
  checkIsExpireAndUpdate,
  getCacheTop10Assets,
} from './loadAssets'
import {runningLoadsAtom, statusesAtom} from './loadState'
import {useAssetsMap} from './useAssetsMap'

/** What the leading own addresses hold together. Nothing loads until a screen asks for it. */
export function useAssets() {
  const {tokens, portfolios, nftList, assetsMap} = useAssetsMap()
  const statuses = useAtomValue(statusesAtom)
  const runningLoads = useAtomValue(runningLoadsAtom)
  const hasAssets = tokens.length + portfolios.length + nftList.length > 0
  // A list that begins with placeholders needs no other sign. From its first rows on, their amounts may lack addresses.
  const hasPlaceholders = !hasAssets && statuses.tokens === 'pending'

  return {
    tokens,
    portfolios,
    nftList,
    assetsMap,
    statuses,
    hasAssets,
    refreshing: runningLoads > 0 && !hasPlaceholders,
    getCacheTop10Assets,
    checkIsExpireAndUpdate,
    batchLoadCacheTokens,
    batchLoadCacheDefi,
    batchLoadCacheNFT,
  }
}
