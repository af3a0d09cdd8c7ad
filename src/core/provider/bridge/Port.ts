import {JS_POST_MESSAGE_TO_PROVIDER} from '../inpage/pageScripts'

/** What the bridge needs of a web view. */
export interface ScriptRunner {
  injectJavaScript(script: string): void
}

/** The way from the app into one page. */
export class Port {
  #webview: ScriptRunner | null

  constructor(webview: ScriptRunner | null) {
    this.#webview = webview
  }

  /** Reaches the page only if it is of the target origin: what is meant for one site is no other one's business. */
  postMessage(message: unknown, targetOrigin: string) {
    this.#webview?.injectJavaScript(JS_POST_MESSAGE_TO_PROVIDER(message, targetOrigin))
  }

  /** The page is gone. Whatever shows next in the web view has a port of its own. */
  close() {
    this.#webview = null
  }
}
