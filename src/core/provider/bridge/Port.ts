import type {WebViewHandle} from '@/platform/webView'

/** What the bridge needs of a web view. */
export type PageWindow = Pick<WebViewHandle, 'postMessage'>

/** The way from the app into one page. */
export class Port {
  #webview: PageWindow | null

  constructor(webview: PageWindow | null) {
    this.#webview = webview
  }

  /** Reaches the page only if it is of the target origin: what is meant for one site is no other one's business. */
  postMessage(message: unknown, targetOrigin: string) {
    this.#webview?.postMessage(message, targetOrigin)
  }

  get isClosed(): boolean {
    return this.#webview === null
  }

  /** The page is gone. Whatever shows next in the web view has a port of its own. */
  close() {
    this.#webview = null
  }
}
