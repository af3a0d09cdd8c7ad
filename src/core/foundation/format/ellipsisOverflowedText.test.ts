import {expect, it} from 'vitest'
import {ellipsisOverflowedText} from './ellipsisOverflowedText'

it.each([
  {text: 'abcde', short: 'abcde'},
  {text: 'abcdef', short: 'abcde...'},
  {text: '1,234,567', maxLength: 6, dropsComma: true, short: '1,234...'},
  {text: '1,234,567', maxLength: 6, short: '1,234,...'},
])('shortens $text to $short', ({text, maxLength, dropsComma, short}) => {
  expect(ellipsisOverflowedText(text, maxLength, dropsComma)).toBe(short)
})
