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

/** The wallet as a page sees it (EIP-1193). */
export class PageProvider {
  readonly isFerno = true
  /** Set for sites that talk only to wallets with this flag. */
  isMetaMask?: boolean
  chainId: string | null = null
  #accounts: string[] | null = null
  readonly #listeners = new Map<string, Listener[]>()
  readonly #channel = new PageChannel((method, params) => this.#hear(method, params))
  #eventCount = 0
  #introduction: 'due' | 'under way' | 'done' = 'due'

  constructor() {
    this.#learnState()
    document.addEventListener('DOMContentLoaded', () => this.#introduce())
  }

  // Pages pass it on without its object.
  readonly request = async (call: RequestArguments): Promise<unknown> => {
    if (typeof call?.method !== 'string' || !call.method) {
      throw new ProviderRpcError({code: -32600, message: 'A request needs the name of a method.'})
    }
    this.#introduce()
    if (this.chainId === null) this.#learnState()
    return this.#channel.request(call.method, call.params)
  }

  on(event: string, listener: Listener): this {
    this.#listeners.set(event, [...(this.#listeners.get(event) ?? []), listener])
    return this
  }

  removeListener(event: string, listener: Listener): this {
    const listeners = this.#listeners.get(event) ?? []
    const last = listeners.lastIndexOf(listener)
    this.#listeners.set(
      event,
      listeners.filter((_, index) => index !== last),
    )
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
    if (method === 'ferno_accountsChanged') this.#setAccounts(params)
    if (method === 'ferno_chainChanged') this.#setChain(Object(params).chainId)
    if (method === 'lock' || method === 'unlock') this.#emit(method, undefined)
    if (method === 'unlock') this.#learnState()
  }

  /** Reads that every page may make, also in a tab in the background. They fail only while there is no wallet. */
  async #learnState(): Promise<void> {
    const count = this.#eventCount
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
    }
  }

  /** The app tells its state more often than it changes, and sites reload on these events. */
  #setChain(chainId: unknown) {
    if (typeof chainId !== 'string' || chainId === this.chainId) return
    const isFirst = this.chainId === null
    this.chainId = chainId
    if (isFirst) this.#emit('connect', {chainId})
    else this.#emit('chainChanged', chainId)
  }

  #setAccounts(accounts: unknown) {
    if (!Array.isArray(accounts)) return
    const known = this.#accounts
    this.#accounts = accounts
    if (known && String(known) !== String(accounts)) this.#emit('accountsChanged', [...accounts])
  }

  /** Tells the wallet what the site is called. A tab in the background is refused, so the next request tries again. */
  async #introduce() {
    if (this.#introduction !== 'due' || document.readyState === 'loading') return
    this.#introduction = 'under way'
    const {userAgent} = navigator
    try {
      await this.#channel.request('tabCheckin', {name: siteTitle(), icon: siteIcon() ?? '', userAgent})
      if (await this.#channel.request('ferno_getIsMetamaskMode')) this.isMetaMask = true
      this.#introduction = 'done'
    } catch {
      this.#introduction = 'due'
    }
  }
}
