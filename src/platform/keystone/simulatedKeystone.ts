/*
 * Plays a hardware wallet that talks through animated QR codes. `see` gathers the parts of a
 * request, `#sign` asks the person and signs, and `#show` puts the answer on the screen, where
 * `holdBeforeCamera` picks up one part for each frame. Sync codes leave through `#show` as well.
 * `#goHome` clears the screen and the memory of the last request, so that the same request can be
 * asked about again.
 */
import type {URDecoder} from '@ngraveio/bc-ur'
import {concatBytes} from '@noble/hashes/utils.js'
import {bytesToHex, bytesToString, numberToBytes} from 'viem/utils'
import {simulatedSeed} from '../simulatedDevices'
import {type DeviceControl, SimulatedDevice} from '../simulatedDevices/SimulatedDevice'
import {messageTask, type SignTask, transactionTask, typedDataTask} from '../simulatedDevices/signTasks'
import {loadBcUr, loadCbor} from '../urCodec'

const TAG = {uuid: 37, hdKey: 303, path: 304}
const KIND = {typedData: 2, message: 3}
const FRAGMENT_BYTES = 100
const FRAME_MS = 100
const LEDGER_LIVE_COUNT = 10

/**
 * Object keys are strings, but the records need whole numbers as keys: `{1: x}` becomes a map from
 * the number 1 to x.
 */
const record = (fields: Record<number, unknown>) =>
  new Map(Object.entries(fields).map(([key, value]) => [Number(key), value]))

/** Reads and shows the codes of a real Keystone. It signs with its present seed, whichever one a request names. */
class SimulatedKeystone extends SimulatedDevice {
  #shown?: {title: string; nextPart(): string}
  /**
   * Set only while a request is partly read.
   */
  #decoder?: URDecoder
  #lastRequest?: string
  #isBeforeCamera = false

  protected override get idleDisplay() {
    return this.#shown ? `Showing the ${this.#shown.title}` : 'Ready to scan'
  }

