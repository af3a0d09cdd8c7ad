import {bytesToHex, hexToBytes} from '@noble/hashes/utils.js'
import type {Hex} from 'viem'
import {strip0x} from '@/core/foundation/format/address'
import {randomUUID} from '@/platform/crypto'
import {loadCbor} from '@/platform/urCodec'
import {PATH, TAG, URRecord, unreadable} from './URRecord'

/** What the device has to scan. */
export interface QRSignRequest {
  /** A UUID. The device's answer repeats it. */
  requestId: string
  /** `cbor` is hex text. */
  payload: {type: string; cbor: string}
}

const DATA_KINDS = {legacyTransaction: 1, typedData: 2, message: 3, typedTransaction: 4}
const REQUEST = {id: 1, data: 2, kind: 3, chainId: 4, path: 5, address: 6}
const SIGNATURE = {id: 1, bytes: 2}

export interface DataToSign {
  kind: keyof typeof DATA_KINDS
  data: Hex
  chainId?: number
}

interface Signer {
  address: string
  path: string
  fingerprint: number
}

/** An "eth-sign-request" record with a new id. */
export async function makeSignRequest({kind, data, chainId}: DataToSign, signer: Signer): Promise<QRSignRequest> {
  const {encode, Tagged} = await loadCbor()
  const requestId = randomUUID().toLowerCase()
  const [, ...steps] = signer.path.split('/')
  const path = new Map<number, unknown>([
    [PATH.steps, steps.flatMap(step => [Number.parseInt(step, 10), step.endsWith("'")])],
    [PATH.fingerprint, signer.fingerprint],
  ])
  const request = new Map<number, unknown>([
    [REQUEST.id, new Tagged(TAG.uuid, hexToBytes(requestId.replaceAll('-', '')))],
    [REQUEST.data, hexToBytes(strip0x(data))],
    [REQUEST.kind, DATA_KINDS[kind]],
    [REQUEST.path, new Tagged(TAG.path, path)],
    [REQUEST.address, hexToBytes(strip0x(signer.address))],
  ])
  if (chainId !== undefined) request.set(REQUEST.chainId, chainId)
  return {requestId, payload: {type: 'eth-sign-request', cbor: bytesToHex(encode(request))}}
}

/** Reads an "eth-signature" record. The signature is r, s and v; the v of a legacy transaction may take several bytes. */
export async function readSignature(cborHex: string): Promise<{requestId: string; signature: Hex}> {
  const record = await URRecord.decode(cborHex)
  const signature = record.hex(SIGNATURE.bytes)
  if (signature.length < 2 * 65) throw unreadable()
  const requestId = record.hex(SIGNATURE.id).replace(/^(.{8})(.{4})(.{4})(.{4})/, '$1-$2-$3-$4-')
  return {requestId, signature: `0x${signature}`}
}
