import {dappService, notificationService, sessionService} from '@/core/container'
import {EVENT_ACTIVE_WINDOW, eventBus} from '@/core/foundation/events/eventBus'
import {canoicalizeDappUrl, safeParseJSON} from '@/core/foundation/format/safeParse'
import {isRecord} from '@/core/foundation/isRecord'
import type {PageMessage, PageState} from '@/platform/webView'
import {createDappBySession} from '../dapps/createDappBySession'
import {BackgroundBridge} from './BackgroundBridge'
import {originOfLoadedPage} from './pageOrigin'
import type {WebviewRefs} from './pageRefs'

/** Connects whatever page a web view shows. */
export class PageConnection {
  #bridge?: BackgroundBridge
  /** Of the document that the bridge was made for. */
  #origin = ''
  readonly #refs: WebviewRefs

  constructor(refs: WebviewRefs) {
    this.#refs = refs
  }

  readonly onLoadStart = ({url, title}: Pick<PageState, 'url' | 'title'>) => {
    this.close()
    const {urlRef, titleRef} = this.#refs
    const origin = originOfLoadedPage(url)
    urlRef.current = origin
    titleRef.current = title
    if (origin !== this.#origin) this.#takeQuestionsBack()
    this.#origin = origin
    // Nobody could tell such a page from another one.
    if (!origin) return
    this.#bridge = new BackgroundBridge(this.#refs)
    const session = sessionService.getOrCreateSession(this.#bridge)
    session.setProp({origin, icon: '', name: title})
    if (!dappService.getDapp(origin)) dappService.addDapp(createDappBySession(session))
  }

  /**
   * The message may come from a page that is being left, or from a frame inside the page. Neither speaks for the page
   * that the web view shows now.
   */
  readonly onMessage = ({data, url}: PageMessage) => {
    const message = safeParseJSON(data)
    if (!this.#bridge || !isRecord(message)) return
    const origin = originOfLoadedPage(this.#bridge.url)
    const {httpOrigin} = canoicalizeDappUrl(this.#origin)
    if (!origin || [url, origin].some(each => canoicalizeDappUrl(each).httpOrigin !== httpOrigin)) return
    this.#bridge.onMessage(message)
  }

  #takeQuestionsBack() {
    const window = notificationService.notifyWindowId
    const page = {origin: this.#origin, tabId: this.#refs.webviewIdRef.current}
    if (notificationService.rejectOfPage(page)) eventBus.emit(EVENT_ACTIVE_WINDOW, window)
  }

  /** From now on nothing reaches the page, neither answers nor events. */
  close() {
    if (!this.#bridge) return
    this.#bridge.onDisconnect()
    sessionService.deleteSession(this.#bridge)
    this.#bridge = undefined
  }
}
