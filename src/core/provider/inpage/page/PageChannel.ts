import {PROVIDER_CHANNEL, SELF_CHECK_RPC_METHOD} from '@/core/dapps/pageProtocol'
import {postToApp} from './appChannel'
import {ProviderRpcError} from './ProviderRpcError'

const FIRST_WAIT = 50
const LONGEST_WAIT = 1000

interface Waiting {
  resolve(result: unknown): void
  reject(error: ProviderRpcError): void
}

/** What the app posts: answers have an id, events a method. */
interface AppMessage {
  id?: string
  result?: unknown
  error?: {code: number; message: string; data?: unknown}
  method?: string
  params?: unknown
}

/** Carries requests to the app, and answers and events back. */
export class PageChannel {
  /** The app may answer a page that has gone. Its successor in the same window must not take that for its own. */
  readonly #page = Math.random().toString(36).slice(2)
  readonly #waiting = new Map<string, Waiting>()
  readonly #onEvent: (method: string, params: unknown) => void
  #count = 0
  #ready: Promise<void>

  constructor(onEvent: (method: string, params: unknown) => void) {
    this.#onEvent = onEvent
    this.#ready = this.#greet()
    window.addEventListener('pageshow', ({persisted}) => {
      if (persisted) this.#restart()
    })
  }

  readonly #hear = ({source, data}: MessageEvent) => {
    // The app speaks through the page's own window. Whoever speaks from another one is not the app.
    if (source !== window || data?.name !== PROVIDER_CHANNEL || !data.data) return
    const message: AppMessage = data.data
    if (message.id !== undefined) this.#settle(message.id, message)
    else if (message.method) this.#onEvent(message.method, message.params)
  }

  async request(method: string, params?: unknown): Promise<unknown> {
    await this.#ready
    return this.#send(method, params)
  }

  #send(method: string, params: unknown = []): Promise<unknown> {
    // A page that writes its document anew loses its listeners. One that is there already is not added twice.
    window.addEventListener('message', this.#hear)
    return new Promise((resolve, reject) => {
      const id = `${this.#page}-${++this.#count}`
      postToApp({name: PROVIDER_CHANNEL, data: {id, jsonrpc: '2.0', method, params}})
      this.#waiting.set(id, {resolve, reject})
    })
  }

  #settle(id: string, {error, result}: AppMessage) {
    const waiting = this.#waiting.get(id)
    this.#waiting.delete(id)
    if (error) waiting?.reject(new ProviderRpcError(error))
    else waiting?.resolve(result)
  }

  /** The app drops what arrives before it knows of the new page, so it is asked until it answers. */
  async #greet() {
    let isHeard = false
    for (let wait = FIRST_WAIT; !isHeard; wait = Math.min(wait * 2, LONGEST_WAIT)) {
      const hear = () => {
        isHeard = true
      }
      const answer = this.#send(SELF_CHECK_RPC_METHOD).then(hear, () => undefined)
      await Promise.race([answer, new Promise(resolve => setTimeout(resolve, wait))])
    }
  }

  /** The page comes back as it was left, but the app has forgotten what it asked. */
  #restart() {
    for (const {reject} of this.#waiting.values()) {
      reject(new ProviderRpcError({code: 4900, message: 'The page was left before the wallet answered.'}))
    }
    this.#waiting.clear()
    this.#ready = this.#greet()
  }
}
