// @vitest-environment happy-dom
import {act, cleanup, renderHook} from '@testing-library/react'
import {afterEach, beforeEach, describe, expect, it, vi} from 'vitest'
import type {KeyringAccount} from '@/core/accounts/Account'
import {useAccounts} from '@/core/accounts/list/useAccounts'
import {keyringService} from '@/core/container'
import {changeBalances} from '@/core/database/balance/balanceCache'
import {prepareAppDataSource} from '@/core/database/dataSource'
import {startTestCache} from '@/core/database/testCache'
import {openapi} from '@/core/foundation/api/openapi'
import type {TotalBalance} from '@/core/foundation/api/records/balances'
import {pass} from '@/core/foundation/query/renderQuery'
import {KEYRING_CLASS, KEYRING_TYPE} from '@/core/keyring/keyringTypes'
import {SimpleKeyring} from '@/core/keyring/kinds/SimpleKeyring'
import {renewBalances, useOnBalancesRenewed} from './renewBalances'
import {useAccountsBalance} from './useAccountsBalance'
import {useCurrentBalance} from './useCurrentBalance'

/**
 * Both totals are the same unless a test overrides one. NaN passes through and plays the part of
 * an answer without a total.
 */
const worth = (usd: number) => ({total_usd_value: usd, evm_usd_value: usd, chain_list: []})

/** Requests for a total, in their order. Each waits until the test answers it. */
let requests: {address: string; resolve(total: TotalBalance): void; reject(error: Error): void}[]

/**
 * The index counts requests since the test began, across all addresses. For an index without a
 * request nothing happens, and the expectation that follows has to notice. The pass lets the code
 * react before the test goes on.
 */
async function answer(index: number, outcome: number | Error) {
  if (outcome instanceof Error) requests[index]?.reject(outcome)
  else requests[index]?.resolve(worth(outcome))
  await pass(0)
}

beforeEach(async () => {
  await startTestCache()
  // Only the clock and these timers are faked; other ways to schedule work run for real. Time
  // moves on when a test calls pass.
  vi.useFakeTimers({toFake: ['Date', 'setTimeout', 'clearTimeout', 'setInterval', 'clearInterval']})
  requests = []
  // Without app chains the total consists of nothing but what the test answers.
  vi.spyOn(openapi, 'getAppChainList').mockResolvedValue({apps: []})
  vi.spyOn(openapi, 'getTotalBalanceV2').mockImplementation(
    ({address}) => new Promise((resolve, reject) => requests.push({address, resolve, reject})),
  )
})
afterEach(async () => {
  cleanup()
  // Lets timers that are still waiting run out after the unmount. It must come before the real
  // timers return, since it moves the faked clock, and before the database is destroyed, which
  // late work might still use.
  await pass(60_000)
  vi.useRealTimers()
  vi.restoreAllMocks()
  await (await prepareAppDataSource()).destroy()
})

