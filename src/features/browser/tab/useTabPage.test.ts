// @vitest-environment happy-dom
import {act, cleanup, renderHook} from '@testing-library/react'
import {afterEach, beforeEach, expect, it, vi} from 'vitest'
import {emptyTab} from '@/core/browser/BrowserService'
import {closeAllTabs, getBrowserTabs, openTab, useBrowser} from '@/core/browser/tabs/tabStore'
import {notificationService} from '@/core/container'
import {connectNavigator} from '@/core/foundation/navigation/navigationPort'
import {pretendAlertAnswer} from '@/platform/alerts'
import {openedUrls} from '@/platform/links'
import {useTabPage} from './useTabPage'

// The core package supplies the navigation hooks without the native one's dependence on React
// Native.
vi.mock('@react-navigation/native', () => import('@react-navigation/core'))
// The toast has no methods, so a test that reached a call to one would throw.
vi.mock('@/ui/toast/toast', () => ({toast: {}}))

const FIRST = 'https://shop.test/'
const LATER = 'https://shop.test/cart'
const MINUTE = 60_000

/**
 * Index 0 is the start tab, which exists before any other, so index 1 is the first tab that was
 * opened.
 */
const storedTab = () => getBrowserTabs().tabs[1]

/**
 * Reads the tab from the store on each render, so the hook sees its own changes as it would in the
 * app. Before any tab is opened it runs on emptyTab. isCovered stands for an active tab with
 * another screen over it.
 */
function useTab({isActive = true, isCovered = false}) {
  const [, tab = emptyTab] = useBrowser().tabs
  return useTabPage(tab, {isActive, isInSight: isActive && !isCovered, screenWidth: 390})
}

/** A tab that has gone on from its first page. */
function browse() {
  // The tab is opened at FIRST, and the events then report LATER, so tests can tell the tab's
  // first address from its present one.
  openTab(FIRST)
  const {result, rerender} = renderHook(useTab, {initialProps: {}})
  const page = {url: LATER, title: 'Cart', loading: false, canGoBack: true, canGoForward: false}
  act(() => {
    result.current.webviewProps.onLoadStart?.(page)
    result.current.webviewProps.onLoadEnd?.(page)
    result.current.webviewProps.onNavigationStateChange?.(page)
  })
  // A rerender replaces the props as a whole; those left out fall back to their defaults.
  return {result, rerender, setActive: (isActive: boolean) => rerender({isActive})}
}

beforeEach(() => void vi.useFakeTimers())
// The hook is unmounted before the tabs are closed, so it does not react to that. The tab store is
// shared by all tests and has to be emptied between them.
afterEach(() => {
  cleanup()
  closeAllTabs()
  vi.useRealTimers()
})

// Time away does not add up over several absences: 14 minutes, a return and 14 more leave the
// record as it was. One further minute makes 15 in a row and ends the tab, and its initialUrl
// moves from FIRST to LATER.
it('ends a tab that was left for fifteen minutes, which then begins at its last page', () => {
  const {setActive} = browse()
  const wait = (isActive: boolean, minutes: number) => {
    setActive(isActive)
    act(() => void vi.advanceTimersByTime(minutes * MINUTE))
  }
  wait(false, 14)
  wait(true, 20)
  wait(false, 14)
  expect(storedTab()).toMatchObject({url: LATER, name: 'Cart', initialUrl: FIRST})
  wait(false, 1)
  expect(storedTab()).toMatchObject({initialUrl: LATER, isTerminate: true})
})

// In front, the crash gives a new webviewKey and a source at LATER, and the tab lives on. Out of
// sight, the tab ends at once, without any timer being advanced.
it('goes on where it was in a new web view after a crash in front, and ends a tab that crashes out of sight', () => {
  const {result, setActive} = browse()
  const {webviewKey} = result.current
  act(() => result.current.webviewProps.onProcessGone?.())
  expect(result.current.webviewKey).not.toBe(webviewKey)
  expect(result.current.webviewProps.source).toEqual({uri: LATER})
  expect(storedTab()?.isTerminate).toBeFalsy()
  setActive(false)
  act(() => result.current.webviewProps.onProcessGone?.())
  expect(storedTab()).toMatchObject({initialUrl: LATER, isTerminate: true})
})

