import {expect, it} from 'vitest'
import {t} from '@/i18n'
import {timeSpanText} from './timeSpanText'

it.each([
  [-200_000, '1 minute'],
  [Number.NaN, '1 minute'],
  [119, '1 minute'],
  [179, '2 minutes'],
  [3600, '1 hour'],
  [29 * 3600, '1 day'],
  [49 * 3600, '2 days'],
  [2 ** 256, 'Over 100 years'],
])('%d seconds read "%s"', (seconds, text) => {
  expect(timeSpanText(seconds, t)).toBe(text)
})
