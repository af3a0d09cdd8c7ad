import {FrameChannel} from './FrameChannel'
import {FrameHistory} from './FrameHistory'
import {type FramePage, type FrameReport, writeFrameScript} from './framePage'
import {insertScript} from './insertScript'
import type {WebViewHandle, WebViewProps} from './WebViewProps'

interface FramedPageOptions {
  frame: HTMLIFrameElement
  /** As they are at the moment. */
  getProps(): WebViewProps
  /** Whether the page at the present address cannot be shown with the app's script. */
  onUnreachable(isUnreachable: boolean): void
}

/** The frame's load event can overtake the page's first report. A report that comes later still is heard too. */
const SILENCE_MS = 2000

/** Makes a frame behave like a phone's web view. */
export class FramedPage implements WebViewHandle {
  readonly #options: FramedPageOptions
  readonly #channel: FrameChannel
  readonly #history = new FrameHistory()
  /** A load is under way, and its document has not spoken yet. */
  #isAwaited = false
  #loadCount = 0
  #silence?: ReturnType<typeof setTimeout>

  constructor(options: FramedPageOptions) {
    this.#options = options
    this.#channel = new FrameChannel({frame: options.frame, onReport: this.#hear})
    options.frame.addEventListener('load', this.#endSilentLoad)
  }

  close() {
    this.#loadCount += 1
    clearTimeout(this.#silence)
    this.#channel.close()
    this.#options.frame.removeEventListener('load', this.#endSilentLoad)
  }

  showHtml(html: string) {
    this.#options.frame.srcdoc = `<script>${this.#script.replaceAll('</script', '<\\/script')}</script>${html}`
  }

  goTo(url: string) {
    this.#history.push(url)
    void this.#load()
  }

  goBack() {
    if (this.#history.move(-1)) void this.#load()
  }

  goForward() {
    if (this.#history.move(1)) void this.#load()
  }

  reload() {
    if (this.#channel.isOpen && !this.#isAwaited) this.injectJavaScript('location.reload()')
    else void this.#load()
  }

  /** A script that stopped the page would arrive late, and stop the load that follows. */
  stopLoading() {
    this.#loadCount += 1
  }

  injectJavaScript(script: string) {
    this.#channel.send({script})
  }

  postMessage(message: unknown, targetOrigin: string) {
    this.#channel.deliver(message, targetOrigin)
  }

  tellDialogs(hidesDialogs = false) {
    this.#channel.send({hidesDialogs})
  }

  get #script(): string {
    return `${writeFrameScript(location.origin)}\n${this.#options.getProps().injectedJavaScriptBeforeContentLoaded ?? ''}`
  }

  /** A page that is only to be read shows without the script too. */
  get #needsScript(): boolean {
    return Boolean(this.#options.getProps().injectedJavaScriptBeforeContentLoaded)
  }

  async #load() {
    const {url} = this.#history
    const count = ++this.#loadCount
    clearTimeout(this.#silence)
    const canShow = !this.#needsScript || (await insertScript(url, this.#script))
    if (count !== this.#loadCount) return
    if (!canShow) return this.#showNothing()
    this.#isAwaited = true
    this.#options.frame.contentWindow?.location.replace(url)
  }

  readonly #endSilentLoad = () => {
    if (!this.#isAwaited) return
    clearTimeout(this.#silence)
    if (this.#needsScript) this.#silence = setTimeout(() => this.#tellUnreachable(), SILENCE_MS)
    else this.#tell('end', {url: this.#history.url, title: '', loading: false})
  }

  #showNothing() {
    this.#isAwaited = false
    this.#channel.hangUp()
    this.#options.frame.contentWindow?.location.replace('about:blank')
    this.#tellUnreachable()
  }

  #tellUnreachable() {
    this.#options.onUnreachable(true)
    const page = {url: this.#history.url, title: '', loading: false}
    this.#tell('start', page)
    this.#tell('end', page)
  }

  readonly #hear = (report: FrameReport, origin: string) => {
    if ('page' in report) return this.#hearPage(report.type, report.page)
    const {onMessage, onOpenWindow} = this.#options.getProps()
    if (report.type === 'message') onMessage?.({data: report.data, url: origin})
    else if (report.type === 'window' && onOpenWindow) onOpenWindow(report.data)
    else this.#follow(report.data, report.type === 'replace' ? 'replace' : 'push')
  }

  #hearPage(type: 'start' | 'change' | 'end' | 'leave', page: FramePage) {
    if (type === 'leave') {
      this.#isAwaited = true
      return
    }
    // What a page says while it is being left does not move the history.
    if (type === 'end' && page.url !== this.#history.url) return
    const {injectedJavaScript, disableJsPromptLike} = this.#options.getProps()
    if (type !== 'end') this.#isAwaited = false
    clearTimeout(this.#silence)
    this.#history.replace(page.url)
    if (type === 'start') {
      this.#options.onUnreachable(false)
      this.tellDialogs(disableJsPromptLike)
    }
    if (type === 'end' && injectedJavaScript) this.injectJavaScript(injectedJavaScript)
    // Phones report a page that changed its own address as a load that has ended.
    this.#tell(type === 'change' && !page.loading ? 'end' : type, page)
  }

  #follow(url: string, how: 'push' | 'replace') {
    const mayLoad = this.#options.getProps().onShouldStartLoadWithRequest?.({url}) ?? true
    // The app's own window makes the load, so a "javascript:" address must never get there.
    if (!mayLoad || !/^https?:/.test(url)) return
    this.#history[how](url)
    void this.#load()
  }

  #tell(type: 'start' | 'change' | 'end', page: FramePage) {
    const {onLoadStart, onLoadEnd, onNavigationStateChange} = this.#options.getProps()
    const state = {...page, ...this.#history.reach}
    if (type === 'start') onLoadStart?.(state)
    if (type === 'end') onLoadEnd?.(state)
    onNavigationStateChange?.(state)
  }
}
