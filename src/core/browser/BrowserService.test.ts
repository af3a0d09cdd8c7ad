/*
 * Builds the browser service on app storage and checks what a restart makes of stored tabs,
 * bookmarks and history. The constructor does the cleaning and the taking over of older data, so a
 * test first fills the storage, by hand or through one service, and then builds another service on
 * the same storage to read the result. The storage is emptied before each test, so nothing carries
 * over.
 */
import {beforeEach, describe, expect, it} from 'vitest'
import {makeAppStorage} from '@/core/foundation/storage/makeAppStorage'
import {BrowserService, type BrowserTabRecord, emptyTab} from './BrowserService'

const {storage, mmkv} = makeAppStorage({id: 'browser of a test'})
const start = () => new BrowserService({storageAdapter: storage})
const DAY = 24 * 60 * 60 * 1000

const tab = (id: string, url: string, rest: Partial<BrowserTabRecord> = {}) => ({
  id,
  url,
  initialUrl: '',
  openTime: 1,
  ...rest,
})
const site = (url: string, createdAt = Date.now()) => ({url, name: '', createdAt})
const sites = (...list: {url: string}[]) => ({
  ids: list.map(({url}) => url),
  entities: Object.fromEntries(list.map(item => [item.url, item])),
})

beforeEach(() => mmkv.clearAll())

describe('tabs', () => {
  it('come back after a restart, and only the active one loads its page', () => {
    // Tab b has no url, so its initialUrl counts as its page; tab c is dropped because about:blank
    // is not an http or https address.
    start().updateBrowserTabs({
      activeTabId: 'a',
      tabs: [
        emptyTab,
        tab('a', 'https://a.com/page'),
        tab('b', '', {initialUrl: 'https://b.com'}),
        tab('c', 'about:blank'),
      ],
    })
    expect(start().getBrowserTabs()).toEqual({
      activeTabId: 'a',
      tabs: [
        emptyTab,
        tab('a', 'https://a.com/page', {initialUrl: 'https://a.com/page', isTerminate: false}),
        tab('b', '', {initialUrl: 'https://b.com', isTerminate: true}),
      ],
    })
  })

  it('make way for the start page when the active one cannot be loaded again, or nothing can be read', () => {
    start().updateBrowserTabs({activeTabId: 'c', tabs: [emptyTab, tab('c', 'app://c')]})
    expect(start().getBrowserTabs()).toEqual({activeTabId: emptyTab.id, tabs: [emptyTab]})
    // Neither value has the shape that the service stores, so the template's values are expected
    // in their place.
    storage.setItem('browser', {browserTabs: 'damaged', browserHistory: 7})
    expect(start().getBrowserTabs()).toEqual({activeTabId: emptyTab.id, tabs: [emptyTab]})
    expect(start().history.selectors.selectAll()).toEqual([])
  })
})

describe('sites', () => {
  it('are taken over from older versions once', () => {
    const dapps = {
      'https://a.com': {origin: 'https://a.com', isFavorite: true, info: {name: 'A'}},
      'https://b.com': {origin: 'https://b.com', name: 'B'},
    }
    const createdAt = Date.now() - DAY
    storage.setItem('dapps', {dapps})
    // x.com has a visit but no dapp record to take its origin and name from, so the visit is left
    // out.
    storage.setItem('browserHistory', {
      browserHistory: {'https://b.com': {origin: 'https://b.com', createdAt}, 'https://x.com': {createdAt}},
    })
    const service = start()
    // A missing favoriteAt becomes 0, and the bookmark cleaning adds the slash to the key; history
    // keys stay as they were.
    expect(service.bookmark.selectors.selectAll()).toEqual([{url: 'https://a.com/', name: 'A', createdAt: 0}])
    expect(service.history.selectors.selectAll()).toEqual([{url: 'https://b.com', name: 'B', createdAt}])

    // The older store still holds a.com as a favourite, so a second takeover would bring the
    // bookmark back.
    service.bookmark.removeOne('https://a.com/')
    expect(start().bookmark.selectors.selectTotal()).toBe(0)
  })

  it('have one bookmark for a bare origin and its "/" form', () => {
    // Both forms lead to the key with the slash, whose own record, createdAt 2, wins over that of
    // the bare origin.
    const browserBookmarks = sites(site('https://a.com', 1), site('https://a.com/', 2), site('https://a.com/page', 3))
    storage.setItem('browser', {browserBookmarks, config: {isMigrated: true}})
    expect(start().bookmark.selectors.selectAll()).toEqual([site('https://a.com/', 2), site('https://a.com/page', 3)])
  })

  it('leave the history after thirty days', () => {
    const recent = site('https://a.com', Date.now() - 29 * DAY)
    const browserHistory = sites(recent, site('https://b.com', Date.now() - 31 * DAY))
    storage.setItem('browser', {browserHistory, config: {isMigrated: true}})
    expect(start().history.selectors.selectAll()).toEqual([recent])
  })

  it('are listed with the newest first, and every change is kept', () => {
    const {history} = start()
    // Times 1 to 3 are far older than thirty days, so a.com needs a present time below to survive
    // the restart.
    history.addMany([site('https://a.com', 1), site('https://b.com', 3), site('https://c.com', 2)])
    expect(history.selectors.selectIds()).toEqual(['https://b.com', 'https://c.com', 'https://a.com'])
    history.updateOne({id: 'https://a.com', changes: {createdAt: Date.now(), name: 'A'}})
    // addOne leaves an existing record alone, so the name stays A.
    history.addOne({...site('https://a.com'), name: 'again'})
    history.upsertOne(site('https://d.com', Date.now() - DAY))
    history.removeMany(['https://b.com', 'https://c.com'])
    expect(start().history.selectors.selectAll()).toMatchObject([{name: 'A'}, {url: 'https://d.com'}])
  })
})
