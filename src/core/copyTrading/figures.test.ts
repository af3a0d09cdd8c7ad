import {expect, it} from 'vitest'
import {formatPercentage} from '@/core/portfolio/display/formatPercentage'
import {formatUsdValueKMBWithSign} from '@/core/portfolio/display/formatUsdValueKMB'
import {ageText} from './TradingToken'

it('writes changes, profits and ages in short', () => {
  expect([0.1234, -0.05, 0.000009, -0.00002].map(formatPercentage)).toEqual(['+12.34%', '-5.00%', '0%', '-0.00%'])
  expect([-1500, 0, 2.5e6].map(formatUsdValueKMBWithSign)).toEqual(['-$1.50K', '+$0.00', '+$2.50M'])
  expect([-1, 23.9, 24, 47, 48].map(hours => ageText(0, hours * 3600))).toEqual(['0h', '23h', '1d', '1d', '2d'])
})
