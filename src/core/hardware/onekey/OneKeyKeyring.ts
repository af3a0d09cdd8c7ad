/*
 * Records which OneKey wallet each address came from, and has that wallet sign for it. Listing and
 * importing go through `unlock`, which reads one extended public key from the chosen device;
 * addresses are then derived from it without asking again, so a device must be chosen first.
 * Signing does not use that cached key. Each request goes through `#onDevice`, which opens the
 * account's own wallet, checks that it yields the address, and only then asks for a signature.
 */
import type {Hex} from 'viem'
import {numberToHex} from 'viem/utils'
import {add0x, isSameAddress, strip0x} from '@/core/foundation/format/address'
import {isRecord} from '@/core/foundation/isRecord'
import type {IndexedAddress, Quantity, TypedDataVersion, UnsignedTransaction} from '@/core/keyring/Keyring'
import {KEYRING_TYPE} from '@/core/keyring/keyringTypes'
import {HD_PATH_TEMPLATES, isDerivationIndex} from '@/core/keyring/seed/hdPaths'
import {isLegacy, toBigInt} from '@/core/keyring/signing/transactionBytes'
import {completeTypedData, typedDataParts} from '@/core/keyring/signing/typedDataHash'
import {reportError} from '@/platform/crashReports'
import type {EvmTransaction, KeyOnDevice, OneKeySdk, SdkResult} from '@/platform/onekey/OneKeySdk'
import {DeviceKeyring, type DeviceRequest, type HardwareAccountInfo} from '../keyring/DeviceKeyring'
import {indexesBetween, pathForIndex} from '../keyring/devicePaths'
import {addressBelow, addressOfKey, type ExtendedKey} from '../keyring/extendedKey'
import {readStoredAccounts} from '../keyring/storedAccounts'
import {oneKeyBridge} from './oneKeyBridge'
import {payloadOf} from './oneKeyErrors'

/** One wallet of one device. With passphrases, a device has hidden wallets beside its standard one. */
interface Wallet {
  /** The Bluetooth id. */
  connectId: string
  /** Absent for the standard wallet. */
  passphraseState?: string
}

interface OneKeyAccountDetail extends Wallet {
  /** On the BIP44 path, from 0. */
  index: number
}

type Request = DeviceRequest<OneKeyAccountDetail>

/** The addresses of all of a person's OneKeys. It holds no keys. */
export class OneKeyKeyring extends DeviceKeyring<OneKeyAccountDetail> {
  static readonly type = KEYRING_TYPE.OneKeyKeyring
  readonly type = KEYRING_TYPE.OneKeyKeyring
  protected readonly brand = 'OneKey'
  /**
   * Matters for listing and importing only, and is not serialized. Signing takes the device from
   * the account's detail.
   */
  #connectId?: string
  /**
   * The key is kept with the wallet it was read from, so an import records the right
   * `passphraseState`.
   */
  #unlocked?: {wallet: Wallet; key: ExtendedKey}

  async serialize() {
    return {accounts: this.accounts, accountDetails: this.accountDetails}
  }

  async deserialize(data: unknown) {
    Object.assign(this, readStoredAccounts(data, isDetail))
  }

  /** Chooses the device whose addresses are listed and imported. */
  setDeviceConnectId(connectId: string) {
    this.#connectId = connectId
    // The cached key belongs to the earlier choice. Choosing the same device again also drops it,
    // which lets a person move from the standard wallet to a hidden one.
    this.cleanUp()
  }

  /** Forgets what was read from the chosen device. The next list asks it again. */
  cleanUp() {
    this.#unlocked = undefined
  }

  /** Reads the key from which the chosen device's addresses come. The device may ask for its PIN and a passphrase. */
  async unlock(): Promise<{wallet: Wallet; key: ExtendedKey}> {
    if (this.#unlocked) return this.#unlocked
    const connectId = this.#connectId
    if (!connectId) throw this.failure('noneSelected')
    const sdk = await oneKeyBridge.init()
    // This must come before the key is read: the state names the wallet, and `findKey` passes it
    // on so that the key comes from that same wallet.
    const wallet = {connectId, passphraseState: payloadOf(await sdk.getPassphraseState(connectId))}
    const key = await readKey(sdk, await findKey(sdk, wallet, HD_PATH_TEMPLATES.BIP44))
    // Another device may have been chosen during the wait. The caller still gets the key it asked
    // for, but it is not cached under the new choice.
    if (this.#connectId === connectId) this.#unlocked = {wallet, key}
    return {wallet, key}
  }

  /** Indexes count from 0, and `to` is left out. */
  async getAddresses(from: number, to: number): Promise<IndexedAddress[]> {
    const {key} = await this.unlock()
    // The key sits at the base path, so one step down gives an address. The given index counts
    // from 1: a range from 0 to 3 yields 1, 2 and 3.
    return indexesBetween(from, to).map(index => ({address: addressBelow(key, [index]), index: index + 1}))
  }

  getAccountInfo(address: string): (HardwareAccountInfo & {connectId: string}) | undefined {
    const detail = this.getDetail(address)
    // The stored index counts from 0 and the given one from 1, so a stored 2 comes out as 3.
    return detail && {address, index: detail.index + 1, hdPathType: 'BIP44', connectId: detail.connectId}
  }

  /** Binds the address to another device. Fails when that one does not have it. */
  async fixConnectId(address: string, connectId: string) {
    // A changed copy is checked first and stored after. When the check throws, the old binding
    // stays as it was.
    const detail = {...this.requireDetail(address), connectId}
    await this.#findKeyOf(await oneKeyBridge.init(), address, detail)
    this.setDetail(address, detail)
  }

  protected async readAccount(index: number) {
    const {wallet, key} = await this.unlock()
    // The whole wallet goes into the detail, so that signing can later open the same hidden
    // wallet.
    return {address: addressBelow(key, [index]), detail: {...wallet, index}}
  }

  protected async askTransaction(request: Request, unsigned: UnsignedTransaction) {
    const transaction = toEvmTransaction(unsigned)
    const {r, s, v} = await this.#onDevice(request, (sdk, [connectId, deviceId, key]) =>
      sdk.evmSignTransaction(connectId, deviceId, {...key, transaction}),
    )
    return {r: BigInt(r), s: BigInt(s), v: BigInt(v)}
  }

  protected async askPersonalMessage(request: Request, data: Hex) {
    // The message goes out as bare hex digits: 0x6869 is passed as 6869.
    const {signature} = await this.#onDevice(request, (sdk, [connectId, deviceId, key]) =>
      sdk.evmSignMessage(connectId, deviceId, {...key, messageHex: strip0x(data)}),
    )
    return add0x(signature)
  }

