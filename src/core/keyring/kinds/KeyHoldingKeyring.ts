/*
 * Turns transactions, messages and typed data into signatures with keys that a subclass hands out
 * through `privateKeyOf`. No key is kept here: each call asks for it again, so a subclass can
 * refuse at that moment. The message methods reduce their input to a hash and share `#sign`, while
 * a transaction is hashed and signed on its own path because its `v` depends on the transaction.
 */
import {bytesToHex, hexToBytes} from '@noble/hashes/utils.js'
import {hashMessage, keccak256} from 'viem/utils'
import {add0x, strip0x} from '@/core/foundation/format/address'
import type {SignedTransaction, SignOptions, UnsignedTransaction} from '../Keyring'
import {signHash} from '../signing/keyPair'
import {transactionBytes, vFor} from '../signing/transactionBytes'
import {typedDataHash} from '../signing/typedDataHash'

/** What keyrings can do that have the private keys of their accounts. */
export abstract class KeyHoldingKeyring {
  /** Fails when the keyring does not hold the address, or not its key. */
  protected abstract privateKeyOf(address: string): Promise<Uint8Array>

  async exportAccount(address: string): Promise<string> {
    return bytesToHex(await this.privateKeyOf(address))
  }

  async signTransaction(address: string, transaction: UnsignedTransaction): Promise<SignedTransaction> {
    const privateKey = await this.privateKeyOf(address)
    const {r, s, recovery} = signHash(keccak256(transactionBytes(transaction), 'bytes'), privateKey)
    return {...transaction, r, s, v: vFor(transaction, BigInt(recovery))}
  }

  /** Signs a hash as it is. */
  async signMessage(address: string, hash: string): Promise<string> {
    return this.#sign(address, hexToBytes(strip0x(hash)))
  }

  /**
   * `raw` makes viem hash the bytes that the hex stands for, not its characters, after adding the
   * personal message prefix.
   */
  async signPersonalMessage(address: string, data: string): Promise<string> {
    return this.#sign(address, hexToBytes(hashMessage({raw: add0x(data)}).slice(2)))
  }

  async signTypedData(address: string, data: unknown, {version = 'V1'}: SignOptions = {}): Promise<string> {
    return this.#sign(address, typedDataHash(data, version))
  }

  async #sign(address: string, hash: Uint8Array): Promise<string> {
    // Checked before the key is fetched, so input of another length never reaches it.
    if (hash.length !== 32) throw new Error('Only a hash of 32 bytes can be signed')
    const {r, s, recovery} = signHash(hash, await this.privateKeyOf(address))
    // The last byte is 27 or 28: recovery 0 gives `1b`, recovery 1 gives `1c`.
    return `0x${word(r)}${word(s)}${(27 + recovery).toString(16)}`
  }
}

/**
 * Pads to 32 bytes: 1n becomes 63 zeros and a 1. Without it a small `r` would shift `s` and the
 * last byte.
 */
const word = (value: bigint) => value.toString(16).padStart(64, '0')
