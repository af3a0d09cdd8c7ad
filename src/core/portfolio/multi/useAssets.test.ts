// @vitest-environment happy-dom
import {act, renderHook} from '@testing-library/react'
import {expect, it, vi} from 'vitest'
import {keyringService, preferenceService} from '@/core/container'
import {changeBalances} from '@/core/database/balance/balanceCache'
import {fillTokens} from '@/core/database/testCache'
import {updateExpiredTime} from '@/core/database/updateExpiredTime'
import {openapi} from '@/core/foundation/api/openapi'
import {getChainList, updateChainStore} from '@/core/foundation/chains/chainRegistry'
import {pass} from '@/core/foundation/query/renderQuery'
import {tokenOf} from '@/core/foundation/tokens/testToken'
import {usePinTokens} from '../display/usePinTokens'
import {useTriggerTagAssets} from '../display/useTriggerTagAssets'
import {useQueryProjects} from '../single/useQueryProjects'
import {syncTokens} from '../sync/syncAssets'
import {fakeRemote} from '../testing/fakeRemote'
import {protocolOf} from '../testing/testAssets'
import {renewExpiredAssets} from './loadAssets'
import {useAssets} from './useAssets'
import {useInitDetectDBAssets} from './useInitDetectDBAssets'

const newRemote = fakeRemote()
/**
 * Every remote holds the same coin, so the combined list has a single row whose total is the sum
 * over the addresses that are loaded. Distinct amounts show which addresses were counted.
 */
const coins = (amount: number) => ({tokens: [tokenOf('coin', {amount})]})

function renderAssets() {
  // One hook plays both the home, which listens for cache writes, and a screen that shows the
  // assets.
  const {result, unmount} = renderHook(() => {
    useInitDetectDBAssets()
    return {...useAssets(), ...useTriggerTagAssets(), pinned: usePinTokens().data}
  })
  return {
    result,
    unmount,
    // Undefined as long as the combined list has no row.
    totalAmount: () => result.current.tokens[0]?.totalAmount,
    // The load is started but not awaited, so that a test can look at the state halfway. Without
    // remotes, realTimeAddresses is undefined and the leading own accounts are read instead.
    async check(remotes?: {address: string}[], force = false) {
      const realTimeAddresses = remotes?.map(({address}) => address)
      act(() => void result.current.checkIsExpireAndUpdate(force, {realTimeAddresses}))
      await pass(1)
    },
  }
}

// Account 1 is only watched and is left out. Of the other eleven, ten are taken: the pinned
// account 0 first, then 9 down to 2 by balance, then 10, whose balance is unknown. Account 11
// falls off the end.
it('loads the ten leading own accounts, also the worthless one, and shows so until the amounts count them all', async () => {
  const remotes = Array.from({length: 12}, (_, index) => newRemote({...coins(1), delay: index === 2 ? 100 : 0}))
  const accounts = remotes.map(({address}, index) => ({
    address,
    brandName: 'key',
    type: index === 1 ? 'Watch Address' : 'key',
  }))
  vi.spyOn(keyringService, 'getAllVisibleAccountsArray').mockResolvedValue(accounts)
  preferenceService.updatePinAddresses(accounts.slice(0, 1))
  // The first is worth nothing. The balances of the last two were never read.
  for (const [index, {address}] of remotes.slice(0, 10).entries())
    changeBalances([{address, balance: {total_usd_value: index, chain_list: []}}])

  const {result, check, totalAmount} = renderAssets()
  await pass(1)
  // Mounting the hooks starts no load: the addresses to show are still null, which makes the
  // tokens pending.
  expect(result.current).toMatchObject({refreshing: false, statuses: {tokens: 'pending'}})
  await check()
  // Addresses load one after the other. Accounts 0 and 9 to 3 are in, which makes 1 + 7 = 8, while
  // the slow account 2 holds up account 10 behind it.
  expect([totalAmount(), result.current.refreshing]).toEqual([8, true])
  await pass(5000)
  expect(remotes.flatMap(({requests}, index) => (requests ? [] : [index]))).toEqual([1, 11])
  expect(totalAmount()).toBe(10)
  expect(result.current).toMatchObject({refreshing: false, statuses: {tokens: 'success', nfts: 'success'}})
})

// The slow remote with 1000 coins is still being fetched when the shown addresses change, so its
// late answer has to be discarded by the isShown check in publish.
it('takes an address that enters from the cache, and drops one that leaves, also while it loads', async () => {
  const [stays, enters, entersLater] = [newRemote(coins(1)), newRemote(), newRemote()]
  const leaves = newRemote({...coins(1000), delay: 100})
  await fillTokens(enters.address, coins(10).tokens)
  await fillTokens(entersLater.address, coins(100).tokens)
  const {result, check, totalAmount} = renderAssets()
  await check([stays, leaves])
  await act(() => result.current.getCacheTop10Assets({realTimeAddresses: [stays.address, enters.address]}))
  // The cache gives 10 for the entering address, beside the 1 already in the map. The first load
  // still waits for the address that left, so the count of running loads stays above zero.
  expect([totalAmount(), result.current.refreshing]).toEqual([11, true])
  await pass(5000)
  expect(totalAmount()).toBe(11)
  await check([stays, entersLater])
  // The earlier entrant is dropped with its 10, and the new one brings 100 from the cache,
  // although its remote holds nothing.
  expect(totalAmount()).toBe(101)
})

