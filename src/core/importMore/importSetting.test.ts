/*
 * Pins both ends of the accepted range: 1, and 2147483597, one below 2 ** 31 - 50.
 */
import {expect, it} from 'vitest'
import {parseStartNumber} from './importSetting'

it('takes only start numbers whose whole window can be derived', () => {
  expect(['1', '12ab', '۱۲', '2147483597'].map(parseStartNumber)).toEqual([1, 12, 12, 2147483597])
  for (const text of ['', '0', '-3', 'ab', '2147483598']) expect(parseStartNumber(text)).toBeUndefined()
})
