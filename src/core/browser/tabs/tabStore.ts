import {atom, getDefaultStore, useAtomValue} from 'jotai'
import {useSyncExternalStore} from 'react'
import {browserService} from '@/core/container'
import {getLatestNavigationName, navigate} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import {randomUUID} from '@/platform/crypto'
import {type BrowserTabRecord, type BrowserTabs, emptyTab} from '../BrowserService'
import {isOrHasWithAllowedProtocol, isStorablePage, isWebPage} from '../links/dappLinks'

export type TabPatch = Partial<Omit<BrowserTabRecord, 'id'>>

/** What the service has stored. Every change goes there first. */
const tabsAtom = atom(browserService.getBrowserTabs())

export function useBrowser() {
  return {...useAtomValue(tabsAtom), openTab, switchToTab, updateTab, closeTab, closeAllTabs}
}

/** The picture of a tab, read when its card is drawn. */
export function useTabShot(id: string): string | undefined {
  return useSyncExternalStore(browserService.shots.onChange, () => browserService.shots.get(id))
}

/** A tab may have been closed while its picture was taken. */
export function keepTabShot(id: string, shot: string) {
  if (browserService.getBrowserTabs().tabs.some(tab => tab.id === id)) browserService.shots.set(id, shot)
}

/** Shows what is stored, and gives it. */
export function getBrowserTabs(): BrowserTabs {
  const stored = browserService.getBrowserTabs()
  getDefaultStore().set(tabsAtom, stored)
  return stored
}

function write(change: Partial<BrowserTabs>) {
  browserService.updateBrowserTabs(change)
  getBrowserTabs()
}

/** The tab in front always has its web view. */
function activate(id: string, tabs: BrowserTabRecord[]) {
  write({
    activeTabId: id,
    tabs: tabs.map(tab => (tab.id === id && tab.isTerminate ? {...tab, isTerminate: false} : tab)),
  })
}

export function showBrowser() {
  if (getLatestNavigationName() === RootNames.BrowserScreen) return
  // Without `pop` a second browser would open over the list of tabs, and load every page again.
  navigate(RootNames.StackBrowser, {screen: RootNames.BrowserScreen, pop: true})
}

/** Shows a web page in a new tab; false if its address is malformed or far too long. For anything else it shows the start page. */
export function openTab(url = ''): boolean | undefined {
  if (!isWebPage(url)) return void switchToTab(emptyTab.id)
  if (!isStorablePage(url) || !isOrHasWithAllowedProtocol(url)) return false
  const tab = {id: randomUUID(), url, initialUrl: url, openTime: Date.now()}
  write({tabs: [...browserService.getBrowserTabs().tabs, tab], activeTabId: tab.id})
  showBrowser()
  return true
}

export function switchToTab(id: string) {
  activate(id, browserService.getBrowserTabs().tabs)
  showBrowser()
}

/** An address that is no web page, or far too long, is left out: the tab could not load it again. */
export function updateTab(id: string, {url = '', ...fields}: TabPatch) {
  const patch = isStorablePage(url) ? {...fields, url} : fields
  write({tabs: browserService.getBrowserTabs().tabs.map(tab => (tab.id === id ? {...tab, ...patch} : tab))})
}

export function closeTab(id: string) {
  const {tabs, activeTabId} = browserService.getBrowserTabs()
  const index = tabs.findIndex(tab => tab.id === id)
  if (index < 0) return
  const nextId = id === activeTabId ? (tabs[index + 1] ?? tabs[index - 1] ?? emptyTab).id : activeTabId
  activate(
    nextId,
    tabs.filter(tab => tab.id !== id),
  )
}

export function closeAllTabs() {
  browserService.closeAllTabs()
  getBrowserTabs()
}
