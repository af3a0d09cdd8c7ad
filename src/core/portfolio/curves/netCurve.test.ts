// @vitest-environment happy-dom
import {act, cleanup, renderHook} from '@testing-library/react'
import {useEffect, useEffectEvent} from 'react'
import {afterAll, afterEach, beforeAll, describe, expect, it, onTestFinished, vi} from 'vitest'
import {preferenceService} from '@/core/container'
import {CurveDayType} from '@/core/database/balance/CurveDayType'
import {getNetCurve} from '@/core/database/balance/curveCache'
import {openapi} from '@/core/foundation/api/openapi'
import type {CurvePoint} from '@/core/foundation/api/records/balances'
import {pass} from '@/core/foundation/query/renderQuery'
import {sleep} from '@/core/foundation/sleep'
import {unixNow} from '@/core/foundation/unixNow'
import {renewBalances} from '../balances/renewBalances'
import {getChangeData} from './chartData'
import {fetchCurves} from './multiCurves'
import {useCurve} from './useCurve'
import {useMultiCurve} from './useMultiCurve'
import {useRenewedCurves} from './useRenewedCurves'

const DAY = 86_400
const remote = vi.spyOn(openapi, 'getNetCurve')

/** A point every five minutes of the last day. */
const dayCurve = (valueAt: (index: number) => number): CurvePoint[] =>
  Array.from({length: 289}, (_, index) => ({timestamp: unixNow() - DAY + index * 300, usd_value: valueAt(index)}))

/** The curves on a screen that has just opened. */
function useOpened(...[addresses, ...totals]: Parameters<typeof useMultiCurve>) {
  const fetchOnce = useEffectEvent(() => void fetchCurves(addresses))
  useEffect(() => fetchOnce(), [])
  return useMultiCurve(addresses, ...totals)
}

beforeAll(() => void vi.useFakeTimers())
afterAll(() => void vi.useRealTimers())
afterEach(async () => {
  cleanup()
  await pass(1000)
  remote.mockReset()
})

it('measures a change up to the present value if there is one, otherwise up to the last point', () => {
  const curve = dayCurve(index => (index ? 150 : 100))
  expect(getChangeData(curve, 80)).toEqual({changePercent: '20.00%', isLoss: true})
  expect(getChangeData(curve)).toEqual({changePercent: '50.00%', isLoss: false})
})

describe('the curve of several addresses', () => {
  it('adds them up by the half hour, ends at the EVM total, and is fetched once for all screens', async () => {
    remote.mockImplementation(async address => dayCurve(index => (address === '0xa' ? 100 + index : 100)))
    const show = () => renderHook(() => useOpened(['0xa', '0xb'], 600, 500))
    const [{result}] = [show(), show()]
    await pass(0)
    const {list, ...summary} = result.current.combineData
    expect(summary).toMatchObject({netWorth: '$600', change: '$300.00', changePercent: '150.00%', isLoss: false})
    expect([0, 1, 46, 47].map(index => [unixNow() - (list[index]?.timestamp ?? 0), list[index]?.value])).toEqual([
      [DAY, 200],
      [DAY - 3600, 211],
      [1800, 481],
      [0, 500],
    ])
    await act(() => result.current.refresh(false))
    expect([remote.mock.calls.length, result.current.loading]).toEqual([2, false])

    remote.mockRejectedValue(new Error('offline'))
    await act(() => result.current.refresh(true))
    expect([remote.mock.calls.length, result.current.combineData.list]).toEqual([4, list])
  })

  it('does not dip where one curve has no points', async () => {
    const whole = dayCurve(() => 100)
    remote.mockResolvedValueOnce(whole).mockResolvedValueOnce([...whole.slice(0, 50), ...whole.slice(100, 200)])
    const {result} = renderHook(() => useOpened(['0x6', '0x7'], 200, 200))
    await pass(0)
    expect(new Set(result.current.combineData.list.map(({value}) => value))).toEqual(new Set([200]))
  })

  it('shows the whole total, but takes it for no gain while one curve is missing', async () => {
    remote.mockResolvedValueOnce(dayCurve(() => 100)).mockRejectedValue(new Error('offline'))
    const {result} = renderHook(() => useOpened(['0xc', '0xd'], 600, 500))
    await pass(0)
    expect(result.current.combineData).toMatchObject({netWorth: '$600', changePercent: '0.00%'})
  })

  it('knows when no address has a curve, be they empty or unread', async () => {
    remote.mockResolvedValueOnce([]).mockRejectedValue(new Error('offline'))
    const {result} = renderHook(() => useOpened(['0xe', '0xf'], 600, 500))
    expect(result.current.hasNoData).toBe(false)
    await pass(0)
    expect(result.current).toMatchObject({hasNoData: true, loading: false, combineData: {netWorth: '$600', list: []}})
  })

  it('drops the waiting requests of an earlier fetch, which still ends', async () => {
    remote.mockResolvedValue([])
    const {result} = renderHook(() => useMultiCurve([]))
    const addresses = Array.from({length: 12}, (_, index) => `0x1${index}`)
    const ended = vi.fn()
    act(
      () => void Promise.all([result.current.fetch(addresses, true), result.current.fetch(['0x2'], true)]).then(ended),
    )
    await pass(999)
    expect([remote.mock.calls.length, result.current.loading]).toEqual([10, true])
    await pass(1)
    expect([remote.mock.calls.length, result.current.loading, ended.mock.calls.length]).toEqual([11, false, 1])
  })
})

