import {EventEmitter} from 'eventemitter3'
import type {KeyringAccount} from '@/core/accounts/Account'
import {notificationService, preferenceService} from '@/core/container'
import {findChain} from '@/core/foundation/chains/findChain'
import {INTERNAL_REQUEST_SESSION} from '@/core/foundation/config/constants'
import {isRecord} from '@/core/foundation/isRecord'
import type {RequestContext} from '@/core/history/sent/txRecords'
import {ethRpc} from '../controller/ethRpc'
import {findHandler} from '../controller/ProviderController'
import {isApprovalResult} from '../flow/ApprovalResult'
import {isChainMethod} from '../flow/mapMethod'
import {methodNotFoundError} from '../ProviderError'
import type {ProviderRequest} from '../ProviderRequest'
import type {Eip1193Provider} from './Eip1193Provider'
import {sendRequest} from './sendRequest'

interface Call {
  method: string
  params?: unknown
}

/** A JSON-RPC call with whatever else its sender put into it, such as its id. */
interface Payload extends Call {
  id?: unknown
  jsonrpc?: unknown
  [field: string]: unknown
}

type Callback = (error: unknown, response?: unknown) => void

/**
 * A provider for code inside the app that expects a page's one: it acts for one account on one chain. Work that may
 * overlap with other work takes one of its own. It has no #private names: they cannot be reached through a proxy, as
 * the shared one is.
 */
export class EthereumProvider extends EventEmitter implements Eip1193Provider {
  currentAccount = ''
  currentAccountType = ''
  currentAccountBrand = ''
  /** In decimal. Ethereum when there is none. */
  chainId: string | number | null = null
  selectedAddress: string | null = null
  networkVersion: string | null = null
  isFerno = true
  isMetaMask = true
  _isConnected = true
  _initialized = true
  _isUnlocked = true
  _state = {accounts: null, isConnected: true, isUnlocked: true, initialized: true, isPermanentlyDisconnected: false}
  _metamask = {isUnlocked: async () => this._isUnlocked}
  $ctx?: RequestContext

  constructor() {
    super()
    this.initialize()
  }

  initialize() {
    this._initialized = true
    this._state.initialized = true
    this.emit('_initialized')
  }

  isConnected(): boolean {
    return true
  }

  async request(data: Call): Promise<unknown> {
    const {method} = data
    const request: ProviderRequest = {data, session: INTERNAL_REQUEST_SESSION}
    const chain = findChain({networkId: String(this.chainId || 1)})
    if (!chain) throw new Error('chain not found')
    const handler = findHandler(method)
    if (!handler && isChainMethod(method)) return ethRpc(request, chain.serverId)

    switch (method) {
      case 'eth_accounts':
      case 'eth_requestAccounts':
        return [this.currentAccount]
      case 'personal_sign':
        return nextSignature()
      case 'eth_sendTransaction':
        return this.sendTransaction(data, chain.id)
      case 'eth_chainId':
        return chain.hex
    }
    if (!handler) throw methodNotFoundError(`method [${method}] doesn't has corresponding handler`)
    return handler(request)
  }

  /** Through the whole request flow, so that a person approves it. */
  private async sendTransaction({params}: Call, chainId: number): Promise<unknown> {
    const [transaction] = Array.isArray(params) ? params : []
    const {gas: _, ...others} = isRecord(transaction) ? transaction : {}
    return sendRequest({
      data: {$ctx: this.$ctx, method: 'eth_sendTransaction', params: [{...others, chainId}]},
      session: INTERNAL_REQUEST_SESSION,
      account: this.account(),
    })
  }

  private account(): KeyringAccount | null {
    const {currentAccount: address, currentAccountType: type, currentAccountBrand: brandName} = this
    return address ? {address, type, brandName} : preferenceService.getFallbackAccount()
  }

  // The forms from before EIP-1193

  async sendAsync(payload: Payload | Payload[], callback: Callback): Promise<void> {
    if (Array.isArray(payload)) {
      callback(null, await Promise.all(payload.map(async one => (await this.respond(one)).response)))
      return
    }
    const {error, response} = await this.respond(payload)
    callback(error ?? null, response)
  }

  private async respond({method, params, ...others}: Payload): Promise<{error?: unknown; response: unknown}> {
    try {
      return {response: {...others, method, result: await this.request({method, params})}}
    } catch (error) {
      return {error, response: {...others, method, error}}
    }
  }

  send(method: string, params?: unknown[]): Promise<unknown>
  send(payload: Payload, callback: Callback): Promise<void>
  send(payload: Payload): unknown
  send(call: string | Payload, more?: unknown[] | Callback): unknown {
    if (typeof call === 'string') return this.sendMethod(call, Array.isArray(more) ? more : undefined)
    if (typeof more === 'function') return this.sendAsync(call, more)
    return {id: call.id, jsonrpc: call.jsonrpc, result: this.answerAtOnce(call.method)}
  }

  private async sendMethod(method: string, params?: unknown[]) {
    return {id: undefined, jsonrpc: '2.0', result: await this.request({method, params})}
  }

  private answerAtOnce(method: string): unknown {
    if (method === 'eth_accounts') return this.selectedAddress ? [this.selectedAddress] : []
    if (method === 'eth_coinbase') return this.selectedAddress || null
    throw new Error('sync method doesnt support')
  }

  enable(): Promise<unknown> {
    return this.request({method: 'eth_requestAccounts'})
  }

  net_version(): Promise<unknown> {
    return this.request({method: 'net_version'})
  }
}

/** The app has opened the approval itself: this delivers its outcome. One that hands over to a screen is no outcome. */
function nextSignature(): Promise<unknown> {
  return new Promise((resolve, reject) => {
    const end = () => {
      notificationService.off('resolve', onResolve)
      notificationService.off('reject', onReject)
    }
    const onResolve = (result: unknown) => {
      if (isApprovalResult(result) && result.uiRequestComponent) return
      end()
      resolve(result)
    }
    const onReject = (reason: unknown) => {
      end()
      reject(reason)
    }
    notificationService.on('resolve', onResolve)
    notificationService.on('reject', onReject)
  })
}

/** For one account on one chain, whatever others do meanwhile. */
function makeProvider({address, type, brandName}: KeyringAccount, chainId: number): EthereumProvider {
  const provider = new EthereumProvider()
  const owner = {currentAccount: address, currentAccountType: type, currentAccountBrand: brandName}
  return Object.assign(provider, owner, {chainId: String(chainId)})
}

/** Some libraries delete fields of a provider that they take over. */
const currentProvider = new Proxy(new EthereumProvider(), {deleteProperty: () => true})

export const globalProvider = {currentProvider, makeProvider}
