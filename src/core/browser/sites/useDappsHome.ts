import {useAtomValue} from 'jotai'
import {largestFirst} from '@/core/foundation/lists'
import {dappsAtom} from '../useDapps'
import {useBrowserHistory} from './browserHistory'
import {asDescribed} from './SiteEntry'

/** The lists of the dapps home. Its stars are those of the sites' records, also on visits, and not the bookmarks. */
export function useDappsHome() {
  const dapps = useAtomValue(dappsAtom)
  const {browserHistoryList} = useBrowserHistory()
  const favourites = Object.values(dapps).filter(dapp => dapp.isFavorite)
  return {
    favoriteApps: largestFirst(favourites, dapp => dapp.favoriteAt ?? 0).map(asDescribed),
    browserHistoryList: browserHistoryList.map(visit =>
      asDescribed({...visit, isFavorite: dapps[visit.origin]?.isFavorite}),
    ),
  }
}