  protected async askTypedData(request: Request, data: unknown, version: TypedDataVersion) {
    if (version === 'V1') throw this.failure('typedDataV3')
    // Only V4 turns `metamaskV4Compat` on. The parts from `typedDataParts` travel beside the
    // completed data in the same call.
    const params = {data: completeTypedData(data), metamaskV4Compat: version === 'V4', ...typedDataParts(data)}
    const {signature} = await this.#onDevice(request, (sdk, [connectId, deviceId, key]) =>
      sdk.evmSignTypedData(connectId, deviceId, {...key, ...params}),
    )
    return add0x(signature)
  }

  /** Asks only a device that has the address. */
  async #onDevice<Answer>(request: Request, sign: (sdk: OneKeySdk, key: KeyOnDevice) => Promise<SdkResult<Answer>>) {
    const {address, detail, signal} = request
    // Registered before the first wait, so an abort while the SDK starts is not missed. Nothing
    // awaits the cancel, so its failure is reported here.
    signal.addEventListener('abort', () => void oneKeyBridge.cancel(detail.connectId).catch(reportError))
    const sdk = await oneKeyBridge.init()
    this.assertWanted(signal)
    const key = await this.#findKeyOf(sdk, address, detail)
    // The check is repeated because reading the key takes time, and a request given up meanwhile
    // must not appear on the device.
    this.assertWanted(signal)
    return payloadOf(await sign(sdk, key))
  }

  async #findKeyOf(sdk: OneKeySdk, address: string, detail: OneKeyAccountDetail): Promise<KeyOnDevice> {
    const key = await findKey(sdk, detail, pathForIndex(HD_PATH_TEMPLATES.BIP44, detail.index))
    const {publicKey} = await readKey(sdk, key)
    // Another seed or passphrase gives another key, and so another address. Comparing here stops
    // both signing and rebinding before they take effect.
    if (isSameAddress(addressOfKey(publicKey), address)) return key
    throw this.failure('otherDevice', {address})
  }
}

/** The device's id is asked each time: one that was reset and given the same seed again has a new id. */
async function findKey(sdk: OneKeySdk, {connectId, passphraseState}: Wallet, path: string): Promise<KeyOnDevice> {
  const features = payloadOf(await sdk.getFeatures(connectId))
  // A wallet without a `passphraseState` is the standard one, and `useEmptyPassphrase` is then
  // true. The two settings therefore never ask for different wallets.
  return [connectId, features.device_id ?? '', {path, passphraseState, useEmptyPassphrase: !passphraseState}]
}

async function readKey(sdk: OneKeySdk, [connectId, deviceId, key]: KeyOnDevice): Promise<ExtendedKey> {
  // The key is read without being shown on the device, since this happens before every signature.
  const {node} = payloadOf(await sdk.evmGetPublicKey(connectId, deviceId, {...key, showOnOneKey: false}))
  return {publicKey: node.public_key, chainCode: node.chain_code}
}

function toEvmTransaction(transaction: UnsignedTransaction): EvmTransaction {
  const {chainId, nonce, gasLimit, to, value, data, gasPrice, maxFeePerGas, maxPriorityFeePerGas} = transaction
  const hex = (quantity: Quantity | undefined) => numberToHex(toBigInt(quantity))
  // The fee fields exclude each other: a legacy transaction carries `gasPrice` alone, any other
  // the two EIP-1559 fees.
  const fees = isLegacy(transaction)
    ? {gasPrice: hex(gasPrice)}
    : {maxFeePerGas: hex(maxFeePerGas), maxPriorityFeePerGas: hex(maxPriorityFeePerGas)}
  // The chain id goes as a number and the other quantities as hex, so a gas limit of 21000 becomes
  // 0x5208. Without a recipient, as when a contract is created, `to` is an empty string. A missing
  // `value` counts as 0.
  return {
    chainId: Number(toBigInt(chainId)),
    nonce: hex(nonce),
    gasLimit: hex(gasLimit),
    to: to ? add0x(to.toLowerCase()) : '',
    value: hex(value ?? 0),
    data: add0x(data ?? ''),
    ...fees,
  }
}

function isDetail(value: unknown): value is OneKeyAccountDetail {
  return isRecord(value) && typeof value.connectId === 'string' && isDerivationIndex(value.index)
}
