import type {Hex} from 'viem'
import {isSameAddress, strip0x} from '@/core/foundation/format/address'
import type {IndexedAddress, TypedDataVersion, UnsignedTransaction} from '@/core/keyring/Keyring'
import {KEYRING_TYPE} from '@/core/keyring/keyringTypes'
import {HD_PATH_TEMPLATES, hdPathTypeOf, type LedgerHDPathType} from '@/core/keyring/seed/hdPaths'
import {transactionBytes} from '@/core/keyring/signing/transactionBytes'
import {typedDataParts} from '@/core/keyring/signing/typedDataHash'
import {t} from '@/i18n'
import {reportError} from '@/platform/crashReports'
import type {LedgerSession} from '@/platform/ledger'
import {DeviceKeyring, type DeviceRequest, type HardwareAccountInfo} from '../keyring/DeviceKeyring'
import {pathForIndex, readPath} from '../keyring/devicePaths'
import {LedgerConnection, signatureText, signRawTransaction} from './LedgerConnection'
import {type LedgerAccountDetail, readStoredLedger, type StoredLedger} from './storedLedger'

type Request = DeviceRequest<LedgerAccountDetail>

/** The first addresses of each kind of path. */
export type InitialAccounts = Record<LedgerHDPathType, IndexedAddress[]>

const INITIAL_COUNT = 3

/** The addresses of all of a person's Ledgers. It holds no keys. */
export class LedgerKeyring extends DeviceKeyring<LedgerAccountDetail> {
  static readonly type = KEYRING_TYPE.LedgerKeyring
  readonly type = KEYRING_TYPE.LedgerKeyring
  readonly connection = new LedgerConnection()
  hdPath = HD_PATH_TEMPLATES.Legacy
  hasHIDPermission: unknown = null
  usedHDPathTypeList: StoredLedger['usedHDPathTypeList'] = {}
  protected readonly brand = 'Ledger'

  async serialize(): Promise<StoredLedger> {
    const {hdPath, accounts, accountDetails, hasHIDPermission, usedHDPathTypeList} = this
    return {hdPath, accounts, accountDetails, hasHIDPermission, usedHDPathTypeList}
  }

  async deserialize(data: unknown) {
    Object.assign(this, readStoredLedger(data))
  }

  setHDPathType(type: LedgerHDPathType) {
    this.hdPath = HD_PATH_TEMPLATES[type]
  }

  /** Takes the kind of path and remembers it for the connected device. Nothing changes when that does not answer. */
  async setCurrentUsedHDPathType(type: LedgerHDPathType) {
    const deviceKey = await this.#getPathBasePublicKey('Legacy')
    this.usedHDPathTypeList = {...this.usedHDPathTypeList, [deviceKey]: type}
    this.setHDPathType(type)
  }

