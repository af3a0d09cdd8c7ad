import {useEffect} from 'react'
import {getCacheTop10Assets} from '@/core/portfolio/multi/loadAssets'
import {useAssets} from '@/core/portfolio/multi/useAssets'
import {reportError} from '@/platform/crashReports'

/** Lets the screen slide in first. */
const READ_DELAY = 200

/** The options of a load that covers one kind of asset. */
export const ONLY = {
  portfolios: {disableToken: true, disableNFT: true},
  nfts: {disableToken: true, disableDefi: true},
}

/** What the leading addresses hold. Lists of this kind that no other screen has loaded are read from the cache. */
export function useCachedAssets(kind: keyof typeof ONLY) {
  useEffect(() => {
    const timer = setTimeout(() => getCacheTop10Assets(ONLY[kind]).catch(reportError), READ_DELAY)
    return () => clearTimeout(timer)
  }, [kind])
  return useAssets()
}