it('shows on coming to the front that it loads only while the amounts lack an address', async () => {
  const [known, imported] = [newRemote(coins(1)), newRemote({...coins(2), delay: 100})]
  const {result, check, totalAmount} = renderAssets()
  await check([known])
  await pass(5000)
  const renew = async (remotes: {address: string}[]) => {
    act(() => void renewExpiredAssets(remotes.map(({address}) => address)))
    await pass(1)
  }
  // The imported address has no list in the map yet, so renewExpiredAssets does not make this load
  // a quiet one.
  await renew([known, imported])
  expect([totalAmount(), result.current.refreshing]).toEqual([1, true])
  await pass(5000)
  expect([totalAmount(), result.current.refreshing]).toEqual([3, false])
  imported.tokens = [tokenOf('coin', {amount: 5})]
  await updateExpiredTime(imported.address)
  await pass(1)
  // Both addresses now have their lists, so the expired one is fetched quietly: the total goes
  // from 3 to 1 + 5 = 6 without a sign of a refresh. An empty list of projects counts as known
  // too.
  await renew([known, imported])
  expect(result.current.refreshing).toBe(false)
  await pass(5000)
  expect(totalAmount()).toBe(6)
})

it('keeps what is fresh or fails, and drops what was fetched and is gone', async () => {
  const remote = newRemote({...coins(1), protocols: [protocolOf('bank', 5)]})
  const {result, check} = renderAssets()
  await check([remote])
  await pass(5000)
  // The remote changes while the cached lists are still fresh. The unforced check must therefore
  // show the old token, and only the forced one meets the empty token list and the failing
  // snapshot.
  Object.assign(remote, {tokens: [], protocols: [], failing: ['snapshot']})
  await check([remote])
  expect(result.current).toMatchObject({tokens: {length: 1}, statuses: {portfolios: 'success'}})
  await check([remote], true)
  // An empty answer that succeeded replaces the old tokens, whereas the failed load of the
  // projects keeps the old list and marks just that kind as an error.
  expect(result.current).toMatchObject({tokens: [], portfolios: {length: 1}})
  expect(result.current.statuses).toMatchObject({tokens: 'success', portfolios: 'error'})
})

it('follows the finished writes of each of its addresses, and of no other', async () => {
  const [first, second, watched] = [newRemote(coins(1)), newRemote(coins(10)), newRemote(coins(1000))]
  const {check, totalAmount} = renderAssets()
  await check([first, second])
  await pass(5000)
  Object.assign(first, coins(2))
  second.tokens = []
  // The three writes follow each other before any reload is due. With one timer for all addresses,
  // the second would cancel the reload of the first, and its amount would stay 1.
  for (const {address} of [first, second, watched]) await syncTokens(address, true)
  await pass(3500)
  // First now gives 2, second gives nothing because an empty list is taken over as well, and the
  // watched address is ignored since it is not shown.
  expect(totalAmount()).toBe(2)
})

it('shows what is held on a new chain once the published list names it', async () => {
  const published = getChainList('mainnet')
  // The wallet starts without bsc, so the token held there is left out when the lists are built.
  updateChainStore({mainnetList: published.filter(({serverId}) => serverId !== 'bsc')})
  const remote = newRemote({tokens: [tokenOf('coin'), tokenOf('new', {chain: 'bsc'})]})
  const {result, check} = renderAssets()
  const single = renderHook(() => useQueryProjects(remote.address))
  await check([remote])
  await pass(5000)
  const counts = () => [result, single.result].map(({current}) => current.tokens.length)
  expect(counts()).toEqual([1, 1])
  // Naming the chain makes hearChains read the tokens from the cache again and rebuild the lists.
  act(() => updateChainStore({mainnetList: published}))
  await pass(1)
  expect(counts()).toEqual([2, 2])
})

it('shows after an unlock what was fetched just before the lock', async () => {
  const remote = newRemote(coins(5))
  const home = renderAssets()
  await home.check([remote])
  await pass(5000)
  Object.assign(remote, coins(2))
  // The write starts the reload timer, and the unmount comes before it fires. The listener and its
  // timer outlive the hook, so the map still gets the new amount.
  await syncTokens(remote.address, true)
  home.unmount()
  await pass(5000)
  const next = renderAssets()
  await next.check([remote])
  // The cached list is fresh, so this unforced check does not bring the 2. Without the reload
  // after the unmount, the map would still say 5.
  expect(next.totalAmount()).toBe(2)
})

it('follows a new pin, and fetches the pinned tokens thirty at a time', async () => {
  // Each answer is one token whose name tells the size of the batch and its first id.
  const ask = vi
    .spyOn(openapi, 'batchQueryTokens')
    .mockImplementation(async ids => [tokenOf(`${ids.length} from ${ids[0]}`)])
  const {result, check} = renderAssets()
  await check([newRemote(coins(1))])
  for (let index = 0; index < 34; index++) preferenceService.pinToken({chainId: 'bsc', tokenId: `t${index}`})
  preferenceService.pinToken({chainId: 'eth', tokenId: 'coin'})
  act(result.current.tokenRefresh)
  await pass(1)
  expect(result.current.tokens).toMatchObject([{_isPined: true}])
  // The newest pin comes first: eth:coin and t33 down to t5 make the first thirty, and t4 down to
  // t0 are the remaining five.
  expect(result.current.pinned).toMatchObject([{id: '30 from eth:coin'}, {id: '5 from bsc:t4'}])
  expect(ask).toHaveBeenCalledTimes(2)
})
