/*
 * Holds a list of private keys, each beside its address, and gives the signing code of the base
 * class the key for an address. Construction and `deserialize` both build entries through
 * `toWallet`, and lookups go through `#find`, which throws for an unknown address. The order of
 * the keys is kept in what is listed and serialized.
 */
import {bytesToHex} from '@noble/hashes/utils.js'
import {isSameAddress} from '@/core/foundation/format/address'
import {KEYRING_TYPE} from '../keyringTypes'
import {addressOfPrivateKey, parsePrivateKey} from '../signing/keyPair'
import {KeyHoldingKeyring} from './KeyHoldingKeyring'

interface Wallet {
  address: string
  privateKey: Uint8Array
}

/** Imported private keys, one account each. */
export class SimpleKeyring extends KeyHoldingKeyring {
  static readonly type = KEYRING_TYPE.SimpleKeyring
  readonly type = KEYRING_TYPE.SimpleKeyring
  byImport?: boolean
  #wallets: Wallet[]

  /** Private keys as hex text. */
  constructor(privateKeys: string[] = []) {
    super()
    // The arrow function keeps `map` from passing the position as the `address` argument.
    this.#wallets = privateKeys.map(hex => toWallet(hex))
  }

  async serialize(): Promise<string[]> {
    return this.#wallets.map(({privateKey}) => bytesToHex(privateKey))
  }

  async deserialize(privateKeys: unknown, addresses: string[] = []) {
    if (!Array.isArray(privateKeys)) throw new Error('The keyring data is not a list of private keys')
    // Addresses are matched to keys by position, so they count only when there are as many. With
    // two keys and one address, both addresses are derived from the keys.
    const isComplete = addresses.length === privateKeys.length
    this.#wallets = privateKeys.map((hex, index) => toWallet(hex, isComplete ? addresses[index] : undefined))
  }

  async getAccounts(): Promise<string[]> {
    return this.#wallets.map(({address}) => address)
  }

  removeAccount(address: string) {
    const wallet = this.#find(address)
    // Compares the entry itself, so only the first match goes if a key was imported twice.
    this.#wallets = this.#wallets.filter(other => other !== wallet)
  }

  protected async privateKeyOf(address: string) {
    return this.#find(address).privateKey
  }

  #find(address: string): Wallet {
    const wallet = this.#wallets.find(other => isSameAddress(other.address, address))
    if (!wallet) throw new Error(`Address ${address} not found in this keyring`)
    return wallet
  }
}

function toWallet(hex: string, address?: string): Wallet {
  const privateKey = parsePrivateKey(hex)
  return {address: address ?? addressOfPrivateKey(privateKey), privateKey}
}
