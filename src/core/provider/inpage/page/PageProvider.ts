import {BroadcastEvent} from '@/core/dapps/pageProtocol'
import {PageChannel} from './PageChannel'
import {ProviderRpcError} from './ProviderRpcError'
import {siteIcon, siteTitle} from './siteInfo'

interface RequestArguments {
  method: string
  params?: unknown
}

interface Events {
  connect: {chainId: string}
  chainChanged: string
  accountsChanged: string[]
  lock: undefined
  unlock: undefined
}

type Listener = (value: unknown) => void

/** How pages asked before there was `request`. */
interface RpcPayload extends RequestArguments {
  id?: unknown
}

interface RpcResponse {
  id: unknown
  jsonrpc: '2.0'
  result?: unknown
  error?: unknown
}

type RpcCallback = (error: unknown, response: RpcResponse | RpcResponse[]) => void

/** These change what the site may see. */
const PERMISSION_METHODS = ['wallet_requestPermissions', 'wallet_revokePermissions']

/**
 * The wallet as a page sees it (EIP-1193), with the few older names that many sites still use. Pages pass its functions
 * on without their object, or wrap it in a proxy, which cannot reach private names: so the public ones are no methods.
 */
export class PageProvider {
  readonly isFerno = true
  /** Set for sites that talk only to wallets with this flag. */
  isMetaMask?: boolean
  chainId: string | null = null
  networkVersion: string | null = null
  selectedAddress: string | null = null
  #accounts: string[] | null = null
  readonly #listeners = new Map<string, Listener[]>()
  /** The page's own listener behind each that `once` has made. */
  readonly #originals = new WeakMap<Listener, Listener>()
  readonly #channel = new PageChannel((method, params) => this.#hear(method, params))
  #eventCount = 0
  #isLearning = false
  #introduction: 'due' | 'under way' | 'done' = 'due'

  constructor() {
    this.#learnState()
    this.#introduce()
    // A page that comes back from the history has heard nothing meanwhile.
    window.addEventListener('pageshow', ({persisted}) => {
      if (persisted) this.#learnState()
    })
  }

