import type {Ref} from 'react'
import type {WebViewProps as SystemProps} from 'react-native-webview'

export interface PageState {
  url: string
  title: string
  loading: boolean
  canGoBack: boolean
  canGoForward: boolean
}

export interface PageStart extends PageState {
  /** The person went back or forward to it. Only iOS tells. */
  isFromHistory?: boolean
}

export interface PageMessage {
  data: string
  /** Of the document that sent it, which may be a frame inside the page. On some systems only its origin. */
  url: string
}

export interface WebViewHandle {
  /** Goes on to a web page, which can be left by going back. */
  goTo(url: string): void
  goBack(): void
  goForward(): void
  reload(): void
  stopLoading(): void
  /** Runs a script in the page's main frame. */
  injectJavaScript(script: string): void
  /** Posts a message to the page's own window, if that shows a page of the target origin. */
  postMessage(message: unknown, targetOrigin: string): void
}

interface WebViewHandlers {
  ref?: Ref<WebViewHandle>
  /** The page's alerts, confirmations and prompts are dismissed unseen. */
  disableJsPromptLike?: boolean
  onShouldStartLoadWithRequest?(request: {url: string}): boolean
  /** Another document has come on screen. Pages that change their own address stay the same page. */
  onLoadStart?(page: PageStart): void
  /** From 0 to 1. */
  onLoadProgress?(progress: number): void
  onLoadEnd?(page: PageState): void
  /** Like the others, it names the document on screen, never an address that was only asked for. */
  onNavigationStateChange?(page: PageState): void
  onMessage?(message: PageMessage): void
  /** Without it, the page of a new window opens in this view. */
  onOpenWindow?(url: string): void
  /** The system has ended the process of the page. The web view is of no use any more. */
  onProcessGone?(): void
}

/** The settings are the phone's. A browser's frame knows the source, the scripts and the handlers that are named here. */
export type WebViewProps = Omit<SystemProps, keyof WebViewHandlers | 'children'> & WebViewHandlers
