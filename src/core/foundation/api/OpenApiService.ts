import {APP_VERSIONS} from '../config/constants'
import {recovery} from '../connectivity/Recovery'
import {isRecord} from '../isRecord'
import {PacedQueue} from '../PacedQueue'
import {sleep} from '../sleep'
import {type CallOptions, Endpoints, type JobOptions} from './endpoints'
import {DEFAULT_TIMEOUT, type Transport} from './fetchBody'
import {HttpClient, type HttpRequest, type Query} from './HttpClient'
import {type NodeReply, resultOf} from './nodeReply'
import {isStateRead, jobWith, nodeAnswer} from './shapes/readShapes'
import {fitted, type Shape} from './shapes/Shape'
import type {SignableRequest} from './signRequest'

export const ASYNC_JOB_TIMEOUT = 600_000
export const ASYNC_JOB_RETRY_DELAY = 1500
const REQUESTS_PER_SECOND = 500

export interface OpenApiHosts {
  host: string
  testnetHost?: string
}

type InitOptions = Record<string, unknown>

export interface OpenApiPlugin {
  onInitiate?(options: InitOptions): void
  onInitiateAsync?(options: InitOptions): Promise<void>
  /** Sees each request just before it leaves, and may change its headers. */
  onSignRequest(context: {parsed: SignableRequest; request: HttpRequest}): Promise<void>
}

export interface OpenApiOptions {
  /** Where the address of the server is read from, whenever the client is built. */
  store: OpenApiHosts | Promise<OpenApiHosts>
  plugin: OpenApiPlugin
  adapter?: Transport
  clientName?: string
  clientVersion?: string
}

export interface EthRpcRequest {
  /** Already URI-encoded. */
  origin?: string | undefined
  method: string
  params: unknown
}

type EthRpc = <Result = unknown>(chainServerId: string, request: EthRpcRequest) => Promise<Result>

interface AsyncJobOptions<Data> extends JobOptions {
  params?: Query
  method?: HttpRequest['method']
  /** What the app relies on in the data of the job. */
  shape: Shape<Data>
}

/** The remote API. Calls give the reply's body, or fail with the message of the server; no call is retried. */
export class OpenApiService extends Endpoints {
  store: OpenApiHosts = {host: ''}
  request?: HttpClient
  ethRpc: EthRpc = async () => {
    throw notStarted()
  }

  readonly #options: Omit<OpenApiOptions, 'store'>
  /** Outlives rebuilds, or a change of host would start a second count. */
  readonly #queue = new PacedQueue({intervalCap: REQUESTS_PER_SECOND, interval: 1000})

  constructor({store, ...options}: OpenApiOptions) {
    super()
    this.#options = options
    if (store instanceof Promise) void store.then(hosts => this.#adopt(hosts))
    else this.store = store
  }

  #adopt(hosts: OpenApiHosts) {
    this.store = hosts
    if (this.request) this.initSync()
  }

  async setHost(host: string) {
    this.store.host = host
    await this.init()
  }

  setHostSync(host: string) {
    this.store.host = host
    this.initSync()
  }

  getHost() {
    return this.store.host
  }

  async setTestnetHost(host: string) {
    this.store.testnetHost = host
  }

  getTestnetHost() {
    return this.store.testnetHost
  }

  async init(options: string | InitOptions = {}) {
    const record = typeof options === 'string' ? {webHf: options} : options
    await this.#options.plugin.onInitiateAsync?.({...record})
    this.initSync({...record})
  }

  /** Requests under way finish on the client that started them. */
  initSync(options: InitOptions = {}) {
    const {plugin, adapter, clientName = 'Ferno', clientVersion = APP_VERSIONS.fromJs} = this.#options
    plugin.onInitiate?.({...options})
    this.request = new HttpClient({
      baseURL: this.store.host,
      headers: {'X-Client': clientName, 'X-Version': clientVersion},
      prepare: request => plugin.onSignRequest({parsed: genSignParams(request), request}),
      check: failOnApiError,
      queue: this.#queue,
      transport: adapter,
    })
    this._mountMethods()
  }

