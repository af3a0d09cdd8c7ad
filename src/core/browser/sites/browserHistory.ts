import {atom, getDefaultStore, useAtomValue} from 'jotai'
import {browserService} from '@/core/container'
import {reportError} from '@/platform/crashReports'
import type {BrowserSiteRecord} from '../BrowserService'
import {isWebPage} from '../links/dappLinks'
import {dappsAtom} from '../useDapps'
import {bookmarksAtom, findBookmark} from './bookmarks'
import {toSiteEntries} from './SiteEntry'

/** Servers take no longer address. A page can give itself addresses of megabytes, which every start would have to read. */
const LONGEST_ADDRESS = 8192

const browserHistoryAtom = atom(browserService.history.getState())

export function useBrowserHistory() {
  const visits = useAtomValue(browserHistoryAtom)
  const bookmarks = useAtomValue(bookmarksAtom)
  const dapps = useAtomValue(dappsAtom)
  return {browserHistoryList: toSiteEntries(visits, dapps, url => findBookmark(bookmarks, url) !== undefined)}
}

/** Never fails: a page must load even when its visit cannot be noted. */
export function setBrowserHistory(visit: BrowserSiteRecord) {
  if (!isWebPage(visit.url) || visit.url.length > LONGEST_ADDRESS) return
  try {
    browserService.history.upsertOne(visit)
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
