import type {Ref} from 'react'
import type {WebViewProps as SystemProps} from 'react-native-webview'

export interface PageState {
  url: string
  title: string
  loading: boolean
  canGoBack: boolean
  canGoForward: boolean
}

export interface PageMessage {
  data: string
  /** Of the document that sent it, which may be a frame inside the page. On some systems only its origin. */
  url: string
}

export interface WebViewHandle {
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
  /** Another document begins. Pages that change their own address stay the same page. */
  onLoadStart?(page: PageState): void
  onLoadEnd?(page: PageState): void
  onNavigationStateChange?(page: PageState): void
  onMessage?(message: PageMessage): void
}

/** The settings are the phone's. A browser's frame knows the source, the scripts and the handlers that are named here. */
export type WebViewProps = Omit<SystemProps, keyof WebViewHandlers | 'children'> & WebViewHandlers