  /** Asks again and again until the server has finished the job, or the time for it is spent. */
  async asyncJob<Data>(path: string, options: AsyncJobOptions<Data>): Promise<Data> {
    const {params, method = 'GET', shape, retryDelay = ASYNC_JOB_RETRY_DELAY, signal} = options
    let {timeout = ASYNC_JOB_TIMEOUT} = options
    while (true) {
      const start = Date.now()
      // The job may take minutes, but a server that works on it answers each question at once.
      const request = {method, path, query: params, timeout: Math.min(timeout, DEFAULT_TIMEOUT), signal}
      const reply = await this.#read(request, jobWith(shape))
      if (reply.result) return reply.result.data
      await sleep(retryDelay, signal)
      timeout -= Date.now() - start
    }
  }

  _mountMethods() {
    this.ethRpc = async <Result>(chainServerId: string, {origin = 'ferno', method, params}: EthRpcRequest) => {
      const path = `/v1/wallet/eth_rpc?origin=${origin}&method=${encodeURIComponent(method)}`
      const request = {method: 'POST', path, body: {chain_id: chainServerId, method, params}} as const
      const reply = isStateRead(method)
        ? this.#read(request, nodeAnswer<Result>(method))
        : this.#exchange<NodeReply<Result>>(request)
      return resultOf(await reply)
    }
  }

  protected read<Reply>(path: string, query: Query, shape: Shape<Reply>, {timeout, sig}: CallOptions = {}) {
    return this.#read({method: 'GET', path, query, timeout, headers: sigHeader(sig)}, shape)
  }

  protected readByPost<Reply>(path: string, body: object, shape: Shape<Reply>, {timeout, sig}: CallOptions = {}) {
    return this.#read({method: 'POST', path, body, timeout, headers: sigHeader(sig)}, shape)
  }

  protected job<Data>(path: string, params: Query, shape: Shape<Data>, options?: JobOptions) {
    return this.asyncJob(path, {...options, params, shape})
  }

  protected write<Reply>(path: string, body: object, {timeout, sig}: CallOptions = {}) {
    return this.#exchange<Reply>({method: 'POST', path, body, timeout, headers: sigHeader(sig)})
  }

  protected writeByGet<Reply>(path: string, query: Query) {
    return this.#exchange<Reply>({method: 'GET', path, query})
  }

  #read<Reply>(request: HttpRequest, shape: Shape<Reply>): Promise<Reply> {
    const read = async (sent: HttpRequest) => fitted(await this.#exchange(sent), shape)
    const kind = `${this.store.host}${request.path}`
    // A probe outlives its caller, and has no part in the time of a long job.
    const probe = () => read({...request, signal: undefined, timeout: undefined})
    return recovery.watch(kind, () => read(request), probe)
  }

  async #exchange<Reply>(request: HttpRequest): Promise<Reply> {
    if (!this.request) throw notStarted()
    return this.request.send<Reply>(request)
  }
}

/** As a provider without a connection fails, by the code that dapps know. */
const notStarted = () => Object.assign(new Error('The remote API client was not started.'), {code: 4900})

const sigHeader = (sig: string | undefined): Record<string, string> => (sig === undefined ? {} : {sig})

function genSignParams({method, path, query, body}: HttpRequest): SignableRequest {
  return {method, url: path, params: method === 'GET' ? query : {...body}}
}

/** The server reports most failures inside a successful reply. */
function failOnApiError(body: unknown) {
  if (!isRecord(body)) return
  const {err_code, error_code, err_msg, error_msg} = body
  const code = err_code || error_code
  if (!code || Number(code) === 0 || Number(code) === 200) return
  throw new Error(readable(err_msg || error_msg || JSON.stringify(body)))
}

/** Some messages arrive as JSON, in quotes. */
function readable(message: unknown): string {
  if (typeof message !== 'string') return JSON.stringify(message)
  try {
    const decoded: unknown = JSON.parse(message)
    return typeof decoded === 'string' ? decoded : message
  } catch {
    return message
  }
}
