import {concatBytes, utf8ToBytes} from '@noble/hashes/utils.js'

const HARDENED = 0x80000000

export const viewOf = (bytes: Uint8Array) => new DataView(bytes.buffer, bytes.byteOffset, bytes.length)

/** An answer ends with its status word. */
export function reply(status: number, ...parts: Uint8Array[]): Uint8Array {
  return concatBytes(...parts, Uint8Array.of(status >> 8, status & 0xff))
}

/** With one byte before it that tells its length. */
export function counted(value: Uint8Array | string): Uint8Array {
  const bytes = typeof value === 'string' ? utf8ToBytes(value) : value
  return concatBytes(Uint8Array.of(bytes.length), bytes)
}

/** A request begins with a derivation path: the number of its steps, then four bytes for each. */
export function splitOffPath(data: Uint8Array): {path: string; rest: Uint8Array} {
  const view = viewOf(data)
  const steps = Array.from({length: view.getUint8(0)}, (_, position) => view.getUint32(1 + 4 * position))
  const texts = steps.map(step => (step >= HARDENED ? `${step - HARDENED}'` : String(step)))
  return {path: ['m', ...texts].join('/'), rest: data.subarray(1 + 4 * steps.length)}
}

/** How many bytes a transaction has, read from its beginning: perhaps a type, then the head of an RLP list. */
export function transactionLength(bytes: Uint8Array): number {
  const view = viewOf(bytes)
  const start = view.getUint8(0) < 0xc0 ? 1 : 0
  const head = view.getUint8(start)
  if (head <= 0xf7) return start + 1 + head - 0xc0
  const digits = bytes.subarray(start + 1, start + 1 + head - 0xf7)
  return start + 1 + digits.length + digits.reduce((length, digit) => length * 256 + digit, 0)
}
