/*
 * Checks the short texts for percentages, dollar amounts and ages, and the choice of a token's
 * change, mostly at edges such as zero, missing values and the turn from hours to days.
 */
import {expect, it} from 'vitest'
import {tokenOf} from '@/core/foundation/tokens/testToken'
import {formatPercentage} from '@/core/portfolio/display/formatPercentage'
import {formatUsdValueKMBWithSign} from '@/core/portfolio/display/formatUsdValueKMB'
import {t} from '@/i18n'
import {ageText, changeOf} from './TradingToken'

it('writes changes, profits and ages in short', () => {
  expect([0.1234, -0.05, 0.000009, -0.00002].map(formatPercentage)).toEqual(['+12.34%', '-5.00%', '0%', '-0.00%'])
  expect([-1500, 0, 2.5e6].map(formatUsdValueKMBWithSign)).toEqual(['-$1.50K', '+$0.00', '+$2.50M'])
  const changes = [{}, {price_change: 0}, {price_change: 0, price_24h_change: -0.1}, {price_change: 0.2}]
  // Blanked, so that each case alone decides whether a change is known.
  const withoutChange = {...tokenOf('a'), price_24h_change: undefined}
  expect(changes.map(change => changeOf({...withoutChange, ...change}))).toEqual([undefined, 0, -0.1, 0.2])
  // A creation time ahead of the clock gives 0h, and 47 hours are still one whole day.
  expect([-1, 23.9, 24, 47, 48].map(hours => ageText(0, hours * 3600, t))).toEqual(['0h', '23h', '1d', '1d', '2d'])
})
