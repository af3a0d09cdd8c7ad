declare global {
  interface Window {
    /** The web view's way from the page to the app. */
    ReactNativeWebView?: {postMessage(text: string): void}
  }
}

export function postToApp(message: unknown) {
  window.ReactNativeWebView?.postMessage(JSON.stringify(message))
}
