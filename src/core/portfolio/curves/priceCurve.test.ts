// @vitest-environment happy-dom
import {cleanup} from '@testing-library/react'
import dayjs from 'dayjs'
import {afterEach, expect, it, vi} from 'vitest'
import {openapi} from '@/core/foundation/api/openapi'
import {pass, renderQuery} from '@/core/foundation/query/renderQuery'
import {unixNow} from '@/core/foundation/unixNow'
import {patchCurveData} from './patchCurveData'
import {formatTokenDateCurve, periodChange} from './priceCurve'
import type {TimeTabKey} from './timeTabs'
import {usePriceCurve} from './usePriceCurve'

/**
 * The price at index n lies at second n, so a range in seconds picks prices by their index.
 */
const eachSecond = (...prices: number[]) => prices.map((price, second) => ({timestamp: second * 1000, price}))

// Spies on the shared `openapi` and the fake clock would otherwise outlive the test that set them.
afterEach(() => {
  cleanup()
  vi.useRealTimers()
  vi.restoreAllMocks()
})

// With step 5, a start at 92 and a first point at 100 need ceil(8 / 5) = 2 points, so the last gap
// may be shorter than a step. An empty curve stays empty.
it.each([
  {times: [100, 130], start: 80, patched: [80, 85, 90, 95, 100, 130]},
  {times: [100], start: 92, patched: [92, 97, 100]},
  {times: [100], start: 100, patched: [100]},
  {times: [], start: 80, patched: []},
])('a curve at $times that should start at $start gets points at $patched', ({times, start, patched}) => {
  const points = times.map(timestamp => ({timestamp, price: 1}))
  expect(patchCurveData(points, start, 5)).toEqual(
    patched.map(timestamp => ({timestamp, price: timestamp < 100 ? 0 : 1})),
  )
})

// Seconds 1 to 3 keep the prices 4, 5 and 3, since the end second counts in full. Two tokens are
// then worth 8, 10 and 6, and 2 / 8 gives the 25 %.
it('cuts points in milliseconds to a range in seconds, and compares holdings with the first that is left', () => {
  expect(formatTokenDateCurve([1, 3], eachSecond(9, 4, 5, 3, 9), 2)).toMatchObject({
    isLoss: true,
    list: [
      {timestamp: 1000, netWorth: '$8.00', changePercent: '0.00%'},
      {value: 10, change: '$2.00', changePercent: '25.00%', isLoss: false},
      {value: 6, change: '$2.00', changePercent: '25.00%', isLoss: true},
    ],
  })
  expect(formatTokenDateCurve([7, 9], eachSecond(1))).toEqual({list: [], isLoss: false, isEmptyAssets: true})
})

// A day change of 0 is a figure and wins over the falling curve; only a missing one gives way to
// it.
it.each<[TimeTabKey, number[], number | undefined, string, boolean]>([
  ['24h', [1, 2], -0.0123, '1.23%', true],
  ['24h', [2, 1], 0, '0.00%', false],
  ['24h', [2, 1], undefined, '50.00%', true],
  ['1W', [4, 3], 0.5, '25.00%', true],
  ['1Y', [0, 3], -0.5, '100%', false],
  ['1Y', [0, 0], -0.5, '0%', false],
  ['1M', [], -0.5, '50.00%', true],
  ['1M', [], undefined, '', false],
])('on %s, prices %j and a day change of %s read as %j', (tab, prices, dayChange, changePercent, isLoss) => {
  const {list} = formatTokenDateCurve([0, 9], eachSecond(...prices))
  expect(periodChange(tab, list, dayChange)).toEqual({changePercent, isLoss})
})

it('asks for each source once, and starts the year of a young token at zero', async () => {
  vi.useFakeTimers()
  const recent = vi.spyOn(openapi, 'getTokenPriceCurve').mockResolvedValue([{time_at: unixNow(), price: 2}])
  // The older price comes first, because the patch takes the first point for the start of the
  // curve.
  const daily = vi
    .spyOn(openapi, 'getTokenDatePrice')
    .mockResolvedValue([200, 2].map(days => ({date_at: dayjs().subtract(days, 'day').format('YYYY-MM-DD'), price: 3})))
  const {result, rerender} = renderQuery<TimeTabKey, ReturnType<typeof usePriceCurve>>(
    tab => usePriceCurve({tokenId: 'eth', serverId: 'eth', tab, amount: 1, ready: tab !== '24h'}),
    '24h',
  )
  async function endsOf(tab: TimeTabKey) {
    rerender(tab)
    await pass(1)
    const {list} = result.current.data
    return [list[0]?.value, list.at(-1)?.value]
  }
  expect(await endsOf('24h')).toEqual([0, 2])
  expect(daily).not.toHaveBeenCalled()
  // The tabs are awaited one after another, as they share one rendered hook. The month keeps only
  // the price of two days ago, hence 3 at both ends; the year begins with the zeros put before day
  // 200.
  expect([await endsOf('1W'), await endsOf('1M'), await endsOf('1Y')]).toEqual([
    [0, 2],
    [3, 3],
    [0, 3],
  ])
  // Month and year leave the recent query on its key for 7 days, and both cut from the same daily
  // reply.
  expect([recent.mock.calls.map(([{days}]) => days), daily.mock.calls.length]).toEqual([[1, 7], 1])
})