  override get needsAttention() {
    // Held before the camera with an empty screen, it waits for the person to choose a code.
    return super.needsAttention || (this.#isBeforeCamera && !this.#shown)
  }

  override get controls(): DeviceControl[] {
    const menu = [
      {label: 'Show sync code', press: () => void this.#showSyncCode('BIP44')},
      {label: 'Show Ledger Live code', press: () => void this.#showSyncCode('LedgerLive')},
      {label: 'Scan anew', press: () => this.#goHome()},
    ]
    return [...super.controls, ...(this.#isUsable && !this.question ? menu : [])]
  }

  /** Its camera has read one part of a request. It asks about each request once. */
  async see(code: string) {
    const {URDecoder} = await loadBcUr()
    // Checked after the load, since the device may have been locked or switched off meanwhile.
    if (!this.#isUsable) return
    const decoder = this.#decoder ?? new URDecoder()
    // After a part of another request it starts afresh.
    this.#decoder = decoder.receivePart(code) && !decoder.isComplete() ? decoder : undefined
    // A complete decoder has just been dropped from the field, so the next part begins a new
    // request.
    if (!decoder.isComplete()) return
    const {cbor} = decoder.resultUR()
    if (this.#lastRequest === bytesToHex(cbor)) return
    // Set before the question, so that repeats of the same code that arrive while it is open do
    // not ask again.
    this.#lastRequest = bytesToHex(cbor)
    await this.#sign(cbor)
  }

  /** Tells what its screen shows, frame by frame. Gives the function that puts it down again. */
  holdBeforeCamera(onCode: (code: string) => void): () => void {
    // A frame passes in silence while the device is off, locked or has nothing to show.
    const timer = setInterval(() => this.#isUsable && this.#shown && onCode(this.#shown.nextPart()), FRAME_MS)
    this.#isBeforeCamera = true
    this.emit('change')
    return () => {
      clearInterval(timer)
      this.#isBeforeCamera = false
      this.#goHome()
    }
  }

  get #isUsable() {
    return this.isOn && !this.isLocked
  }

  #goHome() {
    this.#shown = undefined
    this.#lastRequest = undefined
    this.emit('change')
  }

  /** For BIP44 that is one extended key. The addresses of Ledger Live have no common one, so each key is listed. */
  async #showSyncCode(kind: 'BIP44' | 'LedgerLive') {
    const {Tagged} = await loadCbor()
    const {fingerprint} = this.keyAt('m')
    const keyOf = (path: string) => {
      const {publicKey, chainCode} = this.publicPartsAt(path)
      return {3: publicKey, 4: chainCode, 6: new Tagged(TAG.path, record({1: stepsOf(path), 2: fingerprint}))}
    }
    if (kind === 'BIP44') {
      const children = new Tagged(TAG.path, record({1: [0, false, [], false]}))
      return this.#show('sync code', 'crypto-hdkey', {...keyOf("m/44'/60'/0'"), 7: children})
    }
    const paths = Array.from({length: LEDGER_LIVE_COUNT}, (_, index) => `m/44'/60'/${index}'/0/0`)
    const keys = paths.map(path => new Tagged(TAG.hdKey, record(keyOf(path))))
    return this.#show('sync code', 'crypto-account', {1: fingerprint, 2: keys})
  }

  async #sign(cbor: Uint8Array) {
    const {decode, Tagged} = await loadCbor()
    // The kept tags let the request's id go back in the answer just as it came, and are why the
    // path is read through `.value`. Maps are needed because the keys are numbers.
    const request = decode(cbor, {useMaps: true, tags: Tagged.preserve(TAG.uuid, TAG.path)})
    // Key 3 holds the kind and key 2 the data to sign; below, key 5 holds the path and key 1 the
    // id.
    const {question, hash, firstV} = taskOf(request.get(3), request.get(2))
    // Cleared before the question, so a refusal leaves no older code on the screen.
    this.#shown = undefined
    if ((await this.ask(question)) !== 'approved') return
    const {parity, rs} = this.signHash(pathOf(request.get(5).value.get(1)), hash)
    // A `firstV` of 27 and a parity of 1 give the single byte 28. A sum above 255 takes more
    // bytes, so the signature has no fixed length.
    const signature = concatBytes(rs, numberToBytes(firstV + parity))
    await this.#show('signature', 'eth-signature', {1: request.get(1), 2: signature})
  }

  async #show(title: string, type: string, fields: Record<number, unknown>) {
    const [{UR, UREncoder}, {encode}] = await Promise.all([loadBcUr(), loadCbor()])
    const encoder = new UREncoder(new UR(Buffer.from(encode(record(fields))), type), FRAGMENT_BYTES)
    // Capitals let a QR code use its denser alphanumeric mode. Each call moves the encoder on to
    // its next part.
    this.#shown = {title, nextPart: () => encoder.nextPart().toUpperCase()}
    this.emit('change')
  }
}

/**
 * A kind that is neither a message nor typed data counts as a transaction.
 */
function taskOf(kind: number, data: Uint8Array): SignTask {
  if (kind === KIND.message) return messageTask(data)
  return kind === KIND.typedData ? typedDataTask(bytesToString(data)) : transactionTask(data)
}

/** Records hold a path as a flat list: each step, then whether it is hardened. */
function stepsOf(path: string): unknown[] {
  // The leading `m` is dropped, and `parseInt` stops at the apostrophe: `m/44'/0` becomes `[44,
  // true, 0, false]`.
  const [, ...steps] = path.split('/')
  return steps.flatMap(step => [Number.parseInt(step, 10), step.endsWith("'")])
}

/**
 * The way back from `stepsOf`: a number opens a step, true adds an apostrophe and false adds
 * nothing, so `[44, true, 0, false]` becomes `m/44'/0`.
 */
function pathOf(steps: unknown[]): string {
  return `m${steps.map(step => (typeof step === 'number' ? `/${step}` : step ? "'" : '')).join('')}`
}

export const simulatedKeystone = new SimulatedKeystone('Keystone', simulatedSeed)
