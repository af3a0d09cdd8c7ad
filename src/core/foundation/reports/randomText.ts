import {randomBytes} from '@/platform/crypto'

const HEX_DIGITS = '1234567890abcdef'

/** Random characters of "0" to "9" and "a" to "f". */
export function randomHexText(length: number): string {
  return Array.from(randomBytes(length), byte => HEX_DIGITS[byte % HEX_DIGITS.length]).join('')
}
