import {wordlist} from '@scure/bip39/wordlists/english.js'
import {withoutInvisible} from '@/core/foundation/format/withoutInvisible'
import {HdKeyring} from '@/core/keyring/kinds/HdKeyring'
import {t} from '@/i18n'

const PHRASE_LENGTHS = [12, 15, 18, 21, 24]

/** One blank between the words, whatever white space and commas stood there, and nothing that nobody sees. */
export function normalisePhrase(text: string): string {
  return wordsOf(withoutInvisible(text), /[\s,]+/).join(' ')
}

/** What is wrong with a normalised phrase, if anything. */
export function findPhraseProblem(phrase: string): string | undefined {
  const unknown = unknownAmong(phrase.split(' '))
  if (unknown.length) return `${t('background.error.errorWords', {count: unknown.length})}: ${unknown.join(',')}`
  return HdKeyring.validateMnemonic(phrase) ? undefined : t('background.error.invalidMnemonic')
}

/** Names the words for which a text of the length of a phrase was refused. Shares and other texts get no such answer. */
export function nameUnknownWords(text: string): string | undefined {
  const words = wordsOf(text, /\s+/)
  const unknown = PHRASE_LENGTHS.includes(words.length) ? unknownAmong(words) : []
  if (!unknown.length) return undefined
  return `invalid ${unknown.length === 1 ? 'word' : 'words'} found: ${unknown.join(', ')}`
}

function wordsOf(text: string, separator: RegExp): string[] {
  return text.split(separator).filter(Boolean)
}

function unknownAmong(words: readonly string[]): string[] {
  return words.filter(word => !wordlist.includes(word))
}
