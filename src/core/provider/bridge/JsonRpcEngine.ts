import {messageOf} from '@/core/foundation/errors'
import {isRecord} from '@/core/foundation/isRecord'
import {type Middleware, PromiseFlow} from '../flow/PromiseFlow'

const INTERNAL_ERROR = -32603

export interface PageRequest {
  id: string | number
  method: string
  params?: unknown
  /** Of the page that asks. Nothing that the page writes here counts. */
  origin: string
}

interface JsonRpcResponse {
  id: PageRequest['id']
  jsonrpc: '2.0'
  result?: unknown
  error?: {code: number; message: string; data?: unknown}
}

/** Leads requests through middlewares and turns what becomes of them into JSON-RPC responses. */
export class JsonRpcEngine {
  readonly #run: (request: PageRequest) => Promise<unknown>

  constructor(middlewares: readonly Middleware<PageRequest>[]) {
    const flow = new PromiseFlow<PageRequest>()
    for (const middleware of middlewares) flow.use(middleware)
    this.#run = flow.callback()
  }

  async handle(request: PageRequest): Promise<JsonRpcResponse> {
    const head = {id: request.id, jsonrpc: '2.0'} as const
    try {
      return {...head, result: (await this.#run(request)) ?? null}
    } catch (error) {
      return {...head, error: describe(error)}
    }
  }
}

/** Nodes fail with codes of their own, which libraries in the page read. */
function describe(error: unknown): JsonRpcResponse['error'] {
  const {code, data} = isRecord(error) ? error : {}
  return {code: typeof code === 'number' ? code : INTERNAL_ERROR, message: messageOf(error), data}
}
