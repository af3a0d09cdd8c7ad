import {fetchBody} from '@/core/foundation/api/fetchBody'
import type {OpenApiService} from '@/core/foundation/api/OpenApiService'
import type {DefaultRPC} from '@/core/foundation/api/records/chains'
import {defaultRPCs} from '@/core/foundation/api/shapes/readShapes'
import {fitted} from '@/core/foundation/api/shapes/Shape'
import type {ChainEnum, ChainServerId} from '@/core/foundation/chains/Chain'
import {findChainByEnum} from '@/core/foundation/chains/findChain'
import {isNonPublicProductionEnv} from '@/core/foundation/config/buildFlags'
import {INITIAL_OPENAPI_URL, INTERNAL_REQUEST_ORIGIN} from '@/core/foundation/config/constants'
import {isFresh} from '@/core/foundation/isFresh'
import {APP_STORE_NAMES} from '@/core/foundation/storage/appStoreNames'
import {createPersistStore} from '@/core/foundation/storage/createPersistStore'
import type {StorageAdapter} from '@/core/foundation/storage/StorageAdapter'
import {callFastestRpc, callWithFallbackRpcs, submitTxWithFallbackRpcs} from './fallbackRpcs'
import {requestJsonRpc} from './jsonRpc'
import type {ChainCall} from './requestChain'

export interface CustomRPCEntry {
  url: string
  enable: boolean
}

interface RPCStore {
  customRPC: Record<ChainEnum, CustomRPCEntry>
  defaultRPC: Record<ChainServerId, DefaultRPC>
  /** When the last list of default endpoints came, in milliseconds since the epoch. */
  defaultRPCLastUpdateAt: number
}

interface EthRPCRequest {
  chainServerId: ChainServerId
  origin?: string
  method: string
  params: unknown
  /** The remote API answers only if it publishes no endpoint. */
  asksNodes?: ChainCall['asksNodes']
}

/** The remote API answers these itself, on every chain. */
export const BE_SUPPORTED_METHODS: readonly string[] = [
  'eth_call',
  'eth_blockNumber',
  'eth_getBalance',
  'eth_getCode',
  'eth_getStorageAt',
  'eth_getTransactionCount',
  'eth_chainId',
]

const DEFAULT_RPC_FRESH_MS = 60 * 60 * 1000
const PING_KEPT_MS = 60_000
const PING_TIMEOUT = 2000

/**
 * Decides where the JSON-RPC traffic of a chain goes: to the remote API, or to the endpoints that it publishes.
 * Endpoints that a person entered are kept and can be probed, but nothing is sent through them.
 */
export class CustomRPCService {
  readonly store: RPCStore
  readonly #openapi: Pick<OpenApiService, 'ethRpc' | 'getDefaultRPCs'>
  readonly #rpcStatus = new Map<ChainEnum, {askedAt: number; available: boolean}>()

  constructor({
    storageAdapter,
    openapi,
  }: {
    storageAdapter: StorageAdapter
    openapi: Pick<OpenApiService, 'ethRpc' | 'getDefaultRPCs'>
  }) {
    this.#openapi = openapi
    this.store = createPersistStore<RPCStore>(
      {name: APP_STORE_NAMES.rpc, template: {customRPC: {}, defaultRPC: {}, defaultRPCLastUpdateAt: 0}},
      {storage: storageAdapter},
    )
    this.#forgetUnknownChains()
    void this.syncDefaultRPC()
  }

