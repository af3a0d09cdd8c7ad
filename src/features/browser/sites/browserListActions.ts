/*
 * Binds taps on site cards to the tab, bookmark and history stores, with the site's address as the
 * key in each case.
 */
import {toggleBookmark} from '@/core/browser/sites/bookmarks'
import {removeBrowserHistory} from '@/core/browser/sites/browserHistory'
import {addressOf} from '@/core/browser/sites/SiteEntry'
import {openTab} from '@/core/browser/tabs/tabStore'
import type {SiteActions} from './BrowserSiteCard'

export const bookmarkActions: SiteActions = {
  onPress: site => openTab(addressOf(site)),
  // A site without a name is passed on with an empty one.
  onFavoritePress: site => toggleBookmark({url: addressOf(site), name: site.name ?? '', icon: site.icon}),
}

export const historyActions: SiteActions = {
  ...bookmarkActions,
  onDeletePress: site => removeBrowserHistory(addressOf(site)),
}