it('loads the present page anew as a desktop would, and nobody can pay the one that is gone', () => {
  const {result} = browse()
  const {webviewKey} = result.current
  // The origin and the tab's id tie the request to this page, as if the page itself had asked.
  const params = {origin: new URL(LATER).origin, $mobileCtx: {fromTabId: storedTab()?.id}}
  // The empty catch takes the request's rejection, which would otherwise count as unhandled and
  // fail the run.
  notificationService.requestApproval({approvalComponent: 'SignText', params}).catch(() => {})
  // The change of mode must clear the pending approval as well as replace the web view, because
  // the page that asked is gone.
  act(() => result.current.changeContentMode('desktop'))
  expect(notificationService.currentApproval).toBeNull()
  expect(result.current.webviewKey).not.toBe(webviewKey)
  expect(result.current.webviewProps).toMatchObject({source: {uri: LATER}, userAgent: expect.stringContaining('X11')})
})

// Its own address means the present one, LATER, and not the one it was opened with. Of the three
// windows only the last adds a tab.
it('opens a tab for a new window, but none for its own address or an app store', () => {
  const {result} = browse()
  act(() => {
    for (const url of [LATER, 'market://details?id=shop', 'https://club.test/'])
      result.current.webviewProps.onOpenWindow?.(url)
  })
  expect(getBrowserTabs().tabs.map(({url}) => url)).toEqual(['', LATER, 'https://club.test/'])
})

// The pretended answer is no. Two windows are requested but only one question is asked, as
// about:blank leads to no other app.
it('asks before a new window leads to another app, and stays in its tab', () => {
  const asked = vi.fn(async () => false)
  pretendAlertAnswer(asked)
  const {result} = browse()
  act(() => {
    for (const url of ['about:blank', 'mailto:a@shop.test']) result.current.webviewProps.onOpenWindow?.(url)
  })
  expect(asked).toHaveBeenCalledOnce()
  expect(getBrowserTabs().activeTabId).toBe(storedTab()?.id)
})

// The cases are a tab in the background and an active tab that is covered. Both may go on loading
// a web address, but get no new window, no link to another app and no JavaScript dialogs.
it.each([{isActive: false}, {isCovered: true}])('lets a page out of sight (%j) load, and nothing else', async place => {
  const {result, rerender} = browse()
  rerender(place)
  const {onOpenWindow, onShouldStartLoadWithRequest, disableJsPromptLike} = result.current.webviewProps
  act(() => onOpenWindow?.('https://club.test/'))
  expect([FIRST, 'wc:one@2'].map(url => onShouldStartLoadWithRequest?.({url}))).toEqual([true, false])
  // Lets pending promises settle first, so that a link opened with a delay would be noticed by the
  // check below.
  await vi.advanceTimersByTimeAsync(0)
  expect(openedUrls()).not.toContain('wc:one@2')
  expect(getBrowserTabs().tabs).toHaveLength(2)
  expect(disableJsPromptLike).toBe(true)
})

// Both calls happen before a new render, so the second still sees the hook as it was on the start
// page. The minute that follows gives a late second tab time to appear.
it('opens one tab for a double tap on the start page', async () => {
  const {result} = renderHook(useTab, {initialProps: {}})
  await act(async () => {
    result.current.open(FIRST)
    result.current.open(FIRST)
    await vi.advanceTimersByTimeAsync(MINUTE)
  })
  expect(getBrowserTabs().tabs.map(({url}) => url)).toEqual(['', FIRST])
})

// viewTabs is started and not awaited, and the unmount comes before it can finish. The navigator
// reports that it is ready, so a navigation after the unmount would reach the mock and fail the
// test.
it('leads nobody back who has left while the picture of the tab was taken', async () => {
  const navigate = vi.fn()
  const unused = () => {}
  const others = {push: unused, replace: unused, replaceToFirst: unused}
  connectNavigator({isReady: () => true, currentRouteName: () => 'Home', navigate, ...others})
  const {result, unmount} = renderHook(useTab, {initialProps: {}})
  result.current.open(FIRST)
  void result.current.viewTabs()
  unmount()
  await vi.advanceTimersByTimeAsync(MINUTE)
  // The navigator is shared by the whole module, so the pretended one is taken out again.
  connectNavigator(null)
  expect(navigate).not.toHaveBeenCalled()
})
