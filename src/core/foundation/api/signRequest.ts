import {hmac} from '@noble/hashes/hmac.js'
import {sha256} from '@noble/hashes/sha2.js'
import {bytesToHex, utf8ToBytes} from '@noble/hashes/utils.js'
import {randomBytes} from '@/platform/crypto'
import {settings} from '@/platform/settings'
import {unixNow} from '../unixNow'

const VERSION = '1'

export interface SignableRequest {
  method: string
  /** Path below the API's base address, and the query where it is written into the path. */
  url: string
  /** The query of a GET, the JSON body of a POST. */
  params?: Readonly<Record<string, unknown>> | undefined
}

/** Four texts that prove to the remote API that this wallet made the request, and made it so. */
interface RequestSignature {
  /** Seconds since the epoch. */
  ts: string
  nonce: string
  version: string
  signature: string
}

export function signRequest(request: SignableRequest): RequestSignature {
  const head = {
    ts: String(unixNow()),
    nonce: bytesToHex(randomBytes(12)),
    version: VERSION,
  }
  return {...head, signature: computeSignature(request, head)}
}

/** The server computes it again from the request that arrived. */
export function computeSignature(
  {method, url, params = {}}: SignableRequest,
  {ts, nonce, version}: Omit<RequestSignature, 'signature'>,
): string {
  const path = `/${url.replace(/^\/+/, '')}`
  const message = JSON.stringify([version, ts, nonce, method.toUpperCase(), path, sortedTexts(params)])
  return bytesToHex(hmac(sha256, utf8ToBytes(settings.FERNO_API_SIGNING_KEY), utf8ToBytes(message)))
}

/** Values as a query carries them: all as text, absent ones left out. Thus a GET and a POST are signed alike. */
function sortedTexts(params: Readonly<Record<string, unknown>>) {
  return Object.keys(params)
    .filter(key => params[key] !== undefined && params[key] !== null)
    .sort()
    .map(key => {
      const value = params[key]
      return [key, typeof value === 'string' ? value : JSON.stringify(value)]
    })
}
