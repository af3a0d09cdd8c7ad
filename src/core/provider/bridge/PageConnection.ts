import {dappService, notificationService, sessionService} from '@/core/container'
import {createDappBySession} from '@/core/dapps/createDappBySession'
import {PROVIDER_CHANNEL, SELF_CHECK_RPC_METHOD} from '@/core/dapps/pageProtocol'
import {EVENT_ACTIVE_WINDOW, eventBus} from '@/core/foundation/events/eventBus'
import {canoicalizeDappUrl, safeParseJSON} from '@/core/foundation/format/safeParse'
import {isRecord} from '@/core/foundation/isRecord'
import type {PageMessage, PageState} from '@/platform/webView'
import {BackgroundBridge} from './BackgroundBridge'
import {originOfLoadedPage} from './pageOrigin'
import type {WebviewRefs} from './pageRefs'

/** Connects whatever page a web view shows. */
export class PageConnection {
  #bridge?: BackgroundBridge
  /** Of the document that the bridge was made for. */
  #origin = ''
  /** The document was heard, and asks. */
  #isAsking = false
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
    this.#origin = origin
    this.#isAsking = false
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
    this.#followDocument(message)
    this.#bridge.onMessage(message)
  }

  /**
   * A document greets until it is heard, and only then asks. So who greets after that is its successor: Android does
   * not tell of one that comes while the first is still loading.
   */
  #followDocument({name, data}: Record<string, unknown>) {
    if (name !== PROVIDER_CHANNEL || !isRecord(data)) return
    const isGreeting = data.method === SELF_CHECK_RPC_METHOD
    const {urlRef, titleRef} = this.#refs
    if (isGreeting && this.#isAsking) this.onLoadStart({url: urlRef.current, title: titleRef.current})
    this.#isAsking = !isGreeting
  }

  /** The page is gone: nothing reaches it any more, neither answers nor events, so nobody is asked for it either. */
  close() {
    if (!this.#bridge) return
    this.#bridge.onDisconnect()
    sessionService.deleteSession(this.#bridge)
    this.#bridge = undefined
    this.#takeQuestionsBack()
  }

  #takeQuestionsBack() {
    const window = notificationService.notifyWindowId
    const page = {origin: this.#origin, tabId: this.#refs.webviewIdRef.current}
    if (notificationService.rejectOfPage(page)) eventBus.emit(EVENT_ACTIVE_WINDOW, window)
  }
}
