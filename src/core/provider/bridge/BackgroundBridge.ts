import {PROVIDER_CHANNEL} from '@/core/dapps/pageProtocol'
import {isRecord} from '@/core/foundation/isRecord'
import type {Middleware} from '../flow/PromiseFlow'
import {getRpcMethodMiddleware} from './getRpcMethodMiddleware'
import {JsonRpcEngine, type PageRequest} from './JsonRpcEngine'
import {Port} from './Port'
import {originOfRequest} from './pageOrigin'
import type {PageRefs, WebviewRefs} from './pageRefs'

/** Joins one loaded page to the provider. The next page gets a bridge of its own. */
export class BackgroundBridge {
  readonly port: Port
  readonly #refs: WebviewRefs
  readonly #engine: JsonRpcEngine

  constructor(refs: WebviewRefs) {
    this.#refs = refs
    this.port = new Port(refs.webviewRef.current)
    this.#engine = new JsonRpcEngine([
      createOriginMiddleware(refs),
      getRpcMethodMiddleware(refs, () => this.port.isClosed),
    ])
  }

  get url() {
    return this.#refs.urlRef.current
  }

  async onMessage({name, data}: Record<string, unknown>) {
    if (name !== PROVIDER_CHANNEL || !isRequest(data)) return
    const request = {...data, origin: ''}
    const response = await this.#engine.handle(request)
    this.port.postMessage({name: PROVIDER_CHANNEL, data: response}, request.origin)
  }

  /** What is answered from now on is meant for a page that is gone. */
  onDisconnect() {
    this.port.close()
  }
}

/** The request belongs to the page that shows when it arrives, whatever the page says and wherever it goes meanwhile. */
function createOriginMiddleware({urlRef}: Pick<PageRefs, 'urlRef'>): Middleware<PageRequest> {
  return (request, next) => {
    request.origin = originOfRequest(urlRef.current)
    request.params ??= []
    return next()
  }
}

function isRequest(data: unknown): data is Omit<PageRequest, 'origin'> {
  return isRecord(data) && typeof data.method === 'string' && ['string', 'number'].includes(typeof data.id)
}
