import {bytesToHex, hexToBytes} from '@noble/hashes/utils.js'
import {isRecord} from '@/core/foundation/isRecord'
import {t} from '@/i18n'
import {loadCbor} from '@/platform/urCodec'

/** The CBOR tags of the UR registry. */
export const TAG = {uuid: 37, hdKey: 303, path: 304, coinInfo: 305, publicKeyHash: 403}

/** The fields of a derivation path. Its steps are a flat list: each step, then whether it is hardened. */
export const PATH = {steps: 1, fingerprint: 2}

/** A record of the registry: its fields have numbers. It comes from a camera, so each is checked when it is read. */
export class URRecord {
  readonly #fields: Map<unknown, unknown>

  constructor(value: unknown) {
    const fields = untagged(value)
    if (!(fields instanceof Map)) throw unreadable()
    this.#fields = fields
  }

  static async decode(cborHex: string): Promise<URRecord> {
    const {decode, Tagged} = await loadCbor()
    return new URRecord(decode(hexToBytes(cborHex), {useMaps: true, tags: Tagged.preserve(...Object.values(TAG))}))
  }

  has(key: number): boolean {
    return this.#fields.has(key)
  }

  /** Bytes, as hex text without 0x. */
  hex(key: number): string {
    const value = untagged(this.#fields.get(key))
    if (!(value instanceof Uint8Array)) throw unreadable()
    return bytesToHex(value)
  }

  number(key: number): number {
    const value = this.#fields.get(key)
    if (typeof value !== 'number') throw unreadable()
    return value
  }

  list(key: number): unknown[] {
    const value = this.#fields.get(key)
    if (!Array.isArray(value)) throw unreadable()
    return value
  }

  record(key: number): URRecord {
    return new URRecord(this.#fields.get(key))
  }
}

export function unreadable(): Error {
  return new Error(`Keystone: ${t('background.error.device.unexpectedCode')}`)
}

/** One value may have several tags. */
function untagged(value: unknown): unknown {
  return isRecord(value) && 'tag' in value ? untagged(value.value) : value
}
