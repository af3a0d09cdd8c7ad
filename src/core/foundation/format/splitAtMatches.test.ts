import {expect, it} from 'vitest'
import {splitAtMatches} from './splitAtMatches'

it.each([
  {text: 'wstETH/eth', words: ['Eth'], parts: ['wst', 'ETH', '/', 'eth', '']},
  {text: 'USDC.e (old) USDCxe', words: ['c.e', '(old'], parts: ['USD', 'C.e', ' ', '(old', ') USDCxe']},
  {text: 'ETH', words: [''], parts: ['ETH']},
])('finds $words in $text, as plain words', ({text, words, parts}) => {
  expect(splitAtMatches(text, words)).toEqual(parts)
})
