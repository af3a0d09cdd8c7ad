/*
 * Lists the browser history with a short grid of favourites as the list's header, so both scroll
 * together. Both sets come from useDappsHome, and a press on either goes to the same onPress of
 * the caller. Changes to favourites and connections go through useDapps, while history entries are
 * removed directly from the history store.
 */
import {useTranslation} from 'react-i18next'
import {removeBrowserHistory} from '@/core/browser/sites/browserHistory'
import {addressOf, type SiteEntry} from '@/core/browser/sites/SiteEntry'
import {useDappsHome} from '@/core/browser/sites/useDappsHome'
import {useDapps} from '@/core/browser/useDapps'
import {naviPush} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import {toast} from '@/ui/toast/toast'
import {BrowserSiteCardList} from '../sites/BrowserSiteCardList'
import {BrowserHistoryEmpty, DappFavoriteSectionEmpty} from '../sites/emptySites'
import {SectionTitle} from '../sites/SectionTitle'
import {FOLDED_SITES, SiteGrid} from '../sites/SiteGrid'

/** The visited sites, below the newest favourites. */
export function DappHistorySection({onPress}: {onPress(site: SiteEntry): void}) {
  const {t} = useTranslation()
  const {favoriteApps, browserHistoryList} = useDappsHome()
  // The card's current isFavorite is negated before it is passed on, so the same button adds and
  // removes a favourite.
  const {updateFavorite, disconnectDapp} = useDapps()

  // The history entry is found by the site's address but the connection by its origin. Deleting
  // one page therefore disconnects the site as a whole, even if other pages of that origin remain
  // in the history.
  function remove(site: SiteEntry) {
    removeBrowserHistory(addressOf(site))
    disconnectDapp(site.origin)
    toast.success(t('page.browser.sites.removed'))
  }

  return (
    <BrowserSiteCardList
      data={browserHistoryList}
      header={
        <>
          <DappFavoriteSection data={favoriteApps} onPress={onPress} />
          <SectionTitle
            title={t('page.browserManage.BrowserHistoryList.title')}
            note={browserHistoryList.length ? t('page.browser.sites.past30Days') : undefined}
          />
        </>
      }
      empty={<BrowserHistoryEmpty />}
      onPress={onPress}
      onFavoritePress={({origin, isFavorite}) => updateFavorite(origin, !isFavorite)}
      onDeletePress={remove}
    />
  )
}

/**
 * Shows at most FOLDED_SITES favourites from the start of the list. With none, the link to the
 * full list is left out and a notice takes the place of the grid.
 */
function DappFavoriteSection({data, onPress}: {data: SiteEntry[]; onPress(site: SiteEntry): void}) {
  const {t} = useTranslation()
  // The const assertion keeps the arrow as the literal 'right' instead of widening it to string.
  const showAll = {
    title: t('page.tokenDetail.action.all'),
    arrow: 'right',
    onPress: () => naviPush(RootNames.StackDapps, {screen: RootNames.FavoriteDapps}),
  } as const
  return (
    <>
      <SectionTitle title={t('page.browser.BrowserBookmarkSection.title')} link={data.length ? showAll : undefined} />
      {data.length ? <SiteGrid sites={data.slice(0, FOLDED_SITES)} onPress={onPress} /> : <DappFavoriteSectionEmpty />}
    </>
  )
}
