import {useEffect, useEffectEvent, useRef, useState} from 'react'
import type {View} from 'react-native'
import type {BrowserTabRecord} from '@/core/browser/BrowserService'
import {allowLinkOpen, isStorablePage, isValidAppStoreUrl, isWebPage} from '@/core/browser/links/dappLinks'
import {checkShouldStartLoadingWithRequestForDappWebView} from '@/core/browser/links/loadGuards'
import {setBrowserHistory} from '@/core/browser/sites/browserHistory'
import {keepTabShot, openTab, updateTab} from '@/core/browser/tabs/tabStore'
import {userAgentOfTab} from '@/core/browser/userAgent'
import {nameAndIconToKeep} from '@/core/dapps/createDappBySession'
import {isNonPublicProductionEnv} from '@/core/foundation/config/buildFlags'
import {navigate} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import {sleep} from '@/core/foundation/sleep'
import {osName} from '@/platform/os'
import {takeViewShot} from '@/platform/viewShot'
import type {PageState, WebViewProps} from '@/platform/webView'
import {useVisitAction} from '@/ui/hooks/useVisitAction'
import {useWalletPage} from '../webview/useWalletPage'
import {writeDesktopViewport} from './desktopViewport'

export type ContentMode = 'mobile' | 'desktop'

interface TabPlace {
  isActive: boolean
  /** The tab is active, and no other screen covers the browser. */
  isInSight: boolean
  screenWidth: number
}

const INACTIVE_LIFE_MS = 15 * 60 * 1000
/** For the keyboard to leave the start page before its picture is taken. */
const KEYBOARD_MS = 200

/** The web view of a tab: what it shows, how it is led, and what it writes into the tab's record and the history. */
export function useTabPage({id, initialUrl}: BrowserTabRecord, {isActive, isInSight, screenWidth}: TabPlace) {
  const {webviewRef, webviewState, webviewActions, walletProps, webviewKey, restart} = useWalletPage({
    tabId: id,
    isInSight,
  })
  const [contentMode, setContentMode] = useState<ContentMode>('mobile')
  /** Null while nothing loads. */
  const [progress, setProgress] = useState<number | null>(null)
  const shotArea = useRef<View>(null)
  const hasPage = isWebPage(initialUrl)
  const {url} = webviewState
  const lastUrl = isStorablePage(url) ? url : initialUrl
  const isDesktop = contentMode === 'desktop'

  const terminate = () => updateTab(id, {initialUrl: lastUrl, url: lastUrl, isTerminate: true})
  useTimeout(terminate, hasPage && !isActive ? INACTIVE_LIFE_MS : null)

  // Two cards stand in a row. Without a picture they show the site's name.
  const takeShot = () => pictureTab(id, shotArea.current, screenWidth / 2).catch(() => {})

  const newTab = useVisitAction(async (visit, target: string) => {
    await sleep(KEYBOARD_MS)
    await takeShot()
    if (!visit.aborted) openTab(target)
  })

  const viewTabs = useVisitAction(async visit => {
    await takeShot()
    if (!visit.aborted) navigate(RootNames.StackBrowser, {screen: RootNames.BrowserManageScreen})
  })

  function open(target: string) {
    if (!isWebPage(target)) return
    if (!hasPage) return void newTab.run(target)
    webviewRef.current?.stopLoading()
    webviewActions.go(target)
    setProgress(0.1)
  }

  /** The same page in another web view. */
  function renew() {
    updateTab(id, {initialUrl: lastUrl})
    restart()
  }

  function reload() {
    // A web view whose first load failed has no page that could be told to load.
    if (!isWebPage(url)) return renew()
    // Going to an address with a "#" would only scroll the page.
    if (url.includes('#')) webviewActions.handleReload()
    else open(url)
  }

  const webviewProps: WebViewProps = {
    ...walletProps,
    source: {uri: initialUrl},
    userAgent: userAgentOfTab(contentMode),
    contentMode,
    ...(isDesktop && {scalesPageToFit: true}),
    cacheEnabled: true,
    nestedScrollEnabled: false,
    allowsInlineMediaPlayback: true,
    webviewDebuggingEnabled: isNonPublicProductionEnv,
    onLoadStart(page) {
      walletProps.onLoadStart(page)
      setProgress(0)
      if (page.isFromHistory) noteVisit(id, page)
    },
    onLoadProgress: value => setProgress(value < 1 ? value : null),
    onLoadEnd(page) {
      setProgress(null)
      if (isDesktop && osName() === 'android') webviewRef.current?.injectJavaScript(writeDesktopViewport(screenWidth))
      if (page.loading) return
      noteVisit(id, page)
      if (isInSight) void takeShot()
    },
    onOpenWindow(target) {
      // A page out of sight could otherwise put itself in front, even of a locked wallet, and ask from there.
      if (isInSight && target !== url) openWindow(target)
    },
    onProcessGone: isActive ? renew : terminate,
  }

  return {
    hasPage,
    webviewState,
    webviewActions,
    webviewProps,
    /** Another key makes another web view, which begins at the tab's initial address. */
    webviewKey,
    progress,
    contentMode,
    shotArea,
    viewTabs: viewTabs.run,
    open,
    reload,
    changeContentMode(mode: ContentMode) {
      setContentMode(mode)
      renew()
    },
  }
}

async function pictureTab(id: string, area: View | null, width: number) {
  const shot = area && (await takeViewShot(area, width))
  if (shot) keepTabShot(id, shot)
}

function noteVisit(tabId: string, {url, title}: PageState) {
  const {name} = nameAndIconToKeep({name: title})
  updateTab(tabId, {url, name})
  setBrowserHistory({url, name, createdAt: Date.now()})
}

/** A link to another app needs no tab, but the same answer as one that is followed in the page. Nor does a blank page. */
function openWindow(target: string) {
  if (isWebPage(target)) openTab(target)
  else if (isValidAppStoreUrl(target)) void allowLinkOpen(target)
  else checkShouldStartLoadingWithRequestForDappWebView({url: target})
}

/** No timer runs while `ms` is null. */
function useTimeout(onTime: () => void, ms: number | null) {
  const fire = useEffectEvent(onTime)
  useEffect(() => {
    if (ms === null) return
    const timer = setTimeout(fire, ms)
    return () => clearTimeout(timer)
  }, [ms])
}
