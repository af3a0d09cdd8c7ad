// @vitest-environment happy-dom
import {act, renderHook, waitFor} from '@testing-library/react'
import {beforeAll, beforeEach, expect, it, vi} from 'vitest'
import {keyringService, preferenceService} from '@/core/container'
import {changeBalances} from '@/core/database/balance/balanceCache'
import {useHistoryTokenDict} from '@/core/history/useHistoryTokenDict'
import {SimpleKeyring} from '@/core/keyring/kinds/SimpleKeyring'
import {OTHER_KEY, PHRASE_ADDRESSES, PRIVATE_KEY} from '@/core/keyring/testWallet'
import {reportedErrors} from '@/platform/crashReports'
import {addWatchAddress} from '../apisAddress'
import {useAccountInfo} from './useAccountInfo'
import {useAccounts, useMyAccounts} from './useAccounts'
import {useFallbackAccount} from './useFallbackAccount'
import {usePinAddresses} from './usePinAddresses'
import {useRemoveAccount} from './useRemoveAccount'

const [FIRST = '', SECOND = ''] = PHRASE_ADDRESSES

// FIRST is held twice, by its key and as a watched address, while SECOND is held by its key alone.
// Only SECOND has a cached balance, which decides the order in sorted lists.
beforeAll(async () => {
  await keyringService.boot('password')
  await keyringService.addKeyring(new SimpleKeyring([PRIVATE_KEY, OTHER_KEY]))
  await addWatchAddress(FIRST)
  changeBalances([{address: SECOND, balance: {total_usd_value: 3, chain_list: []}}])
})
// The fallback test needs to start without a current account, whatever ran before it.
beforeEach(() => preferenceService.setCurrentAccount(null))

it('tells a load that failed from an empty wallet, and keeps the accounts that it knew', async () => {
  // Fails one load only. Mounting the accounts atom starts that load by itself, even though the
  // hook is told not to fetch.
  const read = vi.spyOn(keyringService, 'getAllVisibleAccountsArray').mockRejectedValueOnce(new Error('unreadable'))
  const {result} = renderHook(() => useMyAccounts({disableAutoFetch: true}))
  expect(result.current).toMatchObject({accounts: [], status: 'pending'})
  await waitFor(() => expect(result.current).toMatchObject({accounts: [], status: 'error'}))

  // The wallet's order holds here: FIRST leads without a known balance, because useMyAccounts
  // filters but does not sort.
  const own = [
    {address: FIRST, aliasName: '0xf39fd6...b92266', balance: undefined},
    {address: SECOND, aliasName: '0x709979...dc79c8', balance: 3},
  ]
  await act(() => result.current.fetchAccounts())
  expect(result.current).toMatchObject({accounts: own, status: 'success'})

  // This failure comes after a successful load, so the entries must stay while the status turns to
  // error.
  read.mockRejectedValueOnce(new Error('device gone'))
  await act(() => result.current.fetchAccounts())
  expect(result.current).toMatchObject({accounts: own, status: 'error'})
  expect(String(reportedErrors().at(-1)?.error)).toContain('device gone')
})

it('has a current account as soon as there is an own one', async () => {
  const {result} = renderHook(() => useFallbackAccount())
  await waitFor(() => expect(preferenceService.getCurrentAccount()).toMatchObject({address: FIRST}))
  expect(result.current).toMatchObject({address: FIRST, type: 'Simple Key Pair'})
})

it('leads with pinned accounts and sums up each address once', async () => {
  const {result: pins} = renderHook(() => usePinAddresses())
  const {result} = renderHook(() => ({...useAccountInfo(), all: useAccounts().accounts}))
  // SECOND leads with its balance of 3, as nothing is pinned yet and FIRST has no known balance.
  await waitFor(() => expect(result.current.top10Addresses).toEqual([SECOND, FIRST]))
  expect(result.current).toMatchObject({hasWatchAddress: true, hasSafeAddress: false})
  // The watched entry of FIRST is listed here although its address is among the leading ones:
  // groups go by account type, not by address.
  expect(result.current.notMatterAccounts).toMatchObject([{address: FIRST, type: 'Watch Address'}])

  const pin = {address: FIRST, brandName: 'Simple Key Pair'}
  // The pin reaches the other hook through the shared atom and moves FIRST ahead of the richer
  // SECOND.
  act(() => pins.current.togglePinAddressAsync(pin))
  expect(result.current.top10Addresses).toEqual([FIRST, SECOND])
  // The second toggle finds the pin despite the capitals and, with no nextPinned given, removes
  // it.
  act(() => pins.current.togglePinAddressAsync({...pin, address: FIRST.toUpperCase()}))
  expect(preferenceService.getPinAddresses()).toEqual([])
})

it('forgets what is cached of an address with its last account', async () => {
  const {result} = renderHook(() => ({remove: useRemoveAccount(), history: useHistoryTokenDict(), ...useAccounts()}))
  act(() => result.current.history.updateHistoryTimeSingleAddress(FIRST, 5))
  // The order matters. After the watched entry goes, the key pair still holds FIRST, so the cached
  // time stays 5. Removing the key pair takes the last account of the address, and the time falls
  // back to 0.
  for (const {type, time} of [
    {type: 'Watch Address', time: 5},
    {type: 'Simple Key Pair', time: 0},
  ]) {
    await act(() => result.current.remove({address: FIRST, type, brandName: type}))
    expect(result.current.history.updateHistoryTime[FIRST]).toBe(time)
  }
  expect(result.current.accounts).toMatchObject([{address: SECOND}])
})
