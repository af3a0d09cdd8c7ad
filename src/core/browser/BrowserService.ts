import type {DappRecord} from '@/core/dapps/DappRecord'
import {safeParseURL} from '@/core/foundation/format/safeParse'
import {APP_STORE_NAMES} from '@/core/foundation/storage/appStoreNames'
import {mendedEntry} from '@/core/foundation/storage/mendedEntry'
import type {StorageAdapter} from '@/core/foundation/storage/StorageAdapter'
import {StoreServiceBase} from '@/core/foundation/storage/StoreServiceBase'
import type {BrowserVisit} from './BrowserHistoryService'
import {isWebPage} from './links/dappLinks'
import {createEntityAdapter, type EntityState} from './tabs/createEntityAdapter'
import {createEntityTools, type EntityTools} from './tabs/createEntityTools'
import {TabShots} from './tabs/TabShots'

export interface BrowserSiteRecord {
  name: string
  /** Also the key. */
  url: string
  /** Of the visit or the bookmark, in milliseconds since the epoch. */
  createdAt: number
  icon?: string
}

export interface BrowserTabRecord {
  id: string
  /** What the tab shows now. */
  url: string
  /** What its web view loads when it is made. */
  initialUrl: string
  openTime: number
  name?: string
  /** The tab has no web view until somebody switches to it. */
  isTerminate?: boolean
}

export interface BrowserTabs {
  activeTabId: string
  tabs: BrowserTabRecord[]
}

export type Sites = EntityState<BrowserSiteRecord>

interface BrowserStore {
  browserTabs: BrowserTabs
  browserHistory: Sites
  browserBookmarks: Sites
  config: {isMigrated: boolean}
}

/** The start page. It is always the first tab. */
export const emptyTab: BrowserTabRecord = {id: 'EMPTY_TAB_ID', url: '', initialUrl: '', openTime: 0}

const NO_TABS: BrowserTabs = {activeTabId: emptyTab.id, tabs: [emptyTab]}
const NO_SITES: Sites = {ids: [], entities: {}}
const HISTORY_KEPT_MS = 30 * 24 * 60 * 60 * 1000

/** Tabs, visits and bookmarks of the in-app browser. */
export class BrowserService extends StoreServiceBase<BrowserStore> {
  readonly bookmark: EntityTools<BrowserSiteRecord>
  readonly history: EntityTools<BrowserSiteRecord>
  readonly shots = new TabShots()

  constructor({storageAdapter}: {storageAdapter: StorageAdapter}) {
    const template = {
      browserTabs: NO_TABS,
      browserHistory: NO_SITES,
      browserBookmarks: NO_SITES,
      config: {isMigrated: false},
    }
    super(APP_STORE_NAMES.browser, template, {storageAdapter})

    if (!this.store.config.isMigrated) {
      Object.assign(this.store, sitesOfOlderStores(storageAdapter))
      this.store.config = {...this.store.config, isMigrated: true}
    }
    this.store.browserTabs = restartedTabs(this.store.browserTabs)
    this.bookmark = this.#sites('browserBookmarks', cleanBookmarks)
    this.history = this.#sites('browserHistory', recentHistory)
  }

  #sites(field: 'browserBookmarks' | 'browserHistory', clean: (sites: Sites) => Sites) {
    const write = (sites: Sites) => {
      this.store[field] = sites
    }
    write(clean(this.store[field]))
    const adapter = createEntityAdapter<BrowserSiteRecord>({
      selectId: site => site.url,
      sortComparer: (a, b) => b.createdAt - a.createdAt,
      onStateChange: write,
    })
    return createEntityTools(adapter, this.store[field])
  }

  getBrowserTabs(): BrowserTabs {
    return this.store.browserTabs
  }

  updateBrowserTabs(change: Partial<BrowserTabs>) {
    const before = this.store.browserTabs
    const now = {...before, ...change}
    this.store.browserTabs = now
    if (now.tabs.length < before.tabs.length) this.shots.keepOnly(now.tabs.map(({id}) => id))
  }

  /** The picture of the start page goes too: it shows the visited sites. */
  closeAllTabs() {
    this.store.browserTabs = NO_TABS
    this.shots.keepOnly([])
  }

  /** Bookmarks stay. */
  clearBrowserData() {
    this.history.reset()
    this.closeAllTabs()
  }
}

/** Favourite dapps and visited sites as older versions kept them. */
function sitesOfOlderStores(storage: StorageAdapter): Pick<BrowserStore, 'browserBookmarks' | 'browserHistory'> | null {
  const {dapps} = mendedEntry<{dapps: Record<string, DappRecord>}>({dapps: {}}, storage.getItem(APP_STORE_NAMES.dapps))
  if (!Object.keys(dapps).length) return null
  const {browserHistory} = mendedEntry<{browserHistory: Record<string, BrowserVisit>}>(
    {browserHistory: {}},
    storage.getItem(APP_STORE_NAMES.browserHistory),
  )
  const site = ({origin, name, info}: DappRecord, createdAt: number | null | undefined) => ({
    url: origin,
    name: name || info?.name || '',
    createdAt: createdAt || 0,
  })
  const favourites = Object.values(dapps).filter(dapp => dapp.isFavorite)
  const visited = Object.entries(browserHistory).flatMap(([origin, visit]): [string, BrowserSiteRecord][] => {
    const dapp = dapps[origin]
    return dapp ? [[origin, site(dapp, visit.createdAt)]] : []
  })
  return {
    browserBookmarks: sitesOf(favourites.map(dapp => [dapp.origin, site(dapp, dapp.favoriteAt)])),
    browserHistory: sitesOf(visited),
  }
}

function sitesOf(entries: [string, BrowserSiteRecord][]): Sites {
  return {ids: entries.map(([key]) => key), entities: Object.fromEntries(entries)}
}

/**
 * Only the active tab loads its page at start; pages that cannot be loaded again are dropped. So are fields that are not
 * named here: older versions kept the tab's picture in its record.
 */
function restartedTabs({activeTabId, tabs}: BrowserTabs): BrowserTabs {
  const restarted = tabs
    .map(({id, url, initialUrl, openTime, name}) => ({
      ...{id, url, initialUrl: url || initialUrl, openTime, name},
      isTerminate: id !== activeTabId,
    }))
    .filter(tab => tab.id !== emptyTab.id && isWebPage(tab.initialUrl))
  const isOpen = restarted.some(tab => tab.id === activeTabId)
  return {activeTabId: isOpen ? activeTabId : emptyTab.id, tabs: [emptyTab, ...restarted]}
}

/** A site's bare origin and its origin with a "/" are one bookmark, kept under the second. */
function cleanBookmarks({ids, entities}: Sites): Sites {
  const keys = new Set(ids.map(key => (safeParseURL(key)?.origin === key ? `${key}/` : key)))
  const bookmarks = [...keys].flatMap((key): [string, BrowserSiteRecord][] => {
    const origin = safeParseURL(key)?.origin
    const record = entities[key] ?? (key === `${origin}/` && origin ? entities[origin] : undefined)
    return record && isWebPage(record.url) ? [[key, {...record, url: key}]] : []
  })
  return sitesOf(bookmarks)
}

function recentHistory({ids, entities}: Sites): Sites {
  const oldest = Date.now() - HISTORY_KEPT_MS
  const visits = ids.flatMap((key): [string, BrowserSiteRecord][] => {
    const record = entities[key]
    return record && isWebPage(record.url) && (record.createdAt || 0) > oldest ? [[key, record]] : []
  })
  return sitesOf(visits)
}
