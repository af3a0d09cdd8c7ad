/*
 * Keeps what a web view last reported and offers the commands that lead it. Reports enter through
 * `onNavigationStateChange`, which writes the address and title to refs, readable at once from
 * callbacks, and the whole report to state, which redraws. Commands go out through `webviewRef`
 * and do nothing while no web view is attached.
 */
import {useRef, useState} from 'react'
import {isWebPage} from '@/core/browser/links/dappLinks'
import {safeParseURL} from '@/core/foundation/format/safeParse'
import {BLANK_PAGE} from '@/core/provider/bridge/pageOrigin'
import type {PageState, WebViewHandle} from '@/platform/webView'

export type WebviewState = PageState
export type WebviewActions = ReturnType<typeof useWebViewControl>['webviewActions']

const NOTHING_LOADED: WebviewState = {canGoBack: false, canGoForward: false, loading: false, title: '', url: ''}

/** Follows where a web view is, and leads it. */
export function useWebViewControl({initialTabId}: {initialTabId?: string} = {}) {
  const [webviewState, setWebviewState] = useState(NOTHING_LOADED)
  // Made once and kept for the life of the component; an empty tab id also gets a random one.
  const [id] = useState(() => initialTabId || `in${randomLetters()}`)
  const webviewRef = useRef<WebViewHandle>(null)
  const webviewIdRef = useRef(id)
  const urlRef = useRef(BLANK_PAGE)
  const titleRef = useRef('')
  const iconRef = useRef<string>(null)
  const webviewActions = {
    onNavigationStateChange: ({url = '', title = '', canGoBack, canGoForward, loading}: Partial<WebviewState>) => {
      urlRef.current = url
      titleRef.current = title
      setWebviewState({url, title, canGoBack: !!canGoBack, canGoForward: !!canGoForward, loading: !!loading})
    },
    handleGoBack: () => webviewRef.current?.goBack(),
    handleGoForward: () => webviewRef.current?.goForward(),
    handleReload: () => webviewRef.current?.reload(),
    /** The page itself goes there, so that it can be left by going back. */
    go: (url: string) => {
      const target = safeParseURL(url)
      // The parsed `href` is both checked and loaded, so the two cannot differ. Other targets are
      // dropped silently.
      if (target && isWebPage(target.href)) webviewRef.current?.goTo(target.href)
    },
  }
  return {
    webviewRef,
    webviewIdRef,
    urlRef,
    titleRef,
    iconRef,
    webviewState,
    latestUrl: webviewState.url,
    webviewActions,
  }
}

function randomLetters() {
  // Padding keeps the length at eight: 0.5 is "0.i" in base 36, which gives "i0000000".
  return Math.random().toString(36).slice(2, 10).padEnd(8, '0')
}
