/*
 * Runs each text through normalisePhrase and compares what both checks say of the result.
 */
import {expect, it} from 'vitest'
import {PHRASE} from '@/core/keyring/testWallet'
import {findPhraseProblem, nameUnknownWords, normalisePhrase} from './phraseChecks'

/**
 * A string pattern replaces only its first match, so exactly two words change. The capital in the
 * second shows that case matters.
 */
const TWO_TYPOS = PHRASE.replace('test test', 'tset Test')

it.each([
  {text: ` ${PHRASE.replace(' ', ',').replace(' ', ' ,\n')}\n`, problem: undefined, named: undefined},
  {text: `\ufeff${PHRASE.replace('junk', 'ju\u00adnk')}\u200b`, problem: undefined, named: undefined},
  {text: PHRASE.replace('junk', 'Junk'), problem: '1 incorrect word: Junk', named: 'invalid word found: Junk'},
  {text: TWO_TYPOS, problem: '2 incorrect words: tset,Test', named: 'invalid words found: tset, Test'},
  {text: PHRASE.replace('junk', 'test'), problem: 'The seed phrase is invalid, please check!', named: undefined},
  {text: 'tset', problem: '1 incorrect word: tset', named: undefined},
])('says what is wrong with $text', ({text, problem, named}) => {
  // A lone 'tset' is an incorrect word for the first check, but one word is no phrase length, so
  // the second stays silent.
  const phrase = normalisePhrase(text)
  expect([findPhraseProblem(phrase), nameUnknownWords(phrase)]).toEqual([problem, named])
})
