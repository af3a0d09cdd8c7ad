import {secp256k1} from '@noble/curves/secp256k1.js'
import {hexToBytes} from '@noble/hashes/utils.js'
import {HDKey} from '@scure/bip32'
import {addressOfPublicKey} from '@/core/keyring/signing/keyPair'

/** A public key from which those below it can be derived without the device. Hex text without 0x. */
export interface ExtendedKey {
  publicKey: string
  chainCode: string
}

/** Fails for bytes that are no public key. */
export function addressOfKey(publicKey: string): string {
  return addressOfPublicKey(secp256k1.Point.fromHex(publicKey).toBytes(false))
}

/** The address that lies the given steps below the key. */
export function addressBelow({publicKey, chainCode}: ExtendedKey, steps: number[]): string {
  const parent = new HDKey({publicKey: hexToBytes(publicKey), chainCode: hexToBytes(chainCode)})
  const child = steps.reduce((key, step) => key.deriveChild(step), parent)
  if (!child.publicKey) throw new Error('The derived key has no public part')
  return addressOfPublicKey(secp256k1.Point.fromBytes(child.publicKey).toBytes(false))
}
