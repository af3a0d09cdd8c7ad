import {holdsSeedWords} from '@/core/keyring/seed/couldBeSecret'

const NO_DOT = /^[^.]*$/
const NUMBERED_WORD = /^\d{1,2}\.[a-z]*$/i
const SEVERAL_WORDS = /\S[\s,]+\S/
const MORE_HEX_THAN_AN_ADDRESS = /[0-9a-f]{41}/i

/**
 * A seed phrase or a private key in the wrong field, or the start of one that is being typed, down to its first word.
 * No name looks like this.
 */
export function looksLikeSecret(text: string): boolean {
  const entered = text.trim()
  const shapes = [NO_DOT, NUMBERED_WORD, SEVERAL_WORDS, MORE_HEX_THAN_AN_ADDRESS]
  // Two words with a dot between them are a name as often as not.
  return shapes.some(shape => shape.test(entered)) || holdsSeedWords(entered.replace(/\.eth$/i, ''), 3)
}
