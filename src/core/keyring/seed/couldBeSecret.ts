import {wordlist} from '@scure/bip39/wordlists/english.js'
import {withoutInvisible} from '@/core/foundation/format/withoutInvisible'
import {WORDS} from './slip39/wordlist'

const LISTS = [wordlist, WORDS].map(words => ({words, known: new Set(words)}))
const MORE_HEX_THAN_AN_ADDRESS = /[0-9a-f]{41}/i
const BARE_KEY = /\b[0-9a-f]{64}\b/i
const SHORTEST_PHRASE = 12
/** Where a key was copied from a page that has it on several lines. */
const BREAK_IN_HEX = /([0-9a-f]{8})\s+(?=[0-9a-f]{8})/gi

/** A seed phrase or a private key in a field that looks texts up, or the start of one that is being typed. */
export function couldBeSecret(typed: string): boolean {
  const text = withoutInvisible(typed).trim()
  const hex = withoutPath(text).replace(BREAK_IN_HEX, '$1')
  return holdsSeedWords(text, 5) || MORE_HEX_THAN_AN_ADDRESS.test(hex)
}

/**
 * What a text that somebody else will read must not hold. It may have a few words of a seed phrase in a row, as all
 * prose does, and hashes of transactions: unlike the private keys that the wallet shows, they begin with "0x".
 */
export function secretIn(typed: string): 'SeedPhrase' | 'PrivateKey' | undefined {
  const text = withoutInvisible(typed)
  if (holdsSeedWords(text, SHORTEST_PHRASE)) return 'SeedPhrase'
  return BARE_KEY.test(text) ? 'PrivateKey' : undefined
}

/** So many words of a seed phrase in a row, whatever stands between them. The last one may be unfinished. */
export function holdsSeedWords(text: string, count: number): boolean {
  const typed = text.toLowerCase().match(/[a-z]+/g) ?? []
  return LISTS.some(({words, known}) => {
    let inRow = 0
    return typed.some((word, index) => {
      const isUnfinished = index === typed.length - 1 && words.some(each => each.startsWith(word))
      inRow = known.has(word) || isUnfinished ? inRow + 1 : 0
      return inRow === count
    })
  })
}

/** An explorer's page has the hash of its transaction in its address, which looks like a private key. */
function withoutPath(text: string): string {
  const [host = ''] = text.replace(/^https?:\/\//i, '').split(/[/?#]/, 1)
  return host.includes('.') && !/\s/.test(text) ? host : text
}
