/*
 * Lists the full set of favourite dapps, with their number in the navigation header. Pressing a
 * site opens it, and its favourite button flips the flag in the dapp store.
 */
import {useLayoutEffect} from 'react'
import {useDappsHome} from '@/core/browser/sites/useDappsHome'
import {useDapps} from '@/core/browser/useDapps'
import {NormalScreenContainer2024} from '@/ui/components/NormalScreenContainer2024'
import {useFernoAppNavigation} from '@/ui/navigation/useFernoAppNavigation'
import {BrowserSiteCardList} from '../sites/BrowserSiteCardList'
import {useOpenDapp} from './useOpenDapp'

export function FavoriteDappsScreen() {
  const navigation = useFernoAppNavigation()
  const {favoriteApps} = useDappsHome()
  const {updateFavorite} = useDapps()
  const {openSite} = useOpenDapp('FavoriteDapps')
  // Three favourites give Favorites（3）.
  const title = `Favorites（${favoriteApps.length}）`
  // A layout effect sets the title before the screen is painted, and again when the number
  // changes.
  useLayoutEffect(() => navigation.setOptions({title}), [navigation, title])

  return (
    <NormalScreenContainer2024 type="bg1">
      <BrowserSiteCardList
        data={favoriteApps}
        onPress={openSite}
        onFavoritePress={({origin, isFavorite}) => updateFavorite(origin, !isFavorite)}
      />
    </NormalScreenContainer2024>
  )
}
