import {secp256k1} from '@noble/curves/secp256k1.js'
import {HDKey} from '@scure/bip32'
import {EventEmitter} from 'eventemitter3'

/** Something that a hand does to a device. */
export interface DeviceControl {
  label: string
  press(): void
}

interface Question {
  text: string
  settle(answer: Answer): void
}

/** "interrupted": the device was switched off, or the phone hung up, before anybody answered. */
export type Answer = 'approved' | 'refused' | 'interrupted'

/** What all stand-ins for hardware wallets have: keys, a screen with two buttons, a lock and a power switch. */
export class SimulatedDevice extends EventEmitter<{change: []}> {
  readonly name: string
  isOn = true
  isLocked = false
  /** A device that was reset has the same name, and other addresses. */
  hasOtherSeed = false
  #question?: Question
  readonly #roots: [own: HDKey, other: HDKey]

  /** `seedFor` gives the same bytes whenever it is asked for the same name. */
  constructor(name: string, seedFor: (name: string) => Uint8Array) {
    super()
    this.name = name
    this.#roots = [HDKey.fromMasterSeed(seedFor(name)), HDKey.fromMasterSeed(seedFor(`${name}, reset`))]
  }

  /** What waits for a person's answer. */
  get question(): string | undefined {
    return this.#question?.text
  }

  /** What its screen says. */
  get display(): string {
    if (!this.isOn) return 'Switched off'
    return this.question ?? (this.isLocked ? 'Locked' : this.idleDisplay)
  }

  /** The app cannot go on until a person does something to it. */
  get needsAttention(): boolean {
    return this.#question !== undefined
  }

  protected get idleDisplay(): string {
    return 'Ready'
  }

  /** What can be done to it now. */
  get controls(): DeviceControl[] {
    const answers = [
      {label: 'Approve', press: () => this.answer('approved')},
      {label: 'Refuse', press: () => this.answer('refused')},
    ]
    return [
      ...(this.#question ? answers : []),
      {label: this.isOn ? 'Switch off' : 'Switch on', press: () => this.set({isOn: !this.isOn})},
      {label: this.isLocked ? 'Unlock' : 'Lock', press: () => this.set({isLocked: !this.isLocked})},
      {
        label: this.hasOtherSeed ? 'First seed' : 'Another seed',
        press: () => this.set({hasOtherSeed: !this.hasOtherSeed}),
      },
    ]
  }

  /** An open question does not outlast any of these changes. */
  set(change: Partial<Pick<SimulatedDevice, 'isOn' | 'isLocked' | 'hasOtherSeed'>>) {
    Object.assign(this, change)
    this.answer(this.isOn ? 'refused' : 'interrupted')
  }

  /** Ends the open question, if there is one. */
  answer(answer: Answer) {
    this.#question?.settle(answer)
    this.#question = undefined
    this.emit('change')
  }

  /** The key at a path such as "m/44'/60'/0'/0/0". */
  keyAt(path: string): HDKey {
    return this.#roots[this.hasOtherSeed ? 1 : 0].derive(path)
  }

  protected publicPartsAt(path: string): {publicKey: Uint8Array; chainCode: Uint8Array} {
    const {publicKey, chainCode} = this.keyAt(path)
    if (!publicKey || !chainCode) throw new Error(`There is no key at ${path}`)
    return {publicKey, chainCode}
  }

  /** Shows the question until it is answered. It takes the place of an open one. */
  protected ask(text: string): Promise<Answer> {
    this.answer('interrupted')
    return new Promise(settle => {
      this.#question = {text, settle}
      this.emit('change')
    })
  }

  /** `parity` is 0 or 1, and `rs` has 64 bytes. */
  protected signHash(path: string, hash: Uint8Array): {parity: number; rs: Uint8Array} {
    const {privateKey} = this.keyAt(path)
    if (!privateKey) throw new Error(`There is no private key at ${path}`)
    const signature = secp256k1.sign(hash, privateKey, {prehash: false, format: 'recovered'})
    return {parity: signature[0] ?? 0, rs: signature.subarray(1)}
  }
}