  async getCurrentUsedHDPathType(): Promise<LedgerHDPathType | undefined> {
    return this.usedHDPathTypeList[await this.#getPathBasePublicKey('Legacy')]
  }

  /** Indexes count from 0, and `to` is left out. */
  async getAddresses(from: number, to: number, basePath = this.hdPath): Promise<IndexedAddress[]> {
    const addresses: IndexedAddress[] = []
    for (let index = from; index < to; index++) {
      const {address} = await this.connection.getAddress(pathForIndex(basePath, index))
      addresses.push({address, index: index + 1})
    }
    return addresses
  }

  async getInitialAccounts(): Promise<InitialAccounts> {
    const firstOf = (type: LedgerHDPathType) => this.getAddresses(0, INITIAL_COUNT, HD_PATH_TEMPLATES[type])
    return {LedgerLive: await firstOf('LedgerLive'), BIP44: await firstOf('BIP44'), Legacy: await firstOf('Legacy')}
  }

  getAccountInfo(address: string): (HardwareAccountInfo & Omit<LedgerAccountDetail, 'hdPath'>) | undefined {
    const detail = this.getDetail(address)
    if (!detail) return undefined
    const {hdPath, hdPathBasePublicKey, deviceId} = detail
    const {hdPathType, index} = readPath(hdPath)
    return {address, index: index + 1, hdPathType, hdPathBasePublicKey, deviceId}
  }

  /** The imported addresses that the connected device has under the present kind of path. */
  async getCurrentAccounts(): Promise<string[]> {
    const type = hdPathTypeOf(this.hdPath)
    const key = await this.#getPathBasePublicKey(type)
    const [first] = await this.getAddresses(0, 1)
    for (const address of this.accounts) await this.#fixAccountDetail(address)
    // The first address of BIP44 is stored with the key of Ledger Live, which begins with the same one.
    return this.accounts.filter(
      address => this.getDetail(address)?.hdPathBasePublicKey === key || isSameAddress(address, first?.address),
    )
  }

  /** An address that knows its device keeps it. */
  fixDeviceId(address: string, deviceId: string) {
    const detail = this.getDetail(address)
    if (detail && !detail.deviceId) this.setDetail(address, {...detail, deviceId})
  }

  protected async readAccount(index: number) {
    const hdPath = pathForIndex(this.hdPath, index)
    const {address} = await this.connection.getAddress(hdPath)
    return {address, detail: {hdPath, ...(await this.#describePath(hdPath)), deviceId: this.connection.deviceId}}
  }

  protected askTransaction(request: Request, transaction: UnsignedTransaction) {
    return this.#onDevice(request, (session, path) => signRawTransaction(session, path, transactionBytes(transaction)))
  }

  protected async askPersonalMessage(request: Request, data: Hex) {
    if (data === '0x') throw this.failure('emptyMessage')
    return signatureText(await this.#onDevice(request, ({eth}, path) => eth.signPersonalMessage(path, strip0x(data))))
  }

  protected async askTypedData(request: Request, data: unknown, version: TypedDataVersion) {
    if (version !== 'V4') throw this.failure('typedDataV4')
    const {domainHash, messageHash} = typedDataParts(data)
    const signature = await this.#onDevice(request, ({eth}, path) =>
      eth.signEIP712HashedMessage(path, strip0x(domainHash), strip0x(messageHash)),
    )
    return signatureText(signature)
  }

  /** Asks only a device that has the address. */
  async #onDevice<Answer>(request: Request, sign: (session: LedgerSession, path: string) => Promise<Answer>) {
    const {address, detail, signal} = request
    const {connection} = this
    connection.deviceId ??= detail.deviceId
    signal.addEventListener('abort', () => connection.disconnect())
    try {
      await connection.cleanUp()
      const session = await connection.makeApp()
      // Connecting takes seconds, and by now the device may be busy with the next signing.
      this.assertWanted(signal)
      const found = await session.eth.getAddress(detail.hdPath, false, true)
      this.assertWanted(signal)
      if (!isSameAddress(found.address, address)) {
        // Otherwise this device would be taken for the right one whenever it is near. One that was picked because the
        // right one was off says nothing about that.
        if (connection.deviceId === detail.deviceId) this.setDetail(address, {...detail, deviceId: undefined})
        throw this.failure('otherDevice', {address})
      }
      return await sign(session, detail.hdPath)
    } catch (error) {
      throw withNameInMessage(error)
    } finally {
      // After a cancellation the connection may belong to the next signing.
      if (!signal.aborted) void connection.cleanUp().catch(reportError)
    }
  }

  /** Completes a detail of the older stored form, once its device is there. The next write stores it. */
  async #fixAccountDetail(address: string) {
    const detail = this.getDetail(address)
    if (!detail || detail.hdPathBasePublicKey) return
    const found = await this.connection.getAddress(detail.hdPath)
    if (!isSameAddress(found.address, address)) return
    this.setDetail(address, {...detail, ...(await this.#describePath(detail.hdPath))})
  }

  async #describePath(path: string) {
    const {hdPathType} = readPath(path)
    return {hdPathType, hdPathBasePublicKey: await this.#getPathBasePublicKey(hdPathType)}
  }

  async #getPathBasePublicKey(type: LedgerHDPathType): Promise<string> {
    return (await this.connection.getAddress(HD_PATH_TEMPLATES[type])).publicKey
  }
}

/** Only its message reaches the waiting screen, and the transport tells some failures by their name alone. */
function withNameInMessage(error: unknown): Error {
  if (error instanceof Error && error.name === 'Error' && error.message) return error
  return new Error(String(error ?? '') || `Ledger: ${t('background.error.device.unknownWhileSigning')}`, {cause: error})
}
