import {useState} from 'react'
import {isOrHasWithAllowedProtocol} from '@/core/browser/links/dappLinks'
import {checkShouldStartLoadingWithRequestForDappWebView} from '@/core/browser/links/loadGuards'
import {metamaskModeService} from '@/core/container'
import {useSetupWebview} from '@/core/provider/bridge/useSetupWebview'
import {PATCH_ANCHOR_TARGET, writeFullScript} from '@/core/provider/inpage/pageScripts'
import {osName} from '@/platform/os'
import type {WebViewProps} from '@/platform/webView'
import {useWebViewControl} from './useWebViewControl'

interface WalletPageOptions {
  tabId?: string
  /** A page that nobody looks at shows no dialog and opens no other app: both would pass for the wallet's doing. */
  isInSight: boolean
}

/** A web view whose pages have the wallet at hand: where it is, and the properties that every such view needs. */
export function useWalletPage({tabId, isInSight}: WalletPageOptions) {
  const control = useWebViewControl({initialTabId: tabId})
  const {webviewRef, webviewIdRef, urlRef, titleRef, iconRef, webviewActions} = control
  const bridge = useSetupWebview({webviewRef, webviewIdRef, siteInfoRefs: {urlRef, titleRef, iconRef}})
  const [webviewKey, setWebviewKey] = useState(0)

  /** Another web view takes the place of this one. The page is gone at once, though nothing may load for a while. */
  function restart() {
    bridge.close()
    setWebviewKey(key => key + 1)
  }

  const [script] = useState(() => writeFullScript(metamaskModeService.getHosts()))

  const walletProps = {
    ref: webviewRef,
    allowsFullscreenVideo: false,
    // The guard below decides alone.
    originWhitelist: ['*'],
    onShouldStartLoadWithRequest: (request: {url: string}) =>
      isInSight ? checkShouldStartLoadingWithRequestForDappWebView(request) : isOrHasWithAllowedProtocol(request.url),
    disableJsPromptLike: !isInSight,
    javaScriptEnabled: true,
    injectedJavaScriptBeforeContentLoaded: script,
    injectedJavaScriptBeforeContentLoadedForMainFrameOnly: true,
    injectedJavaScript: osName() === 'android' ? PATCH_ANCHOR_TARGET : undefined,
    onNavigationStateChange: webviewActions.onNavigationStateChange,
    onLoadStart: bridge.onLoadStart,
    onMessage: bridge.onMessage,
    // A phone that needs memory ends pages, also while their app is only put away.
    onProcessGone: restart,
  } satisfies WebViewProps
  return {...control, walletProps, webviewKey, restart}
}
