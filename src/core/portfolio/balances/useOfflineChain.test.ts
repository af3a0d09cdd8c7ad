// @vitest-environment happy-dom
import {act, cleanup} from '@testing-library/react'
import {getDefaultStore} from 'jotai'
import {afterEach, beforeEach, expect, it, vi} from 'vitest'
import {accountsAtom} from '@/core/accounts/list/accountsAtom'
import {keyringService, offlineChainService} from '@/core/container'
import {changeBalances} from '@/core/database/balance/balanceCache'
import {openapi} from '@/core/foundation/api/openapi'
import {pass, renderQuery} from '@/core/foundation/query/renderQuery'
import {unixNow} from '@/core/foundation/unixNow'
import {KEYRING_TYPE} from '@/core/keyring/keyringTypes'
import {useOfflineChain} from './useOfflineChain'

beforeEach(() => void vi.useFakeTimers({now: 1_800_000_000_000}))
afterEach(() => {
  cleanup()
  vi.useRealTimers()
})

/** Each address holds its amount on every announced chain. */
async function show(daysLeft: Record<string, number>, amounts: number[]) {
  const announced = Object.entries(daysLeft).map(([id, days]) => ({id, offline_at: unixNow() + days * 86_400}))
  vi.spyOn(openapi, 'getOfflineChainList').mockResolvedValue(announced)
  const type = KEYRING_TYPE.SimpleKeyring
  const accounts = amounts.map((usd_value, index) => {
    const address = `0x${index}`
    const chain_list = announced.map(({id}) => ({id, name: id, community_id: 0, logo_url: '', usd_value}))
    changeBalances([{address, balance: {total_usd_value: usd_value, chain_list}}])
    return {address, type, brandName: type}
  })
  vi.spyOn(keyringService, 'getAllVisibleAccountsArray').mockResolvedValue(accounts)
  await getDefaultStore().set(accountsAtom)
  const {result} = renderQuery(useOfflineChain, undefined)
  await pass(0)
  return result
}

it.each([
  {days: 3, amounts: [0, 5], shown: 'bsc'},
  {days: 3, amounts: [1, 0.6]},
  {days: 7, amounts: [5]},
  {days: -0.1, amounts: [5]},
])('with $days days left and $amounts dollars on it names $shown', async ({days, amounts, shown}) => {
  expect((await show({bsc: days}, amounts)).current.offlineChainInfo?.serverId).toBe(shown)
})

it('names the earliest chain, and the next one when that was closed for good', async () => {
  const result = await show({bsc: 5, eth: 2}, [5])
  expect(result.current.displayWillClosedChain?.id).toBe('eth')
  act(() => result.current.setClosedTipsChain('eth'))
  expect(result.current.displayWillClosedChain?.id).toBe('bsc')
  expect(offlineChainService.getCloseTipsChains()).toEqual(['eth'])
})
