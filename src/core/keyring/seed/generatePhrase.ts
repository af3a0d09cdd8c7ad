import {entropyToMnemonic} from '@scure/bip39'
import {wordlist} from '@scure/bip39/wordlists/english.js'
import {randomBytes} from '@/platform/crypto'

/** A new seed phrase of 12 words. */
export function generatePhrase(): string {
  return entropyToMnemonic(randomBytes(16), wordlist)
}
