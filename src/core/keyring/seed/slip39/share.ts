import {WORDS} from './wordlist'

/** One share of a secret (SLIP-0039). */
export interface Share {
  /** The same in all shares of one secret. */
  identifier: number
  extendable: boolean
  iterationExponent: number
  groupIndex: number
  groupThreshold: number
  groupCount: number
  memberIndex: number
  memberThreshold: number
  value: Uint8Array
}

const WORD_BITS = 10
const HEADER_WORDS = 4
const CHECKSUM_WORDS = 3
/** A secret has at least 128 bits. */
const MIN_WORDS = 20

const CHECKSUM_GENERATOR = [
  0xe0e040, 0x1c1c080, 0x3838100, 0x7070200, 0xe0e0009, 0x1c0c2412, 0x38086c24, 0x3090fc48, 0x21b1f890, 0x3f3f120,
]

export function decodeShare(text: string): Share {
  const values = text.trim().toLowerCase().split(/\s+/).map(wordValue)
  if (values.length < MIN_WORDS) throw new Error(`A share has at least ${MIN_WORDS} words`)

  const header = values.slice(0, HEADER_WORDS).reduce((bits, value) => bits * 1024n + BigInt(value), 0n)
  const field = (end: number, length: number) => Number((header >> BigInt(end)) & ((1n << BigInt(length)) - 1n))
  const extendable = field(24, 1) === 1
  if (checksum([...customization(extendable), ...values]) !== 1) throw new Error('The checksum of a share is wrong')

  const share = {
    identifier: field(25, 15),
    extendable,
    iterationExponent: field(20, 4),
    groupIndex: field(16, 4),
    groupThreshold: field(12, 4) + 1,
    groupCount: field(8, 4) + 1,
    memberIndex: field(4, 4),
    memberThreshold: field(0, 4) + 1,
    value: toBytes(values.slice(HEADER_WORDS, -CHECKSUM_WORDS)),
  }
  if (share.groupThreshold > share.groupCount) throw new Error('A share needs more groups than there are')
  return share
}

function wordValue(word: string): number {
  const value = WORDS.indexOf(word)
  if (value < 0) throw new Error('A word of a share is not in the list')
  return value
}

/** What the checksum starts with tells the two formats apart. */
function customization(extendable: boolean): number[] {
  return [...(extendable ? 'shamir_extendable' : 'shamir')].map(letter => letter.charCodeAt(0))
}

/** The Reed-Solomon code of the standard; 1 for a correct share. */
function checksum(values: number[]): number {
  return values.reduce((sum, value) => {
    const top = sum >> 20
    const shifted = ((sum & 0xfffff) << WORD_BITS) ^ value
    return CHECKSUM_GENERATOR.reduce((next, generator, bit) => ((top >> bit) & 1 ? next ^ generator : next), shifted)
  }, 1)
}

/** The words hold whole pairs of bytes behind up to eight zero bits. */
function toBytes(values: number[]): Uint8Array {
  const padding = (values.length * WORD_BITS) % 16
  const bits = values.map(value => value.toString(2).padStart(WORD_BITS, '0')).join('')
  if (padding > 8 || bits.slice(0, padding).includes('1')) throw new Error('The padding of a share is wrong')
  return Uint8Array.from(bits.slice(padding).match(/.{8}/g) ?? [], byte => Number.parseInt(byte, 2))
}
