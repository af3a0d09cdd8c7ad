/*
 * Keeps what a scanned sync code told about a Keystone, and signs by exchanging codes with it.
 * `submitCryptoHDKey` or `submitCryptoAccount` sets `#device`, from which addresses are derived or
 * looked up. A signing becomes the one request in `#pending`; `change` tells the screen to show
 * it, and `submitSignature` completes it if the ids match. Signing relies on the detail stored
 * with each address, not on `#device`, so a later sync of another kind does not change the path of
 * an imported address.
 */
import {EventEmitter} from 'eventemitter3'
import type {Hex} from 'viem'
import {hexToBigInt, slice, stringToHex} from 'viem/utils'
import {isRecord} from '@/core/foundation/isRecord'
import type {BrandedAccount, IndexedAddress, TypedDataVersion, UnsignedTransaction} from '@/core/keyring/Keyring'
import {HARDWARE_KEYRING_TYPES, KEYRING_TYPE} from '@/core/keyring/keyringTypes'
import {HD_PATH_TEMPLATES, isDerivationIndex, isHDPathType, type LedgerHDPathType} from '@/core/keyring/seed/hdPaths'
import {isLegacy, transactionBytes} from '@/core/keyring/signing/transactionBytes'
import {completeTypedData} from '@/core/keyring/signing/typedDataHash'
import {DeviceKeyring, type DeviceRequest, type HardwareAccountInfo} from '../keyring/DeviceKeyring'
import {indexesBetween, pathForIndex} from '../keyring/devicePaths'
import {readStoredAccounts} from '../keyring/storedAccounts'
import {type DataToSign, makeSignRequest, type QRSignRequest, readSignature} from './signRequest'
import {addressAt, isSyncedDevice, readCryptoAccount, readCryptoHDKey, type SyncedDevice} from './syncedDevice'

interface KeystoneAccountDetail {
  /** Counts from 0. */
  index: number
  hdPathType: LedgerHDPathType
  /**
   * Copied from the device at import, and named in each request for this address.
   */
  fingerprint: number
}

type Request = DeviceRequest<KeystoneAccountDetail>

/** The synced Keystone and its addresses. It holds no keys, and never reaches the device: a screen carries the codes. */
export class KeystoneKeyring extends DeviceKeyring<KeystoneAccountDetail> {
  static readonly type = KEYRING_TYPE.KeystoneKeyring
  readonly type = KEYRING_TYPE.KeystoneKeyring
  /** Tells when `signRequest` has changed. */
  readonly interaction = new EventEmitter<{change: []}>()
  protected readonly brand = HARDWARE_KEYRING_TYPES.Keystone.brandName
  #device?: SyncedDevice
  /**
   * At most one request waits. `answer` resolves the promise that `#ask` returned for it.
   */
  #pending?: {request: QRSignRequest; answer(signature: Hex): void}

