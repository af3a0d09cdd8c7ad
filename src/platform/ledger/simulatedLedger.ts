/*
 * Answers the binary requests of a Ledger client. `exchange` first checks power and lock, then
 * serves the dashboard's commands, and only then those of the Ethereum app, whose chunks it joins
 * in `#received`. Signing and opening an app wait in `#isApproved` for the person; the other
 * requests are answered at once. A refusal is a status word in the reply, while a lost connection
 * is a thrown error.
 */
import {secp256k1} from '@noble/curves/secp256k1.js'
import {keccak_256} from '@noble/hashes/sha3.js'
import {concatBytes} from '@noble/hashes/utils.js'
import {bytesToHex, bytesToString, publicKeyToAddress} from 'viem/utils'
import {simulatedSeed} from '../simulatedDevices'
import {type DeviceControl, SimulatedDevice} from '../simulatedDevices/SimulatedDevice'
import {messageTask, type SignTask, transactionTask} from '../simulatedDevices/signTasks'
import {counted, reply, splitOffPath, transactionLength, viewOf} from './apdu'

const STATUS = {ok: 0x9000, locked: 0x5515, notOpened: 0x5501, noApp: 0x6511, refused: 0x6985, unknown: 0x6d00}
const LATER_CHUNK = 0x80
/** The name by which a Ledger tells that it shows its dashboard. */
const DASHBOARD = 'BOLOS'

/** As the maker's transport names a lost connection. */
export function disconnectedError(): Error {
  // The name is what tells this error from others, so it has to stay as it is.
  return Object.assign(new Error('The Ledger is out of reach'), {name: 'DisconnectedDevice'})
}

/** Speaks the protocol of a Ledger's dashboard and Ethereum app, byte for byte. */
class SimulatedLedger extends SimulatedDevice {
  app = 'Ethereum'
  /** A long request comes in chunks. */
  #received: Uint8Array = new Uint8Array()

  protected override get idleDisplay() {
    return this.app === DASHBOARD ? 'Dashboard' : `${this.app} is ready`
  }

  override get controls(): DeviceControl[] {
    const isOpen = this.app !== DASHBOARD
    const label = isOpen ? `Quit ${this.app}` : 'Open Ethereum'
    return [...super.controls, {label, press: () => this.run(isOpen ? DASHBOARD : 'Ethereum')}]
  }

  run(app: string) {
    this.app = app
    // A question that is still open belongs to the app being left, so it ends as refused.
    this.answer('refused')
  }

  async exchange(apdu: Uint8Array): Promise<Uint8Array> {
    if (!this.isOn) throw disconnectedError()
    if (this.isLocked) return reply(STATUS.locked)
    // The first two bytes, class and instruction, are read as one number: `e0 02` gives 0xe002.
    // The data begins after a header of five bytes.
    const command = viewOf(apdu).getUint16(0)
    const data = apdu.subarray(5)
    if (command === 0xb001) return reply(STATUS.ok, Uint8Array.of(1), counted(this.app), counted('1.0.0'))
    if (command === 0xb0a7) return this.#switchTo(DASHBOARD)
    if (command === 0xe0d8) return this.#offerApp(bytesToString(data))
    // The commands above work whichever app is open, so this check has to come after them.
    if (this.app !== 'Ethereum') return reply(STATUS.noApp)

    // A later chunk is added to what has come so far, and any other begins a new request. The path
    // stands only in the first chunk, so it is split off the joined bytes each time.
    this.#received = concatBytes(...(apdu[2] === LATER_CHUNK ? [this.#received] : []), data)
    const {path, rest} = splitOffPath(this.#received)
    if (command === 0xe002) return this.#tellAddress(path)
    if (command === 0xe004) return this.#sign(path, transactionRequest(rest))
    if (command === 0xe008) return this.#sign(path, messageRequest(rest))
    if (command === 0xe00c) return this.#sign(path, typedDataRequest(rest))
    return reply(STATUS.unknown)
  }

  #switchTo(app: string): Uint8Array {
    this.run(app)
    return reply(STATUS.ok)
  }

  async #offerApp(app: string): Promise<Uint8Array> {
    return (await this.#isApproved(`Open ${app}?`)) ? this.#switchTo(app) : reply(STATUS.notOpened)
  }

  #tellAddress(path: string): Uint8Array {
    const {publicKey, chainCode} = this.publicPartsAt(path)
    const uncompressed = secp256k1.Point.fromBytes(publicKey).toBytes(false)
    // The address travels as text without its `0x`: 40 characters, with a length byte of 40 before
    // them.
    const address = publicKeyToAddress(bytesToHex(uncompressed)).slice(2)
    return reply(STATUS.ok, counted(uncompressed), counted(address), chainCode)
  }

  /** Without a request, more chunks have to come first. */
  async #sign(path: string, request: SignTask | undefined): Promise<Uint8Array> {
    if (!request) return reply(STATUS.ok)
    if (!(await this.#isApproved(request.question))) return reply(STATUS.refused)
    const {parity, rs} = this.signHash(path, request.hash)
    // The reply has one byte for this value: a `firstV` of 309 and a parity of 1 make 310, which
    // is sent as 54.
    return reply(STATUS.ok, Uint8Array.of((request.firstV + parity) % 256), rs)
  }

  async #isApproved(question: string): Promise<boolean> {
    const answer = await this.ask(question)
    // An interruption is no answer of the person, so it must not turn into a refusal.
    if (answer === 'interrupted') throw disconnectedError()
    return answer === 'approved'
  }
}

/**
 * Undefined until all bytes are there. A beginning of `02 f8 6b` announces 110: the type, the
 * list's head, one length byte and 107 bytes of content.
 */
function transactionRequest(bytes: Uint8Array): SignTask | undefined {
  return bytes.length < transactionLength(bytes) ? undefined : transactionTask(bytes)
}

function messageRequest(data: Uint8Array): SignTask | undefined {
  // The first four bytes tell the message's length. With 300 announced and 200 received, the
  // request stays undefined and the next chunk is awaited.
  const raw = data.subarray(4)
  return raw.length < viewOf(data).getUint32(0) ? undefined : messageTask(raw)
}

/** `hashes`: that of the domain, then that of the message. */
function typedDataRequest(hashes: Uint8Array): SignTask {
  // The domain's hash fills the first 32 bytes, so the person sees only the message's.
  const question = `Sign the typed data with the hash ${bytesToHex(hashes.subarray(32))}?`
  // The two bytes 0x19 and 0x01 are the prefix that EIP-712 puts before both hashes. With 27 as
  // its first value, the signature ends in 27 or 28.
  return {question, hash: keccak_256(concatBytes(Uint8Array.of(0x19, 0x01), hashes)), firstV: 27}
}

/**
 * The one device that all simulated transports share, so its open app and received chunks outlive
 * a session.
 */
export const simulatedLedger = new SimulatedLedger('Ledger', simulatedSeed)
