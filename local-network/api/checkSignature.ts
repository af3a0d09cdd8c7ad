import {computeSignature} from '@/core/foundation/api/signRequest'
import {isRecord} from '@/core/foundation/isRecord'
import {ApiError} from './ApiError'
import type {Call} from './Call'

/** Refuses requests that do not come from a wallet built with the same signing key. */
export function checkSignature({verb, path, url, query, body, headers}: Call) {
  const header = (name: string) => {
    const value = headers[name]
    if (typeof value !== 'string') throw new ApiError(`the header ${name} is missing`, {code: 401, status: 401})
    return decode(value)
  }
  const request =
    verb === 'GET' ? {method: verb, url: path, params: query} : {method: verb, url, params: isRecord(body) ? body : {}}
  const head = {ts: header('x-api-ts'), nonce: header('x-api-nonce'), version: header('x-api-ver')}
  if (header('x-api-sign') !== computeSignature(request, head)) {
    throw new ApiError('the signature does not fit the request', {code: 401, status: 401})
  }
}

function decode(value: string) {
  try {
    return decodeURIComponent(value)
  } catch {
    throw new ApiError('a signing header is not URI-encoded', {code: 401, status: 401})
  }
}
