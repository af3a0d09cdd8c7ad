import {bytesToHex, hexToBytes} from '@noble/hashes/utils.js'
import {EventEmitter} from 'eventemitter3'
import {serializeTransaction} from 'viem/utils'
import {showDevice, simulatedSeed} from '../simulatedDevices'
import {type DeviceControl, SimulatedDevice} from '../simulatedDevices/SimulatedDevice'
import {messageTask, type SignTask, transactionTask, typedDataTask} from '../simulatedDevices/signTasks'
import {
  DEVICE,
  type EvmTransaction,
  type KeyOnDevice,
  type OneKeySdk,
  type SdkResult,
  UI_EVENT,
  UI_REQUEST,
} from './OneKeySdk'

const NEARBY = {connectId: 'simulated-onekey', name: 'OneKey (simulated)'}
const HIDDEN_WALLET = 'simulated-hidden-wallet'

/** With the SDK's own codes. */
const FAILURES = {
  notFound: {error: 'Device not found', code: 105},
  otherDevice: {error: 'The device has another id', code: 110},
  noPassphrase: {error: 'The device uses no passphrase', code: 113},
  disconnected: {error: 'Device disconnected', code: 720},
  refused: {error: 'Action cancelled by user', code: 803},
  cancelled: {error: 'The call was cancelled', code: 822},
}

class Failure extends Error {
  readonly payload: {error: string; code: number}

  constructor(name: keyof typeof FAILURES) {
    super(name)
    this.payload = FAILURES[name]
  }
}

/** A OneKey as the maker's SDK presents it. */
class SimulatedOneKey extends SimulatedDevice {
  usesPassphrase = false
  #hasPassphrase = false
  readonly #events = new EventEmitter()

  readonly sdk: OneKeySdk = {
    init: async () => {
      showDevice(this)
      return true
    },
    on: (event, listener) => void this.#events.on(event, listener),
    uiResponse: () => void this.#events.emit('response'),
    cancel: connectId => connectId === NEARBY.connectId && this.answer('interrupted'),
    searchDevices: async () => ({success: true, payload: this.isOn ? [NEARBY] : []}),
    getFeatures: connectId => this.#call(connectId, async () => ({device_id: this.#deviceId})),
    getPassphraseState: connectId =>
      this.#call(connectId, async () => {
        await this.#unlock(this.usesPassphrase)
        return this.usesPassphrase ? HIDDEN_WALLET : undefined
      }),
    evmGetPublicKey: (...key) =>
      this.#withKey(key, async path => {
        const {publicKey, chainCode} = this.publicPartsAt(path)
        return {node: {public_key: bytesToHex(publicKey), chain_code: bytesToHex(chainCode)}}
      }),
    evmSignTransaction: (...key) =>
      this.#withKey(key, async path => {
        const {rs, v} = await this.#sign(path, transactionTask(serialize(key[2].transaction)))
        return {r: `0x${rs.slice(0, 64)}`, s: `0x${rs.slice(64)}`, v: `0x${v}`}
      }),
    evmSignMessage: (...key) => this.#signMessage(key, messageTask(hexToBytes(key[2].messageHex))),
    evmSignTypedData: (...key) => this.#signMessage(key, typedDataTask(JSON.stringify(key[2].data))),
  }

  override get controls(): DeviceControl[] {
    const label = this.usesPassphrase ? 'No passphrase' : 'Use a passphrase'
    return [...super.controls, {label, press: () => this.setUsesPassphrase(!this.usesPassphrase)}]
  }

  override set(change: Parameters<SimulatedDevice['set']>[0]) {
    this.#hasPassphrase = false
    super.set(change)
    if (change.isOn === false) this.#events.emit(DEVICE.DISCONNECT, {device: NEARBY})
  }

  setUsesPassphrase(isUsed: boolean) {
    this.usesPassphrase = isUsed
    this.set({})
  }

  get #deviceId() {
    return this.hasOtherSeed ? 'second setup' : 'first setup'
  }

  async #call<Payload>(connectId: string, run: () => Promise<Payload>): Promise<SdkResult<Payload>> {
    try {
      if (!this.isOn || connectId !== NEARBY.connectId) throw new Failure('notFound')
      return {success: true, payload: await run()}
    } catch (error) {
      if (!(error instanceof Failure)) throw error
      return {success: false, payload: error.payload}
    } finally {
      this.#events.emit(UI_EVENT, {type: UI_REQUEST.CLOSE_UI_WINDOW})
    }
  }

  #withKey<Payload>([connectId, deviceId, key]: KeyOnDevice, run: (path: string) => Promise<Payload>) {
    const {path, passphraseState} = key
    return this.#call(connectId, async () => {
      if (deviceId !== this.#deviceId) throw new Failure('otherDevice')
      if (passphraseState && !this.usesPassphrase) throw new Failure('noPassphrase')
      await this.#unlock(Boolean(passphraseState))
      // A branch of its own stands for the seed that a passphrase would give.
      return run(passphraseState ? path.replace('m/', "m/1'/") : path)
    })
  }

  async #unlock(needsPassphrase: boolean) {
    if (this.isLocked) {
      await this.#askForSecret(UI_REQUEST.REQUEST_PIN, 'Enter the PIN')
      this.set({isLocked: false})
    }
    if (!needsPassphrase || this.#hasPassphrase) return
    await this.#askForSecret(UI_REQUEST.REQUEST_PASSPHRASE, 'Enter the passphrase')
    this.#hasPassphrase = true
  }

  /** The device goes on only when the app has answered the request. */
  async #askForSecret(type: string, question: string) {
    await new Promise(resolve => {
      this.#events.once('response', resolve)
      this.#events.emit(UI_EVENT, {type, payload: {device: NEARBY}})
    })
    await this.#confirm(question)
  }

  async #confirm(question: string) {
    const answer = await this.ask(question)
    if (answer === 'refused') throw new Failure('refused')
    if (answer === 'interrupted') throw new Failure(this.isOn ? 'cancelled' : 'disconnected')
  }

  #signMessage(key: KeyOnDevice, task: SignTask) {
    return this.#withKey(key, async path => {
      const {rs, v} = await this.#sign(path, task)
      return {signature: rs + v}
    })
  }

  async #sign(path: string, {question, hash, firstV}: SignTask) {
    await this.#confirm(question)
    const {parity, rs} = this.signHash(path, hash)
    return {rs: bytesToHex(rs), v: (firstV + parity).toString(16)}
  }
}

function serialize(transaction: EvmTransaction): Uint8Array {
  const {chainId, nonce, gasLimit, to, value, data} = transaction
  const fees =
    'gasPrice' in transaction
      ? {gasPrice: BigInt(transaction.gasPrice)}
      : {maxFeePerGas: BigInt(transaction.maxFeePerGas), maxPriorityFeePerGas: BigInt(transaction.maxPriorityFeePerGas)}
  const serialized = serializeTransaction({
    chainId,
    nonce: Number(nonce),
    gas: BigInt(gasLimit),
    to: to ? `0x${to.slice(2)}` : undefined,
    value: BigInt(value),
    data: `0x${data.slice(2)}`,
    ...fees,
  })
  return hexToBytes(serialized.slice(2))
}

export const simulatedOneKey = new SimulatedOneKey('OneKey', simulatedSeed)
