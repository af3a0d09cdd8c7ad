// @vitest-environment happy-dom
import {act, renderHook, waitFor} from '@testing-library/react'
import {expect, it, vi} from 'vitest'
import {keyringService} from '@/core/container'
import {openapi} from '@/core/foundation/api/openapi'
import {unixNow} from '@/core/foundation/unixNow'
import {SimpleKeyring} from '@/core/keyring/kinds/SimpleKeyring'
import {pretendAppState} from '@/platform/appState'
import {useAddressWorth} from './useAddressWorth'

// There is no navigation container in this test. The screen counts as focused throughout, so only
// the app state changes.
vi.mock('@react-navigation/native', () => ({useIsFocused: () => true}))

it('reads the total and the curve again when the phone was put away for a night', async () => {
  vi.spyOn(keyringService, 'getKeyringsOf').mockResolvedValue([new SimpleKeyring()])
  vi.spyOn(openapi, 'getAppChainList').mockResolvedValue({apps: []})
  const readTotal = vi.spyOn(openapi, 'getTotalBalanceV2')
  const readCurve = vi.spyOn(openapi, 'getNetCurve')
  // Sets what the next reads will answer: the total now, and a curve whose single point is a day
  // old.
  const isWorth = (now: number, yesterday: number) => {
    readTotal.mockResolvedValue({total_usd_value: now, chain_list: []})
    readCurve.mockResolvedValue([{timestamp: unixNow() - 86_400, usd_value: yesterday}])
  }
  isWorth(100, 100)
  const {result} = renderHook(() => useAddressWorth('0xa'))
  await waitFor(() => expect(result.current).toMatchObject({netWorth: '$100', curveData: {changePercent: '0.00%'}}))

  act(() => pretendAppState('background'))
  // The order matters: the app goes to the background, nine hours pass, the answers change, and
  // only then does it return.
  const clock = vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 9 * 3_600_000)
  isWorth(300, 200)
  act(() => pretendAppState('active'))
  // 300 against 200 a day ago is a gain of 100 / 200, so 50.00%. Results kept from the evening
  // would still say $100 and 0.00%.
  await waitFor(() => expect(result.current).toMatchObject({netWorth: '$300', curveData: {changePercent: '50.00%'}}))
  clock.mockRestore()
})
