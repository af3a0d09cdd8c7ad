/*
 * Signs outgoing requests: the hook derives four values from the parsed request and merges them
 * over the headers of that same request object.
 */
import type {OpenApiPlugin} from './OpenApiService'
import {signRequest} from './signRequest'

/** Names of the headers that carry time, nonce, version and signature. */
export const SIGN_HDS = ['x-api-ts', 'x-api-nonce', 'x-api-ver', 'x-api-sign'] as const

export const SignApiPlugin: OpenApiPlugin = {
  async onSignRequest({parsed, request}) {
    const {ts, nonce, version, signature} = signRequest(parsed)
    const values = [ts, nonce, version, signature]
    // Values pair with names by position, so both lists must keep one order.
    const headers = SIGN_HDS.map((name, index) => [name, encodeURIComponent(values[index] ?? '')])
    request.headers = {...request.headers, ...Object.fromEntries(headers)}
  },
}
