import {type Hex, parseSignature, recoverTransactionAddress, serializeSignature} from 'viem'
import {bytesToHex, getAddress, hashMessage, recoverAddress} from 'viem/utils'
import {add0x, isSameAddress} from '@/core/foundation/format/address'
import type {
  SignedTransaction,
  SignOptions,
  TransactionSignature,
  TypedDataVersion,
  UnsignedTransaction,
} from '@/core/keyring/Keyring'
import type {LedgerHDPathType} from '@/core/keyring/seed/hdPaths'
import {transactionBytes, vFor} from '@/core/keyring/signing/transactionBytes'
import {typedDataHash} from '@/core/keyring/signing/typedDataHash'
import {type TextIn, type TextValues, t} from '@/i18n'

/** Where an imported address lies on its device. */
export interface HardwareAccountInfo {
  address: string
  /** Counts from 1. */
  index: number
  hdPathType: LedgerHDPathType
}

/** One question to a device. */
export interface DeviceRequest<Detail> {
  address: string
  detail: Detail
  /** Aborted when nobody waits for the answer any more: the question should then leave the device. */
  signal: AbortSignal
}

const DUPLICATE = 'page.newAddress.invalidAddress'
const WRONG_SIGNER = {transaction: 'wrongTransactionSigner', message: 'wrongSigner'} as const

type DeviceFailure = TextIn<'background.error.device'>

export function tellsWrongSigner(failureText: string): boolean {
  return Object.values(WRONG_SIGNER).some(complaint => failureText.endsWith(t(`background.error.device.${complaint}`)))
}

export function isAlreadyImported(error: unknown): boolean {
  return error instanceof Error && error.message === DUPLICATE
}

/** Devices count v from 0, from 27, or from where the chain's id puts it. The last two begin with an odd number. */
const parityOf = (v: bigint) => (v < 27n ? v : v + 1n) % 2n

/**
 * What the keyrings of all hardware wallets share: the imported addresses, and the rule that no signature leaves
 * unless it is that of the address which was asked. A kind of device adds how it is asked.
 */
export abstract class DeviceKeyring<Detail = unknown> {
  abstract readonly type: string
  /** Lower-case, in the order of their import. */
  accounts: string[] = []
  /** By checksum address. */
  accountDetails: Record<string, Detail> = {}
  /** The index, from 0, of the address that `addAccounts` adds. */
  unlockedAccount = 0
  #signing?: AbortController

  /** Heads its failures. */
  protected abstract readonly brand: string
  abstract serialize(): Promise<unknown>
  abstract deserialize(data: unknown): Promise<unknown>
  /** Nothing for an address that was not imported. */
  abstract getAccountInfo(address: string): HardwareAccountInfo | undefined
  /** The address at an index from 0, with what must be kept to sign for it. */
  protected abstract readAccount(index: number): Promise<{address: string; detail: Detail}>
  protected abstract askTransaction(
    request: DeviceRequest<Detail>,
    transaction: UnsignedTransaction,
  ): Promise<TransactionSignature>
  protected abstract askPersonalMessage(request: DeviceRequest<Detail>, data: Hex): Promise<Hex>
  protected abstract askTypedData(
    request: DeviceRequest<Detail>,
    data: unknown,
    version: TypedDataVersion,
  ): Promise<Hex>

  setAccountToUnlock(index: number) {
    this.unlockedAccount = index
  }

  /** An address that is there already fails, but keeps what its device has just said of it. */
  async addAccounts(count = 1): Promise<string[]> {
    const first = this.unlockedAccount
    const added: string[] = []
    for (let index = first; index < first + count; index++) {
      const {address, detail} = await this.readAccount(index)
      this.setDetail(address, detail)
      if (this.accounts.includes(address.toLowerCase())) throw new Error(DUPLICATE)
      this.accounts = [...this.accounts, address.toLowerCase()]
      added.push(address.toLowerCase())
    }
    return added
  }

  async getAccounts(): Promise<string[]> {
    return [...this.accounts]
  }

