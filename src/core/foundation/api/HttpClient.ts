import type {PacedQueue} from '../PacedQueue'
import {fetchBody, type Transport} from './fetchBody'

/** Absent values are left out, and lists are joined with ",". */
export type Query = Readonly<Record<string, string | number | boolean | readonly string[] | null | undefined>>

export interface HttpRequest {
  method: 'GET' | 'POST'
  /** Below the base address; a query written into it travels as it stands. */
  path: string
  query?: Query | undefined
  body?: object | undefined
  headers?: Record<string, string>
  /** Milliseconds for the whole exchange; 30 seconds when absent. */
  timeout?: number | undefined
  signal?: AbortSignal | undefined
}

interface HttpClientOptions {
  baseURL: string
  headers: Readonly<Record<string, string>>
  /** Last step before a request leaves: may add headers. */
  prepare: (request: HttpRequest) => Promise<void>
  /** Sees the body of every successful exchange; fails the request by throwing. */
  check: (body: unknown) => void
  queue: PacedQueue
  transport?: Transport | undefined
}

export class HttpClient {
  constructor(private readonly options: HttpClientOptions) {}

  send<Reply>(request: HttpRequest): Promise<Reply> {
    return this.options.queue.add(() => this.exchange<Reply>(request))
  }

  private async exchange<Reply>(request: HttpRequest): Promise<Reply> {
    const {baseURL, prepare, check, transport} = this.options
    const sent = {...request, query: texts(request.query), headers: {...this.options.headers, ...request.headers}}
    await prepare(sent)
    const url = `${baseURL.replace(/\/+$/, '')}/${sent.path.replace(/^\/+/, '')}${encoded(sent.query)}`
    const init = {
      method: sent.method,
      headers: sent.body ? {'Content-Type': 'application/json', ...sent.headers} : sent.headers,
      body: sent.body ? JSON.stringify(sent.body) : null,
    }
    const body = await fetchBody(url, init, {timeout: sent.timeout, signal: sent.signal, transport})
    check(body)
    return body as Reply
  }
}

function texts(query: Query = {}): Record<string, string> {
  const present = Object.entries(query).filter(([, value]) => value !== undefined && value !== null)
  return Object.fromEntries(present.map(([key, value]) => [key, String(value)]))
}

function encoded(query: Record<string, string>) {
  const pairs = Object.entries(query).map(([key, value]) => `${encodeURIComponent(key)}=${encodeURIComponent(value)}`)
  return pairs.length ? `?${pairs.join('&')}` : ''
}