  #forgetUnknownChains() {
    const entries = Object.entries(this.store.customRPC)
    const known = entries.filter(([chain]) => findChainByEnum(chain))
    if (known.length < entries.length) this.store.customRPC = Object.fromEntries(known)
  }

  // The endpoints that the remote API publishes

  getDefaultRPCLastUpdateAt() {
    return this.store.defaultRPCLastUpdateAt
  }

  setDefaultRPCLastUpdateAt(time: number) {
    this.store.defaultRPCLastUpdateAt = time
  }

  /** Never fails: without a new list the last one stays in use. */
  async syncDefaultRPC(force = true) {
    if (!force && isFresh(this.store.defaultRPCLastUpdateAt, DEFAULT_RPC_FRESH_MS)) return
    try {
      const {rpcs} = isNonPublicProductionEnv ? await fetchDefaultRpc() : await this.#openapi.getDefaultRPCs()
      if (!rpcs.length) return
      this.store.defaultRPCLastUpdateAt = Date.now()
      this.store.defaultRPC = Object.fromEntries(rpcs.map(rpc => [rpc.chainId, rpc]))
    } catch {
      // Offline, most likely. The next signature or the next hour asks again.
    }
  }

  getDefaultRPC(chainServerId: ChainServerId): DefaultRPC | undefined {
    return this.store.defaultRPC[chainServerId]
  }

  getDefaultRPCByChainServerId(chainServerId: ChainServerId) {
    return this.getDefaultRPC(chainServerId)
  }

  supportedRpcMethodByBE(method: string) {
    return BE_SUPPORTED_METHODS.includes(method)
  }

  async defaultEthRPC<Result = unknown>({
    chainServerId,
    origin = INTERNAL_REQUEST_ORIGIN,
    method,
    params,
    asksNodes = false,
  }: EthRPCRequest): Promise<Result> {
    const urls = this.getDefaultRPC(chainServerId)?.rpcUrl ?? []
    if ((!asksNodes && this.supportedRpcMethodByBE(method)) || !urls.length)
      return this.#openapi.ethRpc<Result>(chainServerId, {origin: encodeURIComponent(origin), method, params})
    const ask = (url: string) => this.defaultRPCRequest<Result>(url, method, params)
    if (asksNodes === 'atOnce') return callFastestRpc(urls, ask)
    // A page asks again by itself. While one endpoint is silent, its questions would hold up those of all pages.
    const doubtsNull = origin === INTERNAL_REQUEST_ORIGIN
    return callWithFallbackRpcs(urls, ask, {doubtsNull})
  }

  /** Sends to every endpoint at once. Gives the result and the address that gave it. */
  async defaultRPCSubmitTxWithFallback(
    chainServerId: ChainServerId,
    method: string,
    params: unknown,
  ): Promise<[string, string]> {
    return submitTxWithFallbackRpcs(this.#defaultUrls(chainServerId), url =>
      this.defaultRPCRequest<string>(url, method, params),
    )
  }

  async requestDefaultRPC<Result = unknown>(chainServerId: ChainServerId, method: string, params: unknown) {
    const [url] = this.#defaultUrls(chainServerId)
    return this.request<Result>(url, method, params)
  }

  defaultRPCRequest<Result = unknown>(url: string, method: string, params: unknown, timeout?: number) {
    return this.request<Result>(url, method, params, timeout)
  }

  #defaultUrls(chainServerId: ChainServerId): [string, ...string[]] {
    const [first, ...others] = this.getDefaultRPC(chainServerId)?.rpcUrl ?? []
    if (!first) throw new Error(`No available rpc for ${chainServerId}`)
    return [first, ...others]
  }

  // The endpoints that a person entered

  /** Always false, as if there were none: nothing is sent through them. */
  hasCustomRPC(_chain: ChainEnum) {
    return false
  }

  getAllRPC(): Record<ChainEnum, CustomRPCEntry> {
    return {}
  }

  getRPCByChain(chain: ChainEnum): CustomRPCEntry | undefined {
    return this.store.customRPC[chain]
  }

  setRPC(chain: ChainEnum, url: string) {
    this.#setEntry(chain, {enable: true, ...this.getRPCByChain(chain), url})
    this.#rpcStatus.delete(chain)
  }

  setRPCEnable(chain: ChainEnum, enable: boolean) {
    this.#setEntry(chain, {url: '', ...this.getRPCByChain(chain), enable})
  }

  #setEntry(chain: ChainEnum, entry: CustomRPCEntry) {
    this.store.customRPC = {...this.store.customRPC, [chain]: entry}
  }

  removeCustomRPC(chain: ChainEnum) {
    const {[chain]: _, ...others} = this.store.customRPC
    this.store.customRPC = others
    this.#rpcStatus.delete(chain)
  }

  async requestCustomRPC<Result = unknown>(chain: ChainEnum, method: string, params: unknown) {
    const url = this.getRPCByChain(chain)?.url
    if (!url) throw new Error(`No customRPC set for ${chain}`)
    return this.request<Result>(url, method, params)
  }

  request<Result = unknown>(url: string, method: string, params: unknown, timeout?: number) {
    return requestJsonRpc<Result>(url, {method, params}, {timeout})
  }

  /** Whether the endpoint of the chain answers. An outcome is good for a minute. */
  async ping(chain: ChainEnum): Promise<boolean> {
    const known = this.#rpcStatus.get(chain)
    if (known && isFresh(known.askedAt, PING_KEPT_MS)) return known.available
    const url = this.getRPCByChain(chain)?.url
    if (!url) return false
    const available = await this.request(url, 'eth_blockNumber', [], PING_TIMEOUT).then(
      () => true,
      () => false,
    )
    this.#rpcStatus.set(chain, {askedAt: Date.now(), available})
    return available
  }
}

/** Internal builds may talk to another API host; the endpoints still come from the public one. */
async function fetchDefaultRpc() {
  return fitted(await fetchBody(`${INITIAL_OPENAPI_URL}/v1/chainrpc`, {method: 'GET'}), defaultRPCs)
}