describe('the balance of one address', () => {
  beforeEach(() => {
    vi.spyOn(keyringService, 'getKeyringsOf').mockResolvedValue([new SimpleKeyring()])
  })

  async function show(address: string, options?: Parameters<typeof useCurrentBalance>[1]) {
    const view = renderHook(shown => useCurrentBalance(shown, options), {initialProps: address})
    await pass(0)
    return view
  }

  it('stays at the saved value until the remote API answers a screen that asks', async () => {
    changeBalances([{address: '0xa', balance: worth(5)}])
    const footer = await show('0xA')
    expect(footer.result.current).toMatchObject({balance: 5, balanceLoading: false})
    expect(requests).toEqual([])

    const home = await show('0xA', {update: true})
    // The same address in another case is no change, so the count below stays at one request.
    home.rerender('0xa')
    await pass(0)
    expect([home.result.current.balance, requests.length]).toEqual([5, 1])
    // The footer never asked, yet it moves from 5 to 7 too, because both screens read the same
    // shared balance.
    await answer(0, 7)
    expect([home.result.current.balance, footer.result.current.balance]).toEqual([7, 7])
  })

  it("is never another address's, and is unknown after a failure with nothing known", async () => {
    changeBalances([{address: '0xb', balance: worth(5)}])
    const {result, rerender} = await show('0xb', {update: true})
    rerender('0xc')
    await pass(0)
    // This answers the request for 0xb after the screen has moved on to 0xc. The 9 must not appear
    // there, and 0xc goes on loading until its own request is settled.
    await answer(0, 9)
    expect(result.current).toMatchObject({balance: null, balanceLoading: true})
    await answer(1, new Error('offline'))
    expect(result.current).toMatchObject({balance: null, balanceLoading: false, success: false})
  })

  it('is fetched again on request, however fresh, without those that are not concerned; the older answer loses', async () => {
    changeBalances(['0xd', '0xe', '0xf'].map(address => ({address, balance: worth(1)})))
    const shown = await show('0xe')
    const heard = vi.fn()
    renderHook(() => useOnBalancesRenewed(heard, '0xF'))
    // The first round makes request 0 for 0xe, the second makes requests 1 and 2 for 0xe and 0xf.
    // The listener follows 0xF and so hears only the second round, while 0xd is never asked for.
    for (const renewed of [['0xE'], ['0xe', '0xf']]) {
      act(() => renewBalances(renewed))
      await pass(0)
    }
    expect(requests.map(({address}) => address)).toEqual(['0xe', '0xe', '0xf'])
    expect(heard).toHaveBeenCalledExactlyOnceWith(['0xe', '0xf'])
    await answer(1, 20)
    await answer(2, new Error('offline'))
    // Request 0 is older than request 1, which has already brought 20, so its 10 is dropped.
    await answer(0, 10)
    expect(shown.result.current).toMatchObject({balance: 20, success: true})
  })

  it('tells of each of two payments that are mined together', () => {
    const heard = vi.fn()
    renderHook(() => useOnBalancesRenewed(heard, '0xa1'))
    // Both renewals fall into one act, before React draws again. The listener must still hear the
    // first; the second names another address and is filtered out.
    act(() => {
      renewBalances(['0xA1'])
      renewBalances(['0xa2'])
    })
    expect(heard).toHaveBeenCalledExactlyOnceWith(['0xa1'])
  })

  it('comes from an earlier request when the later one fails, and counts as outdated then', async () => {
    const {result} = await show('0xa3', {update: true})
    act(() => renewBalances(['0xa3']))
    await pass(0)
    await answer(1, new Error('offline'))
    expect(result.current).toMatchObject({balance: null, success: false})
    // Here the later request brought nothing, so the older answer is the best there is and is
    // shown. Success stays false, because the latest request did fail.
    await answer(0, 5)
    expect(result.current).toMatchObject({balance: 5, success: false})
  })
})

