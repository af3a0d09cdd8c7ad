import {atom, getDefaultStore, useAtomValue} from 'jotai'
import {browserService} from '@/core/container'
import {safeGetOrigin} from '@/core/foundation/format/safeParse'
import {reportError} from '@/platform/crashReports'
import type {BrowserSiteRecord} from '../BrowserService'
import {isStorablePage} from '../links/dappLinks'
import {dappsAtom} from '../useDapps'
import {bookmarksAtom, findBookmark} from './bookmarks'
import {toSiteEntries} from './SiteEntry'

/** Pages can move on by themselves, without end, and every start reads all visits. */
const MOST_VISITS = 1000
/** So that one site does not crowd out the others. */
const MOST_OF_SITE = 200

const browserHistoryAtom = atom(browserService.history.getState())

export function useBrowserHistory() {
  const visits = useAtomValue(browserHistoryAtom)
  const bookmarks = useAtomValue(bookmarksAtom)
  const dapps = useAtomValue(dappsAtom)
  return {browserHistoryList: toSiteEntries(visits, dapps, url => findBookmark(bookmarks, url) !== undefined)}
}

/** Never fails: a page must load even when its visit cannot be noted. */
export function setBrowserHistory(visit: BrowserSiteRecord) {
  if (!isStorablePage(visit.url)) return
  try {
    const {ids} = browserService.history.upsertOne(visit)
    const site = `${safeGetOrigin(visit.url)}/`
    const excess = [...ids.filter(url => url.startsWith(site)).slice(MOST_OF_SITE), ...ids.slice(MOST_VISITS)]
    if (excess.length) browserService.history.removeMany(excess)
    getBrowserHistoryList()
  } catch (error) {
    reportError(error)
  }
}

export function removeBrowserHistory(url: string) {
  browserService.history.removeOne(url)
  getBrowserHistoryList()
}

/** Shows what is stored. */
export function getBrowserHistoryList() {
  getDefaultStore().set(browserHistoryAtom, browserService.history.getState())
}
