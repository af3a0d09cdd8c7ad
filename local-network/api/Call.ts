import type {IncomingMessage} from 'node:http'
import {isRecord} from '@/core/foundation/isRecord'
import {readBody} from '../http/readBody'
import {ApiError} from './ApiError'

/** A request, read and parsed. */
export interface Call {
  verb: string
  path: string
  /** The path as it was sent, with its query. */
  url: string
  query: Record<string, string>
  body: unknown
  headers: IncomingMessage['headers']
}

export async function readCall(request: IncomingMessage): Promise<Call> {
  const {method: verb = 'GET', url = '/', headers} = request
  const {pathname: path, searchParams} = new URL(url, 'http://127.0.0.1')
  return {verb, path, url, query: Object.fromEntries(searchParams), body: parse(await readBody(request)), headers}
}

function parse(text: string): unknown {
  if (!text) return undefined
  try {
    return JSON.parse(text)
  } catch {
    throw new ApiError('the body is not JSON', {status: 400})
  }
}

/** Methods of a chain's node that the request calls, directly or through the API. */
export function rpcMethodsOf({body}: Call): string[] {
  const requests = Array.isArray(body) ? body : [body]
  return requests.flatMap(request => {
    const method = isRecord(request) ? request.method : undefined
    return typeof method === 'string' ? [method] : []
  })
}