describe('the balances of all addresses', () => {
  const account = (address: string, type: KeyringAccount['type'] = KEYRING_TYPE.HdKeyring) => ({
    address,
    type,
    brandName: type,
  })
  const hold = (accounts: ReturnType<typeof account>[]) => {
    vi.spyOn(keyringService, 'getAllVisibleAccountsArray').mockResolvedValue(accounts)
    vi.spyOn(keyringService, 'getKeyringsOf').mockResolvedValue([new SimpleKeyring()])
  }

  // Three accounts are the person's own, but 0xAA and 0xaa are one address, so two rows remain and
  // the first keyring gives the type. The watched, Gnosis and WalletConnect accounts at 0xcc add
  // nothing to the totals.
  it('list each own address once: saved values first, and still for an address that fails', async () => {
    hold([
      account('0xAA'),
      account('0xaa', KEYRING_TYPE.LedgerKeyring),
      account('0xbb'),
      ...[KEYRING_CLASS.WATCH, KEYRING_CLASS.GNOSIS, KEYRING_CLASS.WALLETCONNECT].map(type => account('0xcc', type)),
    ])
    changeBalances([{address: '0xbb', balance: {...worth(4), evm_usd_value: 3}}])
    const {result} = renderHook(() => useAccountsBalance())
    const totals = () => result.current.getTotalBalance(['0xAa', '0xBB', '0xcc'])
    act(() => result.current.triggerUpdate())
    await pass(0)
    expect(result.current).toMatchObject({
      accountsLength: 3,
      balanceAccounts: [account('0xaa'), account('0xbb')],
    })
    expect(totals()).toEqual({total: 4, totalEvm: 3})

    await answer(0, 10)
    await answer(1, new Error('offline'))
    // 0xaa brings 10 to both sums. 0xbb failed and keeps its saved 4 and 3, which makes 14 and 13.
    expect(totals()).toEqual({total: 14, totalEvm: 13})
    expect(result.current.balanceAccounts.map(({isOutdated}) => isOutdated)).toEqual([undefined, true])

    // The one that failed is due again, however lately it was asked for.
    act(() => result.current.triggerUpdate())
    await pass(0)
    act(() => result.current.triggerUpdate(true))
    // Request 2 is for 0xbb alone, as 0xaa is still fresh. The forced load asks for both addresses
    // again, with requests 3 and 4.
    await answer(2, 20)
    expect(result.current.balanceAccounts).toMatchObject([{balance: 10}, {balance: 20}])
    expect(result.current.balanceAccounts.some(({isOutdated}) => isOutdated)).toBe(false)

    // That load may have missed what the forced one was about.
    await answer(3, 11)
    await answer(4, 21)
    expect(result.current.balanceAccounts).toMatchObject([{balance: 11}, {balance: 21}])
  })

  it('ask again for one that was never read, and reach the list of accounts', async () => {
    hold([account('0xd1'), account('0xd2')])
    const {result} = renderHook(() => ({...useAccountsBalance(), ...useAccounts()}))
    const statuses = () => result.current.balanceAccounts.map(({status}) => status)
    act(() => result.current.triggerUpdate())
    await pass(0)
    expect(statuses()).toEqual(['pending', 'pending'])
    await answer(0, 7)
    await answer(1, new Error('offline'))
    expect(statuses()).toEqual(['success', 'error'])

    act(() => result.current.triggerUpdate())
    await pass(0)
    // 0xd1 was answered a moment ago and is left out; only the failed 0xd2 is asked for a second
    // time.
    expect(requests.map(({address}) => address)).toEqual(['0xd1', '0xd2', '0xd2'])
    await answer(2, 5)
    expect(result.current.accounts.map(({balance}) => balance)).toEqual([7, 5])
  })

  it('take in an account that was added while they were loading', async () => {
    hold([account('0xe1')])
    const {result} = renderHook(() => useAccountsBalance())
    act(() => result.current.triggerUpdate())
    await pass(0)
    // From here on the keyring tells of two accounts. When the first load ends it reads the list
    // again, finds 0xe2 and asks for it as request 1, so the total is 7 + 5.
    hold([account('0xe1'), account('0xe2')])
    await answer(0, 7)
    await answer(1, 5)
    expect(result.current.getTotalBalance(['0xe1', '0xe2']).total).toBe(12)
  })

  it('do not take an answer without a total for zero', async () => {
    hold([account('0xf1')])
    changeBalances([{address: '0xf1', balance: worth(4)}])
    const {result} = renderHook(() => useAccountsBalance())
    act(() => result.current.triggerUpdate())
    await pass(0)
    await answer(0, Number.NaN)
    // withBalance would show a stored NaN as 0, so the 4 proves that the answer never replaced the
    // saved balance.
    expect(result.current.getTotalBalance(['0xf1']).total).toBe(4)
  })

  it('are asked for ten at a time, once in ten minutes unless forced, and not twice at once', async () => {
    hold(Array.from({length: 11}, (_, index) => account(`0x1${index}`)))
    const {result} = renderHook(() => useAccountsBalance())
    const {triggerUpdate} = result.current
    async function countAfter(force: boolean, ms: number) {
      act(() => triggerUpdate(force))
      await pass(ms)
      return requests.length
    }
    // Ten of the eleven go out at once and the last one two seconds later. The second call falls
    // into the running load and adds no requests of its own.
    expect([await countAfter(false, 1999), await countAfter(false, 1)]).toEqual([10, 11])
    for (const index of requests.keys()) await answer(index, 1)
    // Unforced, the fresh balances cause no request and the count stays at 11. Forced, all eleven
    // are asked for again, which makes 22.
    expect([await countAfter(false, 2000), await countAfter(true, 2000)]).toEqual([11, 22])
    // This goes through the earlier requests too; settling a promise a second time has no effect.
    for (const index of requests.keys()) await answer(index, 1)
    await pass(600_000)
    expect(await countAfter(false, 2000)).toBe(33)
    for (const index of requests.keys()) await answer(index, 1)
    // The clock was ahead, and is put right.
    vi.setSystemTime(Date.now() - 3_600_000)
    // The balances now carry times almost an hour ahead of the clock. They must count as old, or
    // nothing would be renewed until the clock had caught up.
    expect(await countAfter(false, 2000)).toBe(44)
    // The function keeps its identity through all these renders, so effects may depend on it
    // without running again.
    expect(result.current.triggerUpdate).toBe(triggerUpdate)
  })
})
