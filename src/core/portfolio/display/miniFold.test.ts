/*
 * Checks by a table of lists when `miniFoldThreshold` gives a threshold and how large it is.
 */
import {expect, it} from 'vitest'
import {miniFoldThreshold} from './miniFold'

const times = (count: number, value: number) => Array.from({length: count}, () => value)

// In the first case the total is 55000, a thousandth of which is 55. The first small value has
// index 11, the last that 15 - 4 allows.
it.each([
  {list: '11 large and 4 small', values: [...times(11, 5000), ...times(4, 0)], threshold: 55},
  {list: '12 large and 3 small', values: [...times(12, 5000), ...times(3, 0)], threshold: undefined},
  {list: '14 values', values: [5000, ...times(13, 0)], threshold: undefined},
  {list: 'nothing small', values: times(20, 5), threshold: undefined},
  {list: 'one small at the front', values: [0, ...times(14, 5000)], threshold: 70},
  {list: 'millions', values: [5e6, ...times(14, Number.NaN)], threshold: 1000},
])('$list fold below $threshold', ({values, threshold}) => {
  expect(miniFoldThreshold(values)).toBe(threshold)
})
