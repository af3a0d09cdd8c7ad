/*
 * Checks the estimated font size between and at both limits.
 */
import {expect, it} from 'vitest'
import {fitFontSize} from './fitFontSize'

// Ten digits are 10 × 0.6 = 6 wide, and 124 / 6 rounds down to 20. The empty text divides by zero,
// and the infinite result is capped at 28.
it.each([
  {text: '', size: 28},
  {text: '12', size: 28},
  {text: '1234567890', size: 20},
  {text: '添加白名单地址', size: 17},
  {text: '123456789012345678901234567890', size: 12},
])('writes "$text" into 124 points at size $size', ({text, size}) => {
  expect(fitFontSize(text, 124, {largest: 28, smallest: 12})).toBe(size)
})
