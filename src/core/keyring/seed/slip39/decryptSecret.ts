import {concatBytes} from '@noble/hashes/utils.js'
import {stretch} from '../../vault/stretch'
import type {EncryptedSecret} from './combineShares'

const FEISTEL_ROUNDS = [3, 2, 1, 0]
const BASE_ITERATIONS = 10_000

/** Any passphrase opens the secret, each to another wallet. */
export async function decryptSecret(secret: EncryptedSecret, passphrase: string): Promise<Uint8Array> {
  const {value, extendable, identifier, iterationExponent} = secret
  const text = new TextEncoder()
  const prefix = extendable
    ? new Uint8Array()
    : concatBytes(text.encode('shamir'), Uint8Array.of(identifier >> 8, identifier & 0xff))

  let left = value.subarray(0, value.length / 2)
  let right = value.subarray(value.length / 2)
  for (const round of FEISTEL_ROUNDS) {
    const mask = await stretch({
      hash: 'SHA-256',
      password: concatBytes(Uint8Array.of(round), text.encode(passphrase)),
      salt: concatBytes(prefix, right),
      rounds: (BASE_ITERATIONS << iterationExponent) / FEISTEL_ROUNDS.length,
      length: right.length,
    })
    const previous = left
    left = right
    right = mask.map((byte, index) => byte ^ (previous[index] ?? 0))
  }
  return concatBytes(right, left)
}