  removeAccount(address: string) {
    if (!this.accounts.includes(address.toLowerCase())) throw new Error(`Address ${address} not found in this keyring`)
    this.accounts = this.accounts.filter(account => !isSameAddress(account, address))
    const {[getAddress(address)]: _, ...others} = this.accountDetails
    this.accountDetails = others
  }

  forgetDevice() {
    this.accounts = []
    this.accountDetails = {}
    this.unlockedAccount = 0
  }

  async exportAccount(): Promise<string> {
    throw new Error('Not supported on this device')
  }

  async signTransaction(address: string, transaction: UnsignedTransaction): Promise<SignedTransaction> {
    const {r, s, v} = await this.#ask(address, request => this.askTransaction(request, transaction))
    // With a device's own v, its signature for another chain would pass as well.
    const signature = {r, s, v: vFor(transaction, parityOf(v))}
    const signer = async () =>
      recoverTransactionAddress({serializedTransaction: transactionBytes(transaction, signature)})
    await this.#assertSigner(address, signer(), WRONG_SIGNER.transaction)
    return {...transaction, ...signature}
  }

  /** `data` is hex text. */
  signPersonalMessage(address: string, data: string): Promise<string> {
    const raw = add0x(data)
    return this.#signHash(address, hashMessage({raw}), request => this.askPersonalMessage(request, raw))
  }

  /** No device signs a bare hash. */
  signMessage(address: string, data: string): Promise<string> {
    return this.signPersonalMessage(address, data)
  }

  async signTypedData(address: string, data: unknown, {version = 'V1'}: SignOptions = {}): Promise<string> {
    const hash = bytesToHex(typedDataHash(data, version))
    return this.#signHash(address, hash, request => this.askTypedData(request, data, version))
  }

  /** Makes the signing that waits for the device fail at once. Tells whether there was one. */
  cancelSigning(): boolean {
    const signing = this.#signing
    this.#signing = undefined
    signing?.abort()
    return signing !== undefined
  }

  protected getDetail(address: string): Detail | undefined {
    return this.accountDetails[getAddress(address)]
  }

  protected requireDetail(address: string): Detail {
    const detail = this.getDetail(address)
    if (!detail) throw this.failure('accountNotFound', {address: getAddress(address)})
    return detail
  }

  protected setDetail(address: string, detail: Detail) {
    this.accountDetails = {...this.accountDetails, [getAddress(address)]: detail}
  }

  /** For the pauses of a signing: one that was cancelled meanwhile must not go on to the device. */
  protected assertWanted(signal: AbortSignal) {
    if (signal.aborted) throw this.failure('cancelled')
  }

  protected failure(name: DeviceFailure, values?: TextValues): Error {
    return new Error(`${this.brand}: ${t(`background.error.device.${name}`, values)}`)
  }

  /** Contracts take a signature that ends in 27 or 28 alone. Some devices count from 0. */
  async #signHash(address: string, hash: Hex, ask: (request: DeviceRequest<Detail>) => Promise<Hex>): Promise<Hex> {
    const signature = await this.#ask(address, ask)
    const signer = recoverAddress({hash, signature})
    await this.#assertSigner(address, signer, WRONG_SIGNER.message)
    return serializeSignature(parseSignature(signature))
  }

  /** A signature from which no signer can be recovered is as wrong as that of another one. */
  async #assertSigner(address: string, signer: Promise<string>, complaint: DeviceFailure) {
    if (!isSameAddress(await signer.catch(() => undefined), address)) throw this.failure(complaint)
  }

  /** A device shows one question at a time, so a new one ends the one before it. */
  async #ask<Answer>(address: string, ask: (request: DeviceRequest<Detail>) => Promise<Answer>): Promise<Answer> {
    const detail = this.requireDetail(address)
    this.cancelSigning()
    const signing = new AbortController()
    this.#signing = signing
    const {signal} = signing
    const cancelled = new Promise<never>((_, reject) =>
      signal.addEventListener('abort', () => reject(this.failure('cancelled'))),
    )
    try {
      return await Promise.race([cancelled, ask({address, detail, signal})])
    } finally {
      if (this.#signing === signing) this.#signing = undefined
    }
  }
}
