import {secp256k1} from '@noble/curves/secp256k1.js'
import {hmac} from '@noble/hashes/hmac.js'
import {sha512} from '@noble/hashes/sha2.js'
import {bytesToHex, concatBytes} from '@noble/hashes/utils.js'
import {HDKey} from '@scure/bip32'
import {addressOfPublicKey} from '../signing/keyPair'
import {HD_PATH_TEMPLATES, stepsTo} from './hdPaths'

type Point = typeof secp256k1.Point.BASE

/** All keys of one seed. */
export class SeedWallet {
  /** Tells this seed from others: the compressed public key at the BIP44 base path. */
  readonly publicKey: string
  readonly #root: HDKey
  /** Most of the way to an address is the same for its neighbours. */
  readonly #nodes = new Map<string, HDKey>()
  /** Decompressing a public key costs a square root, and neighbours have the same parent. */
  readonly #points = new WeakMap<HDKey, Point>()

  constructor(seed: Uint8Array) {
    this.#root = HDKey.fromMasterSeed(seed)
    this.publicKey = bytesToHex(publicPartsOf(this.#node(HD_PATH_TEMPLATES.BIP44)).publicKey)
  }

  addressAt(template: string, index: number): string {
    const {parent, child} = this.#parentOf(template, index)
    return addressOfPublicKey(childPublicKey(parent, this.#pointOf(parent), child))
  }

  privateKeyAt(template: string, index: number): Uint8Array {
    const {parent, child} = this.#parentOf(template, index)
    const {privateKey} = parent.deriveChild(child)
    if (!privateKey) throw new Error('The derived key has no private part')
    return privateKey
  }

  #parentOf(template: string, index: number): {parent: HDKey; child: number} {
    const {path, steps, child} = stepsTo(template, index)
    return {parent: steps.reduce((key, step) => key.deriveChild(step), this.#node(path)), child}
  }

  #pointOf(key: HDKey): Point {
    const point = this.#points.get(key) ?? secp256k1.Point.fromBytes(publicPartsOf(key).publicKey)
    this.#points.set(key, point)
    return point
  }

  #node(path: string): HDKey {
    const node = this.#nodes.get(path) ?? this.#root.derive(path)
    this.#nodes.set(path, node)
    return node
  }
}

/**
 * The uncompressed public key of a child that is not hardened (BIP-32). It comes from public parts alone, so the
 * multiplication needs no protection against being timed. `parentPoint` is the parent's public key, decompressed.
 */
function childPublicKey(parent: HDKey, parentPoint: Point, child: number): Uint8Array {
  const {publicKey, chainCode} = publicPartsOf(parent)
  const number = new Uint8Array(4)
  new DataView(number.buffer).setUint32(0, child)
  const tweak = hmac(sha512, chainCode, concatBytes(publicKey, number)).subarray(0, 32)
  const {BASE, Fn} = secp256k1.Point
  return BASE.multiplyUnsafe(Fn.fromBytes(tweak)).add(parentPoint).toBytes(false)
}

function publicPartsOf({publicKey, chainCode}: HDKey): {publicKey: Uint8Array; chainCode: Uint8Array} {
  if (!publicKey || !chainCode) throw new Error('The derived key has no public part')
  return {publicKey, chainCode}
}
