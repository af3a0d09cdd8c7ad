import type {Hex} from 'viem'
import {bytesToString} from 'viem/utils'
import {strip0x} from '@/core/foundation/format/address'
import {sleep} from '@/core/foundation/sleep'
import type {TransactionSignature} from '@/core/keyring/Keyring'
import {t} from '@/i18n'
import {reportError} from '@/platform/crashReports'
import {type LedgerSession, loadLedger} from '@/platform/ledger'

/** Until the transport has heard of a disconnection, it would hand out the dead connection again. */
const PAUSE_AFTER_DISCONNECT_MS = 100

/** The way to the Ledger in use, and the commands of its system. */
export class LedgerConnection {
  /** Its Bluetooth id. */
  deviceId?: string
  #session?: LedgerSession
  #disconnecting?: Promise<void>

  /** Cheap while the device is connected, so every step asks anew and none holds a dead connection. */
  async makeApp(timeoutMs?: number): Promise<LedgerSession> {
    const {deviceId} = this
    if (!deviceId) throw new Error(`Ledger: ${t('background.error.device.notConnected')}`)
    await this.#disconnecting
    this.#session = await (await loadLedger()).open(deviceId, timeoutMs)
    return this.#session
  }

  /** Lets go of the device. The transport disconnects a few seconds later, unless it is opened again. */
  async cleanUp(): Promise<void> {
    const session = this.#session
    this.#session = undefined
    await session?.transport.close()
  }

  /** Cuts the connection now. The next `makeApp` waits for that. */
  disconnect() {
    const {deviceId} = this
    this.#session = undefined
    if (!deviceId) return
    this.#disconnecting = loadLedger()
      .then(library => library.disconnect(deviceId))
      .catch(reportError)
      .then(() => sleep(PAUSE_AFTER_DISCONNECT_MS))
  }

  /** The device does not show the address. */
  async getAddress(path: string): Promise<{address: string; publicKey: string}> {
    const {eth} = await this.makeApp()
    return eth.getAddress(path, false, true)
  }

  /** The name "BOLOS" stands for the dashboard. */
  async getAppAndVersion(): Promise<{appName: string; version: string}> {
    const answer = await this.#send(0xb0, 0x01)
    const [format, nameLength = 0] = answer
    if (format !== 1) throw new Error('getAppAndVersion: format not supported')
    const afterName = answer.subarray(2 + nameLength)
    return {
      appName: bytesToString(answer.subarray(2, 2 + nameLength)),
      version: bytesToString(afterName.subarray(1, 1 + (afterName[0] ?? 0))),
    }
  }

  async quitApp(): Promise<void> {
    await this.#send(0xb0, 0xa7)
  }

  /** The device asks its person first. */
  async openEthApp(): Promise<void> {
    await this.#send(0xe0, 0xd8, 'Ethereum')
  }

  async #send(cla: number, instruction: number, text = ''): Promise<Uint8Array> {
    const {transport} = await this.makeApp()
    return transport.send(cla, instruction, 0, 0, Buffer.from(text, 'ascii'))
  }
}

/** Has the Ethereum app sign the bytes of an unsigned transaction. */
export async function signRawTransaction({eth}: LedgerSession, path: string, raw: Hex): Promise<TransactionSignature> {
  // With empty settings nothing is fetched. Without a resolution, the client would tell its maker's servers of it.
  const resolution = await (await loadLedger()).resolveTransaction(strip0x(raw), {}, {})
  const {r, s, v} = await eth.signTransaction(path, strip0x(raw), resolution)
  return {r: BigInt(`0x${r}`), s: BigInt(`0x${s}`), v: BigInt(`0x${v}`)}
}

/** The client gives the signature of a message in three parts. */
export function signatureText({r, s, v}: {r: string; s: string; v: number}): Hex {
  return `0x${r}${s}${v.toString(16).padStart(2, '0')}`
}