function leaveOutToken() {
  const excludeDefiAndTokens = [{type: 'token', chainid: 'bsc', id: 'bsc'} as const]
  const settings = {...preferenceService.getUserTokenSettingsSync(), excludeDefiAndTokens}
  const read = vi.spyOn(preferenceService, 'getUserTokenSettingsSync').mockReturnValue(settings)
  onTestFinished(() => read.mockRestore())
}

it('takes no holding for a loss that the person has left out of the balance', async () => {
  leaveOutToken()
  remote.mockImplementation(async () => dayCurve(index => (index ? 110 : 100)))
  const {result} = renderHook(() => {
    useRenewedCurves(['0x8'])
    return [useCurve('0x8', true, 90, 90).result, useOpened(['0x8'], 90, 90).combineData]
  })
  await pass(0)
  const chart = {netWorth: '$90', change: '$10.00', changePercent: '10.00%', isLoss: false}
  expect(result.current).toMatchObject([chart, chart])

  remote.mockImplementation(async () => dayCurve(index => (index === 288 ? 80 : 100)))
  act(() => renewBalances(['0x8']))
  await pass(0)
  const afterPayment = {changePercent: '20.00%', isLoss: true}
  expect(result.current).toMatchObject([afterPayment, afterPayment])
})

it('counts a payment in the day’s change although another address was never used', async () => {
  remote.mockImplementation(async address => (address === '0x51' ? [] : dayCurve(() => 100)))
  const addresses = ['0x50', '0x51']
  const {result} = renderHook(() => {
    useRenewedCurves(addresses)
    return useOpened(addresses, 80, 80).combineData
  })
  await pass(0)
  remote.mockImplementation(async () => dayCurve(index => (index === 288 ? 80 : 100)))
  act(() => renewBalances(['0x50']))
  await pass(0)
  expect(result.current).toMatchObject({netWorth: '$80', changePercent: '20.00%', isLoss: true})
})

it('renews the curve of a payment although another is mined before it could be asked for', async () => {
  leaveOutToken()
  remote.mockResolvedValue([])
  const addresses = Array.from({length: 10}, (_, index) => `0x3${index}`)
  renderHook(() => [useOpened(addresses), useRenewedCurves(addresses)])
  await pass(0)
  remote.mockClear()
  act(() => renewBalances(['0x30']))
  act(() => renewBalances(['0x31']))
  await pass(1000)
  expect(remote.mock.calls.map(([address]) => address)).toEqual(['0x30', '0x31'])
})

it('keeps the later curve when an earlier answer comes after it', async () => {
  remote.mockImplementationOnce(() => sleep(100).then(() => dayCurve(() => 1)))
  remote.mockImplementation(async () => dayCurve(() => 2))
  const earlier = getNetCurve('0x40', CurveDayType.DAY)
  await pass(1)
  await getNetCurve('0x40', CurveDayType.DAY, true)
  await pass(100)
  for (const [point] of [await earlier, await getNetCurve('0x40', CurveDayType.DAY)])
    expect(point).toMatchObject({usd_value: 2})
})

it('takes no whole balance for the gain of a day when the phone’s clock is slow', async () => {
  const curve = dayCurve(() => 100)
  remote.mockResolvedValue(curve)
  vi.setSystemTime(Date.now() - 1_200_000)
  const {result} = renderHook(() => [useCurve('0x9', true, 110, 110).result, useOpened(['0x9'], 110, 110).combineData])
  await pass(0)
  expect(result.current).toMatchObject([{changePercent: '10.00%'}, {changePercent: '10.00%'}])
})

describe('the curve of one address', () => {
  it('starts at zero if the address is younger than a day, and survives a failed refresh', async () => {
    remote.mockResolvedValueOnce(dayCurve(() => 40).slice(8)).mockRejectedValue(new Error('offline'))
    const {result} = renderHook(() => useCurve('0x3', true, 50, 70))
    expect(result.current).toMatchObject({isLoading: true, result: undefined})
    await pass(0)
    await act(() => result.current.refresh())
    const chart = result.current.result
    expect(chart).toMatchObject({netWorth: '$70', change: '$50.00', changePercent: '100.00%'})
    expect(chart?.list.slice(0, 2)).toMatchObject([{timestamp: unixNow() - DAY + 600, value: 0}, {value: 40}])
  })

  it('ignores the late curve of the address before, and does not fall to zero without a balance', async () => {
    remote.mockImplementation(async address => {
      await sleep(address === '0x4' ? 500 : 100)
      return dayCurve(() => Number(address))
    })
    const {result, rerender} = renderHook(address => useCurve(address, true, null), {initialProps: '0x4'})
    rerender('0x5')
    await pass(500)
    expect(result.current.result).toMatchObject({netWorth: '$5.00', changePercent: '0.00%'})
  })
})
