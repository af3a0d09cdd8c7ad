import {fetchBody, HttpError, type Transport} from '@/core/foundation/api/fetchBody'
import {type NodeReply, resultOf} from '@/core/foundation/api/nodeReply'
import {isStateRead, nodeAnswer} from '@/core/foundation/api/shapes/readShapes'
import {fitted} from '@/core/foundation/api/shapes/Shape'
import {t} from '@/i18n'

export interface RpcClient {
  /** Gives the node's result, or fails with the node's own error. */
  request<Result = unknown>(call: {method: string; params?: unknown}): Promise<Result>
}

interface RequestOptions {
  timeout?: number | undefined
  transport?: Transport
}

const REQUEST_TIMEOUT = 5000
const ID_LIMIT = 4294967295
let lastId = Math.floor(Math.random() * ID_LIMIT)

/** Number of the next request. It starts anywhere, so that a restart does not repeat the numbers of the last run. */
export function getUniqueId(): number {
  lastId = (lastId + 1) % ID_LIMIT
  return lastId
}

export async function postJsonRpc<Result>(
  url: string,
  call: {method: string; params?: unknown},
  {timeout = REQUEST_TIMEOUT, transport}: RequestOptions = {},
): Promise<NodeReply<Result>> {
  const init = {
    method: 'POST',
    headers: {'Content-Type': 'application/json'},
    body: JSON.stringify({jsonrpc: '2.0', id: getUniqueId(), ...call}),
  }
  const reply = await fetchBody(url, init, {timeout, transport})
  if (typeof reply !== 'object' || reply === null)
    throw new HttpError('damaged', t('background.error.serverUnreadable'))
  return reply
}

/** A broken node may answer everything with null, which as a number of transactions or as a balance would be zero. */
export async function requestJsonRpc<Result>(
  url: string,
  call: {method: string; params?: unknown},
  options?: RequestOptions,
): Promise<Result> {
  const reply = await postJsonRpc<Result>(url, call, options)
  return resultOf(isStateRead(call.method) ? fitted(reply, nodeAnswer<Result>(call.method)) : reply)
}
