/*
 * Checks the cut at its edges: two lines stay whole, and half an emoji at the cut is dropped.
 */
import {expect, it} from 'vitest'
import {foldedText} from './foldedText'

it.each([
  [['one line and ', 'a second one'], undefined],
  [['one line and ', 'a second one ', 'and a third'], 'one line an...'],
  [['a\n', 'b\n', 'c'], '...'],
  [['ab😀', '14 more signs ', 'and a third'], 'ab...'],
])('cuts %j to %j', (lines, expected) => {
  expect(foldedText(lines.join(''), lines)).toBe(expected)
})
