import {subtle} from '@/platform/crypto'

interface StretchOptions {
  hash: 'SHA-256' | 'SHA-512'
  password: Uint8Array<ArrayBuffer>
  salt: Uint8Array<ArrayBuffer>
  rounds: number
  /** Bytes of the result. */
  length: number
}

/** PBKDF2, run natively: in JavaScript it takes seconds on a phone. */
export async function stretch({hash, password, salt, rounds, length}: StretchOptions): Promise<Uint8Array> {
  const secret = await subtle.importKey('raw', password, 'PBKDF2', false, ['deriveBits'])
  const bits = await subtle.deriveBits({name: 'PBKDF2', hash, salt, iterations: rounds}, secret, length * 8)
  return new Uint8Array(bits)
}
