import {isRecord} from '@/core/foundation/isRecord'
import {PROVIDER_CHANNEL} from '../inpage/pageProtocol'
import {createOriginMiddleware} from './createOriginMiddleware'
import {getRpcMethodMiddleware} from './getRpcMethodMiddleware'
import {JsonRpcEngine, type PageRequest} from './JsonRpcEngine'
import {Port} from './Port'
import type {WebviewRefs} from './pageRefs'

/** Joins one loaded page to the provider. The next page gets a bridge of its own. */
export class BackgroundBridge {
  readonly port: Port
  readonly #refs: WebviewRefs
  readonly #engine: JsonRpcEngine

  constructor(refs: WebviewRefs) {
    this.#refs = refs
    this.port = new Port(refs.webviewRef.current)
    this.#engine = new JsonRpcEngine([createOriginMiddleware(refs), getRpcMethodMiddleware(refs)])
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

function isRequest(data: unknown): data is Omit<PageRequest, 'origin'> {
  return isRecord(data) && typeof data.method === 'string' && ['string', 'number'].includes(typeof data.id)
}
