// @vitest-environment happy-dom
import {cleanup, renderHook} from '@testing-library/react'
import {afterEach, beforeEach, expect, it, vi} from 'vitest'
import {keyringService} from '@/core/container'
import {apiBalance} from '@/core/database/balance/apiBalance'
import {changeBalances} from '@/core/database/balance/balanceCache'
import {openapi} from '@/core/foundation/api/openapi'
import {pass} from '@/core/foundation/query/renderQuery'
import {SimpleKeyring} from '@/core/keyring/kinds/SimpleKeyring'
import {useRenewAfterOutage} from './useRenewAfterOutage'

const total = {total_usd_value: 5, evm_usd_value: 5, chain_list: []}
const getTotal = vi.spyOn(openapi, 'getTotalBalanceV2')
const asked = () => getTotal.mock.calls.map(([{address}]) => address)
const answerPingsWith = (status: number) => vi.stubGlobal('fetch', async () => new Response('', {status}))

beforeEach(() => {
  vi.useFakeTimers()
  vi.spyOn(keyringService, 'getKeyringsOf').mockResolvedValue([new SimpleKeyring()])
  vi.spyOn(openapi, 'getAppChainList').mockResolvedValue({apps: []})
  getTotal.mockReset().mockResolvedValue(total)
})
afterEach(() => {
  cleanup()
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

it('reads what is older than the outage once, also for two screens, and nothing that is read already', async () => {
  const leading = ['0xa', '0xb', '0xc']
  changeBalances([...leading, '0xd', '0xe'].map(address => ({address, balance: {...total, updateTime: Date.now()}})))
  answerPingsWith(200)
  renderHook(() => useRenewAfterOutage(leading))
  renderHook(() => useRenewAfterOutage(['0xC']))
  renderHook(() => useRenewAfterOutage(['0xD']))
  await pass(9000)
  answerPingsWith(503)
  await pass(2000)
  expect(asked()).toEqual([])
  // The home reads its totals as it opens, such as after a lock.
  renderHook(() => useRenewAfterOutage(['0xe']))

  await apiBalance.renew(['0xa'])
  // Whoever comes back to the home reads before the next ping is answered.
  getTotal.mockReturnValueOnce(new Promise(() => {}))
  void apiBalance.renew(['0xb'])
  answerPingsWith(200)
  await pass(20_000)
  expect(asked()).toEqual(['0xa', '0xb', '0xc', '0xd'])
})
