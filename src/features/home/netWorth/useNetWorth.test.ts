// @vitest-environment happy-dom
import {act, renderHook} from '@testing-library/react'
import {expect, it, vi} from 'vitest'
import {keyringService} from '@/core/container'
import {changeBalances} from '@/core/database/balance/balanceCache'
import {openapi} from '@/core/foundation/api/openapi'
import {unixNow} from '@/core/foundation/unixNow'
import {KEYRING_CLASS, KEYRING_TYPE} from '@/core/keyring/keyringTypes'
import {loadBalanceAccounts} from '@/core/portfolio/balances/balanceAccounts'
import {fetchCurves} from '@/core/portfolio/curves/multiCurves'
import {useNetWorth} from './useNetWorth'

// Takes one rendered hook through four loads: failed, succeeded, failed again, and failed once
// more eight hours later. Only 0xa gets a balance, so 0xb stands for the address that the total
// lacks.
it('says that a curve has failed unless the day is known, and takes no address that the total lacks for a loss', async () => {
  vi.spyOn(keyringService, 'getAllVisibleAccountsArray').mockResolvedValue([
    {address: '0xa', type: KEYRING_TYPE.HdKeyring, brandName: 'own'},
    {address: '0xb', type: KEYRING_CLASS.WALLETCONNECT, brandName: 'connected'},
  ])
  const getNetCurve = vi.spyOn(openapi, 'getNetCurve').mockRejectedValue(new Error('offline'))
  // The balance is put in the cache first, and `fromApi: false` below then loads it from there.
  changeBalances([{address: '0xa', balance: {total_usd_value: 110, evm_usd_value: 110, chain_list: []}}])
  const {result} = renderHook(() => useNetWorth())
  await act(async () => {
    await loadBalanceAccounts({fromApi: false})
    await fetchCurves(['0xa', '0xb'])
  })
  expect(result.current).toMatchObject({total: '$110', curve: undefined, isCurveLoading: false, hasCurveFailed: true})

  // One point of $100 from a day ago against the total of $110 gives (110 - 100) / 100, a gain of
  // 10.00%.
  getNetCurve.mockResolvedValue([{timestamp: unixNow() - 86_400, usd_value: 100}])
  await act(() => fetchCurves(['0xa', '0xb']))
  const day = {hasCurveFailed: false, curve: {isLoss: false, changePercent: '10.00%'}}
  expect(result.current).toMatchObject(day)

  // The curve read before begins 24 hours ago, within the 26 that `lacksDay` allows, so a failed
  // renewal leaves the day's change standing.
  getNetCurve.mockRejectedValue(new Error('offline'))
  await act(() => fetchCurves(['0xa'], true))
  expect(result.current).toMatchObject(day)
  // Now the curve begins 24 + 8 = 32 hours ago, which is more than 26. The inner `Date.now()`
  // still gives the real time, as the spy passes calls through until its return value is set.
  const clock = vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 8 * 3_600_000)
  await act(() => fetchCurves(['0xa'], true))
  expect(result.current.hasCurveFailed).toBe(true)
  clock.mockRestore()
})

it('counts a payment at once although the curves lag behind and another address was never used', async () => {
  vi.spyOn(keyringService, 'getAllVisibleAccountsArray').mockResolvedValue(
    ['0xc', '0xd'].map(address => ({address, type: KEYRING_TYPE.HdKeyring, brandName: 'own'})),
  )
  const yesterday = [{timestamp: unixNow() - 86_400, usd_value: 100}]
  // An empty curve together with a balance of 0 makes 0xd an unused address, which must not keep
  // the curve of 0xc from ending at the total.
  vi.spyOn(openapi, 'getNetCurve').mockImplementation(async address => (address === '0xc' ? yesterday : []))
  const worth = (usd: number) => ({total_usd_value: usd, evm_usd_value: usd, chain_list: []})
  changeBalances([
    {address: '0xc', balance: worth(80)},
    {address: '0xd', balance: worth(0)},
  ])
  const {result} = renderHook(() => useNetWorth())
  await act(async () => {
    await loadBalanceAccounts({fromApi: false})
    await fetchCurves(['0xc', '0xd'])
  })
  // The curve itself knows only the $100 of yesterday. The day ends at the total of $80, so the
  // change is (80 - 100) / 100, a loss of 20.00%, with the direction in `isLoss` and no sign in
  // the text.
  expect(result.current).toMatchObject({total: '$80', curve: {isLoss: true, changePercent: '20.00%'}})
})
