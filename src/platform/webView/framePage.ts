import type {PageState} from './WebViewProps'

export type FramePage = Pick<PageState, 'url' | 'title' | 'loading'>

/** What the page in a frame tells the app. */
export type FrameReport =
  | {type: 'start' | 'change' | 'end' | 'leave'; page: FramePage}
  /** A text for the app, or an address that the page wants to go to or to open in a new window. */
  | {type: 'message' | 'push' | 'replace' | 'window'; data: string}

/** Pages can write to the channel too, and say what they like: that they are another site, or a title that is no text. */
export function readReport(report: unknown, origin: string): FrameReport | undefined {
  const {type, data, page} = Object(report)
  if (['message', 'push', 'replace', 'window'].includes(type))
    return typeof data === 'string' ? {type, data} : undefined
  const {url, title, loading} = Object(page)
  if (!['start', 'change', 'end', 'leave'].includes(type) || typeof title !== 'string') return undefined
  if (typeof url !== 'string' || !URL.canParse(url) || new URL(url).origin !== origin) return undefined
  return {type, page: {url, title, loading: !!loading}}
}

/** With it, the page hands over its end of the channel. */
export const HELLO = 'ferno-web-view'

/**
 * What a web view gives its pages and a frame does not: the channel to the app, scripts that the app runs, news of where
 * the page is, and the app's say in where it goes. The page says hello to the app's origin alone, so a frame inside the
 * page is not heard.
 */
export function writeFrameScript(appOrigin: string): string {
  return `(() => {
  const {port1, port2} = new MessageChannel()
  const tell = (type, data) => port1.postMessage({type, data})
  const report = type => port1.postMessage({type, page: {
    url: location.protocol === 'about:' ? 'about:blank' : location.href,
    title: document.title,
    loading: document.readyState !== 'complete',
  }})
  let hidesDialogs = false
  port1.onmessage = ({data}) => {
    if ('script' in data) (0, eval)(data.script)
    else if ('hidesDialogs' in data) hidesDialogs = data.hidesDialogs
    else window.dispatchEvent(new MessageEvent('message', {data: data.message, source: window}))
  }
  for (const [name, dismissed] of [['alert'], ['confirm', false], ['prompt', null]]) {
    const show = window[name].bind(window)
    window[name] = (...texts) => (hidesDialogs ? dismissed : show(...texts))
  }
  window.open = url => (url && tell('window', new URL(url, location.href).href), null)
  window.addEventListener('click', event => {
    const link = event.target.closest?.('a[href][target=_blank]')
    if (!link || event.defaultPrevented) return
    event.preventDefault()
    tell('window', link.href)
  })
  window.navigation?.addEventListener('navigate', event => {
    const {navigationType, destination, cancelable, formData, downloadRequest} = event
    if (!['push', 'replace'].includes(navigationType) || destination.sameDocument) return
    if (!cancelable || formData || downloadRequest !== null) return
    event.preventDefault()
    tell(navigationType, destination.url)
  })
  window.ReactNativeWebView = {postMessage: data => tell('message', data)}
  window.parent.postMessage('${HELLO}', ${JSON.stringify(appOrigin)}, [port2])
  report('start')
  window.addEventListener('load', () => report('end'))
  window.addEventListener('pagehide', () => report('leave'))
  window.navigation?.addEventListener('currententrychange', () => report('change'))
})();`
}
