/*
 * Keeps an atom in step with the bookmarks stored by the browser service, so that components
 * redraw when they change. A toggle looks in the service, then adds or removes there, and the
 * state that comes back is put into the atom.
 */
import {atom, getDefaultStore, useAtomValue} from 'jotai'
import {browserService} from '@/core/container'
import {safeParseURL} from '@/core/foundation/format/safeParse'
import type {BrowserSiteRecord, Sites} from '../BrowserService'
import {isWebPage} from '../links/dappLinks'
import {dappsAtom} from '../useDapps'
import {toSiteEntries} from './SiteEntry'

export const bookmarksAtom = atom(browserService.bookmark.getState())

export function useBrowserBookmark() {
  const bookmarkStore = useAtomValue(bookmarksAtom)
  return {
    bookmarkList: toSiteEntries(bookmarkStore, useAtomValue(dappsAtom), () => true),
    getBookmark: (url: string) => findBookmark(bookmarkStore, url),
  }
}

/** A site's bare origin and its origin with a "/" are one bookmark. */
function keysOf(url: string): string[] {
  const origin = safeParseURL(url)?.origin
  const roots = origin ? [origin, `${origin}/`] : []
  return roots.includes(url) ? roots : [url]
}

export function findBookmark({entities}: Sites, url: string): BrowserSiteRecord | undefined {
  return keysOf(url)
    .map(key => entities[key])
    .find(Boolean)
}

function addBookmark(page: BrowserSiteRecord) {
  if (isWebPage(page.url)) show(browserService.bookmark.addOne(page))
}

function removeBookmark(url: string) {
  // Both spellings go, so a root bookmarked without the slash can be removed from the page with
  // it.
  show(browserService.bookmark.removeMany(keysOf(url)))
}

export function toggleBookmark(page: Omit<BrowserSiteRecord, 'createdAt'>) {
  // Asks the service and not the atom, so two toggles in a row each see the result of the one
  // before.
  if (findBookmark(browserService.bookmark.getState(), page.url)) removeBookmark(page.url)
  else addBookmark({...page, createdAt: Date.now()})
}

function show(bookmarks: Sites) {
  getDefaultStore().set(bookmarksAtom, bookmarks)
}