  async serialize() {
    return {device: this.#device, accounts: this.accounts, accountDetails: this.accountDetails}
  }

  async deserialize(data: unknown) {
    const device = isRecord(data) ? data.device : undefined
    if (device !== undefined && !isSyncedDevice(device)) throw this.failure('malformed')
    // Throws before anything is assigned, and `#device` is set only afterwards, so malformed data
    // leaves the keyring as it was.
    Object.assign(this, readStoredAccounts(data, isDetail))
    this.#device = device
  }

  async submitCryptoHDKey(cborHex: string) {
    // Assigned only once the record has been read; a code that fails leaves the former device in
    // place.
    this.#device = await readCryptoHDKey(cborHex)
  }

  async submitCryptoAccount(cborHex: string) {
    this.#device = await readCryptoAccount(cborHex)
  }

  isReady(): boolean {
    return this.#device !== undefined
  }

  override forgetDevice() {
    super.forgetDevice()
    this.#device = undefined
  }

  getCurrentUsedHDPathType(): LedgerHDPathType {
    return this.#synced.hdPathType
  }

  /** Nothing when any number of addresses can be derived. */
  getMaxAccountLimit(): number | undefined {
    // Also undefined while no device is synced, where `getCurrentUsedHDPathType` throws instead.
    return this.#device?.hdPathType === 'LedgerLive' ? this.#device.addresses.length : undefined
  }

  /** Indexes count from 0, and `to` is left out. */
  async getAddresses(from: number, to: number): Promise<IndexedAddress[]> {
    return indexesBetween(from, to).flatMap(index => {
      const address = addressAt(this.#synced, index)
      // Skips indexes beyond a Ledger Live list: with two addresses, from 1 to 3 gives only the
      // one numbered 2.
      return address ? [{address, index: index + 1}] : []
    })
  }

  async getAccountsWithBrand(): Promise<BrandedAccount[]> {
    return this.accounts.map(address => ({address, brandName: this.brand}))
  }

  getAccountInfo(address: string): HardwareAccountInfo | undefined {
    const detail = this.getDetail(address)
    return detail && {address, index: detail.index + 1, hdPathType: detail.hdPathType}
  }

  /** The request that waits for its signature. */
  get signRequest(): QRSignRequest | undefined {
    return this.#pending?.request
  }

  /** Completes the waiting signing with an "eth-signature" record. False when that answers another request. */
  async submitSignature(cborHex: string): Promise<boolean> {
    const {requestId, signature} = await readSignature(cborHex)
    // A late answer to a withdrawn request ends here, and the request that waits now stays open.
    if (requestId !== this.#pending?.request.requestId) return false
    this.#pending.answer(signature)
    return true
  }

  protected async readAccount(index: number) {
    const device = this.#synced
    const address = addressAt(device, index)
    if (!address) throw this.failure('notListed', {number: index + 1})
    return {address, detail: {index, hdPathType: device.hdPathType, fingerprint: device.fingerprint}}
  }

  protected async askTransaction(request: Request, transaction: UnsignedTransaction) {
    const signature = await this.#ask(request, {
      kind: isLegacy(transaction) ? 'legacyTransaction' : 'typedTransaction',
      data: transactionBytes(transaction),
      chainId: Number(transaction.chainId),
    })
    // Without `to` the part runs to the end, because v can be longer than a byte: on chain 137 a
    // legacy v is 309 or 310. `readSignature` has made sure that at least one byte is there.
    const part = (from: number, to?: number) => hexToBigInt(slice(signature, from, to))
    return {r: part(0, 32), s: part(32, 64), v: part(64)}
  }

  protected askPersonalMessage(request: Request, data: Hex) {
    return this.#ask(request, {kind: 'message', data})
  }

  protected async askTypedData(request: Request, data: unknown, version: TypedDataVersion) {
    // Refused before a request is made, so no code is shown for it.
    if (version === 'V1') throw this.failure('typedDataV3')
    return this.#ask(request, {kind: 'typedData', data: stringToHex(JSON.stringify(completeTypedData(data)))})
  }

  get #synced(): SyncedDevice {
    if (!this.#device) throw this.failure('noneSynced')
    return this.#device
  }

  async #ask({address, detail, signal}: Request, data: DataToSign): Promise<Hex> {
    const path = pathForIndex(HD_PATH_TEMPLATES[detail.hdPathType], detail.index)
    const request = await makeSignRequest(data, {address, path, fingerprint: detail.fingerprint})
    // The signing may have been cancelled while the request was being built. The listener below
    // would not hear of an abort that is already past, and the request would stay on the screen.
    this.assertWanted(signal)
    const withdraw = () => {
      // Runs on abort and again after an answer. The comparison makes a second run harmless and
      // keeps an old signing from removing the request of a newer one.
      if (this.signRequest !== request) return
      this.#pending = undefined
      this.interaction.emit('change')
    }
    signal.addEventListener('abort', withdraw)
    return new Promise<Hex>(answer => {
      // Set before the event, so that a listener finds the new request in `signRequest`.
      this.#pending = {request, answer}
      this.interaction.emit('change')
    }).finally(withdraw)
  }
}

/**
 * Guards stored details: one that fails makes `readStoredAccounts` reject the whole entry.
 */
function isDetail(value: unknown): value is KeystoneAccountDetail {
  if (!isRecord(value)) return false
  return isDerivationIndex(value.index) && isHDPathType(value.hdPathType) && typeof value.fingerprint === 'number'
}