  readonly request = async (call: RequestArguments): Promise<unknown> => {
    if (typeof call?.method !== 'string' || !call.method) {
      throw new ProviderRpcError({code: -32600, message: 'A request needs the name of a method.'})
    }
    this.#introduce()
    if (this.chainId === null && !this.#isLearning) this.#learnState()
    const answer = await this.#channel.request(call.method, call.params)
    if (PERMISSION_METHODS.includes(call.method)) await this.#learnState()
    return answer
  }

  readonly enable = () => this.request({method: 'eth_requestAccounts'})

  /** In a batch each failure stands in its own response. */
  readonly sendAsync = (payload: RpcPayload | RpcPayload[], callback: RpcCallback): void => {
    if (Array.isArray(payload)) Promise.all(payload.map(this.#respond)).then(responses => callback(null, responses))
    else this.#respond(payload).then(response => callback(response.error ?? null, response))
  }

  /** Its three old forms: a method with its parameters, a payload with a callback, and a payload alone. */
  readonly send = (call: string | RpcPayload, second?: unknown): Promise<RpcResponse> | RpcResponse | undefined => {
    if (typeof call === 'string') {
      return this.request({method: call, params: second}).then(result => ({id: undefined, jsonrpc: '2.0', result}))
    }
    if (typeof second === 'function') return void this.sendAsync(call, (error, response) => second(error, response))
    return {id: call.id, jsonrpc: '2.0', result: this.#answerAtOnce(call.method)}
  }

  readonly #respond = ({id, method, params}: RpcPayload): Promise<RpcResponse> =>
    this.request({method, params}).then(
      result => ({id, jsonrpc: '2.0', result}),
      error => ({id, jsonrpc: '2.0', error}),
    )

  #answerAtOnce(method: string): unknown {
    if (method === 'eth_accounts') return [...(this.#accounts ?? [])]
    if (method === 'eth_coinbase') return this.selectedAddress
    if (method === 'net_version') return this.networkVersion
    throw new ProviderRpcError({code: 4200, message: `${method} cannot be answered without a callback.`})
  }

  readonly isConnected = () => this.chainId !== null

  readonly on = (event: string, listener: Listener): this => {
    this.#listeners.set(event, [...(this.#listeners.get(event) ?? []), listener])
    return this
  }

  readonly addListener = this.on

  readonly once = (event: string, listener: Listener): this => {
    const hearOnce: Listener = value => {
      this.removeListener(event, hearOnce)
      listener(value)
    }
    this.#originals.set(hearOnce, listener)
    return this.on(event, hearOnce)
  }

  readonly removeListener = (event: string, listener: Listener): this => {
    const listeners = this.#listeners.get(event) ?? []
    const last = listeners.map(each => each === listener || this.#originals.get(each) === listener).lastIndexOf(true)
    this.#listeners.set(
      event,
      listeners.filter((_, index) => index !== last),
    )
    return this
  }

  readonly off = this.removeListener

  readonly removeAllListeners = (event?: string): this => {
    if (event === undefined) this.#listeners.clear()
    else this.#listeners.delete(event)
    return this
  }

  #emit<Event extends keyof Events>(event: Event, value: Events[Event]) {
    for (const listener of this.#listeners.get(event) ?? []) {
      try {
        listener(value)
      } catch (error) {
        // The page's own fault, and none of the other listeners'.
        setTimeout(() => {
          throw error
        })
      }
    }
  }

  #hear(method: string, params: unknown) {
    this.#eventCount++
    if (method === BroadcastEvent.accountsChanged) this.#setAccounts(params)
    if (method === BroadcastEvent.chainChanged) this.#setChain(Object(params).chainId)
    if (method === 'lock' || method === 'unlock') this.#emit(method, undefined)
    if (method === 'unlock') this.#learnState()
  }

  /** Reads that every page may make, also in a tab in the background. They fail only while there is no wallet. */
  async #learnState(): Promise<void> {
    const count = this.#eventCount
    this.#isLearning = true
    try {
      const [chainId, accounts] = await Promise.all([
        this.#channel.request('eth_chainId'),
        this.#channel.request('eth_accounts'),
      ])
      // What was told meanwhile is newer.
      if (count !== this.#eventCount) return this.#learnState()
      this.#setChain(chainId)
      this.#setAccounts(accounts)
    } catch {
      // Asked again with the page's next request.
    } finally {
      this.#isLearning = false
    }
  }

  /** The app tells its state more often than it changes, and sites reload on these events. */
  #setChain(chainId: unknown) {
    if (typeof chainId !== 'string' || chainId === this.chainId) return
    const isFirst = this.chainId === null
    this.chainId = chainId
    this.networkVersion = String(Number(chainId))
    if (isFirst) this.#emit('connect', {chainId})
    else this.#emit('chainChanged', chainId)
  }

  #setAccounts(accounts: unknown) {
    if (!Array.isArray(accounts)) return
    const known = this.#accounts
    this.#accounts = accounts
    this.selectedAddress = accounts[0] ?? null
    if (known && String(known) !== String(accounts)) this.#emit('accountsChanged', [...accounts])
  }

  /** Tells the wallet what the site is called. A tab in the background is refused, so the next request tries again. */
  async #introduce() {
    if (this.#introduction !== 'due') return
    this.#introduction = 'under way'
    try {
      // The list of such sites may have arrived after the page's script was made.
      if (await this.#channel.request('ferno_getIsMetamaskMode')) this.isMetaMask = true
      await documentIsRead()
      const {userAgent} = navigator
      await this.#channel.request('tabCheckin', {name: siteTitle(), icon: siteIcon() ?? '', userAgent})
      this.#introduction = 'done'
    } catch {
      this.#introduction = 'due'
    }
  }
}

async function documentIsRead() {
  if (document.readyState !== 'loading') return
  await new Promise(resolve => document.addEventListener('DOMContentLoaded', resolve, {once: true}))
}
