import type {PageState} from './WebViewProps'

/** What the page in a frame tells the app. */
export type FrameReport = {type: 'start' | 'change' | 'end'; page: PageState} | {type: 'message'; data: string}

/** Pages can write to the channel too, and say what they like: that they are another site, or a title that is no text. */
export function readReport(report: unknown, origin: string): FrameReport | undefined {
  const {type, data, page} = Object(report)
  if (type === 'message') return typeof data === 'string' ? {type, data} : undefined
  const {url, title, loading, canGoBack, canGoForward} = Object(page)
  if (!['start', 'change', 'end'].includes(type) || typeof title !== 'string') return undefined
  if (typeof url !== 'string' || !URL.canParse(url) || new URL(url).origin !== origin) return undefined
  return {type, page: {url, title, loading: !!loading, canGoBack: !!canGoBack, canGoForward: !!canGoForward}}
}

/** With it, the page hands over its end of the channel. */
export const HELLO = 'ferno-web-view'

/**
 * What a web view gives its pages and a frame does not: the channel to the app, scripts that the app runs, and news of
 * where the page is. The page says hello to the app's origin alone, so a frame inside the page is not heard.
 */
export function writeFrameScript(appOrigin: string): string {
  return `(() => {
  const {port1, port2} = new MessageChannel()
  const report = type => port1.postMessage({type, page: {
    url: location.protocol === 'about:' ? 'about:blank' : location.href,
    title: document.title,
    loading: document.readyState !== 'complete',
    canGoBack: Boolean(window.navigation?.canGoBack),
    canGoForward: Boolean(window.navigation?.canGoForward),
  }})
  port1.onmessage = ({data: {script, message}}) => {
    if (script !== undefined) (0, eval)(script)
    else window.dispatchEvent(new MessageEvent('message', {data: message, source: window}))
  }
  window.ReactNativeWebView = {postMessage: data => port1.postMessage({type: 'message', data})}
  window.parent.postMessage('${HELLO}', ${JSON.stringify(appOrigin)}, [port2])
  report('start')
  window.addEventListener('load', () => report('end'))
  window.navigation?.addEventListener('currententrychange', () => report('change'))
})();`
}
