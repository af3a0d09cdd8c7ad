import {secp256k1} from '@noble/curves/secp256k1.js'
import {keccak_256} from '@noble/hashes/sha3.js'
import {bytesToHex, hexToBytes} from '@noble/hashes/utils.js'
import {strip0x} from '@/core/foundation/format/address'

/** Address of the key's account, lower-case with 0x. Fails on bytes that are no key of the curve. */
export function addressOfPrivateKey(privateKey: Uint8Array): string {
  return addressOfPublicKey(secp256k1.getPublicKey(privateKey, false))
}

/** `publicKey` is uncompressed, with its prefix byte. */
export function addressOfPublicKey(publicKey: Uint8Array): string {
  return `0x${bytesToHex(keccak_256(publicKey.subarray(1)).subarray(-20))}`
}

export function parsePrivateKey(hex: string): Uint8Array {
  const key = hexToBytes(strip0x(hex))
  if (!secp256k1.utils.isValidSecretKey(key)) throw new Error('The private key is invalid')
  return key
}

interface HashSignature {
  r: bigint
  s: bigint
  /** 0 or 1: which of the two possible public keys signed. */
  recovery: number
}

export function signHash(hash: Uint8Array, privateKey: Uint8Array): HashSignature {
  const bytes = secp256k1.sign(hash, privateKey, {prehash: false, format: 'recovered'})
  const {r, s, recovery} = secp256k1.Signature.fromBytes(bytes, 'recovered')
  if (recovery === undefined) throw new Error('The signature has no recovery bit')
  return {r, s, recovery}
}
