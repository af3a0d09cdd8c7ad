/*
 * Runs typed or pasted texts through `acceptNumericText` and compares the exact text that comes
 * back, where `undefined` is a refusal.
 */
import {expect, it} from 'vitest'
import {acceptNumericText} from './numericText'

// As numbers the two long integers would be equal, so that bound is given as text. A bound of 1e-7
// must come out without an exponent.
it.each([
  {typed: '003', bounds: {min: 0, max: 5}, text: '003'},
  {typed: '7', bounds: {max: 5}, text: '5'},
  {typed: '', bounds: {}, text: ''},
  {typed: '.', bounds: {min: 1}, text: '1'},
  {typed: '1,', bounds: {}, text: '1.'},
  {typed: '1,234', bounds: {}, text: undefined},
  {typed: '1.2.', bounds: {}, text: undefined},
  {typed: '1e3', bounds: {}, text: undefined},
  {typed: '9007199254740993', bounds: {max: '9007199254740992'}, text: '9007199254740992'},
  {typed: '1', bounds: {max: 1e-7}, text: '0.0000001'},
])('"$typed" within $bounds gives $text', ({typed, bounds, text}) => {
  expect(acceptNumericText(typed, bounds)).toBe(text)
})
