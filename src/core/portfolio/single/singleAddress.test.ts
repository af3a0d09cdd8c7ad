// @vitest-environment happy-dom
import {act, renderHook} from '@testing-library/react'
import {expect, it} from 'vitest'
import {preferenceService} from '@/core/container'
import {NFTItemEntity} from '@/core/database/entities/NFTItemEntity'
import {pass} from '@/core/foundation/query/renderQuery'
import {tokenOf} from '@/core/foundation/tokens/testToken'
import {renewBalances} from '../balances/renewBalances'
import {useTriggerTagAssets} from '../display/useTriggerTagAssets'
import {cachedTokens} from '../sync/assetLists'
import {syncTokens} from '../sync/syncAssets'
import {fakeRemote} from '../testing/fakeRemote'
import {nftOf, protocolOf} from '../testing/testAssets'
import {useQueryProjects} from './useQueryProjects'
import {useTokens} from './useTokens'

const newRemote = fakeRemote()
const all = (status: string) => ({tokens: status, portfolios: status, nfts: status})
/**
 * A function, so that each remote gets objects of its own. Only `coin` with 10 and `bank` with 30
 * count in the chain totals that the first test expects: `odd` is not core, and `app` belongs to
 * no ordinary chain.
 */
const holdings = () => ({
  tokens: [tokenOf('coin', {amount: 10}), tokenOf('odd', {chain: 'bsc', is_core: false})],
  protocols: [protocolOf('bank', 30, 'bsc')],
  apps: [protocolOf('app', 500)],
  nfts: [nftOf('art', {chain: 'op'})],
})

it('loads all that an address holds, and shares its value out among the chains', async () => {
  const {address} = newRemote(holdings())
  const {result} = renderHook(() => useQueryProjects(address))
  expect(result.current.statuses).toEqual(all('pending'))
  await pass(1)
  expect(result.current).toMatchObject({statuses: all('success'), portfolios: [{id: 'app'}, {id: 'bank'}]})
  // The sum is 10 + 30 = 40, so bsc has 30 / 40 = 75 % and eth 25 %. The NFT is worth 0 but still
  // brings its chain into the list.
  expect(result.current.chainsInfo.chainAssets).toEqual([
    {chain: 'bsc', total: 30, percentage: 75},
    {chain: 'eth', total: 10, percentage: 25},
    {chain: 'op', total: 0, percentage: 0},
  ])
})

it('keeps its lists when a refresh fails, and empties them when the address holds nothing any more', async () => {
  const remote = newRemote(holdings())
  const {result} = renderHook(() => useQueryProjects(remote.address))
  await pass(5000)
  remote.failing = ['all']
  await act(() => result.current.refreshPositions(true))
  expect(result.current).toMatchObject({statuses: all('error'), refreshing: false})
  // A failed load changes the status only, so the lists keep their lengths from before.
  expect(result.current).toMatchObject({tokens: {length: 2}, portfolios: {length: 2}, nftList: {length: 1}})

  // An empty answer that succeeds is a real answer, unlike a failure, and must replace the old
  // lists.
  Object.assign(remote, {failing: [], tokens: [], protocols: [], apps: [], nfts: []})
  await act(() => result.current.refreshPositions(true))
  expect(result.current).toMatchObject({statuses: all('success'), hasAssets: false})
})

it('reads again what a payment has let expire while the screen is open, and only that', async () => {
  const remote = newRemote(holdings())
  const {result} = renderHook(() => useQueryProjects(remote.address))
  await pass(10_000)
  // Both lists are now empty at the remote, but only the NFTs are made to expire below. The
  // projects that stay on screen then prove that their list was not asked for again.
  Object.assign(remote, {nfts: [], protocols: [], requests: 0})
  // Nothing has expired yet, so coming back to the front must cost no request.
  await act(() => result.current.renewExpired())
  expect(remote.requests).toBe(0)

  // The cache may still be busy when the screen hears of it.
  void NFTItemEntity.willExpired(remote.address.toLowerCase())
  await pass(1)
  act(() => renewBalances([remote.address]))
  await pass(10)
  expect(result.current).toMatchObject({nftList: [], portfolios: {length: 2}})
})

it('never shows the assets of the address before, however late they come', async () => {
  const slow = newRemote({...holdings(), delay: 100})
  const empty = newRemote({delay: 10})
  const {result, rerender} = renderHook(useQueryProjects, {initialProps: slow.address})
  await pass(1000)
  // This refresh is still waiting for its slow answers when the address changes in the next step.
  act(() => void result.current.refreshPositions(true))
  rerender(empty.address)
  // A new address gets a new `AddressList`, which starts pending and empty. The late answers go to
  // the list of the old address.
  expect(result.current).toMatchObject({statuses: all('pending'), hasAssets: false})
  await pass(5000)
  expect(result.current).toMatchObject({statuses: all('success'), hasAssets: false})
})

it('keeps the projects of an address while those of another are shown too', async () => {
  // Both views keep their projects in one shared atom, held by address. Writing one address must
  // leave the entry of the other in place.
  const remotes = [newRemote({protocols: [protocolOf('bank', 5)]}), newRemote({protocols: [protocolOf('pool', 7)]})]
  const views = remotes.map(({address}) => renderHook(() => useQueryProjects(address)))
  await pass(1000)
  expect(views.map(({result}) => result.current.portfolios)).toMatchObject([[{id: 'bank'}], [{id: 'pool'}]])
})

it('shows the list that the remote API has cached first, and keeps of it only a chain that fails', async () => {
  const cachedTokens = [tokenOf('sold', {amount: 2}), tokenOf('kept', {chain: 'bsc'})]
  const remote = newRemote({cachedTokens, failing: ['bsc'], delay: 100})
  const {result} = renderHook(() => useTokens(remote.address))
  await pass(150)
  // The app knows nothing of this address yet, so the remote API's cached list is shown while the
  // real one is on its way.
  expect(result.current).toMatchObject({tokens: [{name: 'sold'}, {name: 'kept'}], isLoading: false})
  await pass(5000)
  // `sold` goes because its chain answered without it. `kept` is on bsc, which failed, so it is
  // carried over from the list shown first, and the status tells that a part is missing.
  expect(result.current).toMatchObject({tokens: [{name: 'kept'}], status: 'error'})
})

it('keeps its own amounts through a refresh in which a chain fails, however the remote API’s old list differs', async () => {
  const remote = newRemote({tokens: [tokenOf('bnb', {chain: 'bsc', amount: 10})]})
  const {result} = renderHook(() => useTokens(remote.address))
  await pass(5000)
  // The remote API's cached list says 25 while the app knows 10. With bsc failing no newer amount
  // arrives, so 10 must stand at each step.
  Object.assign(remote, {cachedTokens: [tokenOf('bnb', {chain: 'bsc', amount: 25})], failing: ['bsc'], delay: 100})
  act(() => void result.current.updateData(true))
  await pass(150)
  expect(result.current.tokens).toMatchObject([{amount: 10}])
  await pass(5000)
  expect(result.current).toMatchObject({tokens: [{amount: 10}], status: 'error'})
  // The cache must hold 10 as well, or the next reader would get the wrong amount.
  expect(await cachedTokens.read(remote.address)).toMatchObject([{amount: 10}])
})

it('brings back nothing that was sold, also once the empty list is old and a chain fails', async () => {
  const remote = newRemote()
  const {result} = renderHook(() => useTokens(remote.address))
  // Waits until the empty list is old, because the load below is not forced and would fetch
  // nothing while the cache is fresh.
  await pass(700_000)
  Object.assign(remote, {cachedTokens: [tokenOf('sold')], failing: ['eth'], delay: 100})
  act(() => void result.current.updateData())
  await pass(150)
  // An empty list counts as known, so `readFirstTokens` reads it and does not fall back on the
  // remote API's list, which still has `sold`.
  expect(result.current.tokens).toEqual([])
  await pass(5000)
  expect([result.current.tokens, await cachedTokens.read(remote.address)]).toEqual([[], []])
})

it('publishes nothing of a load that a new key has cancelled', async () => {
  const remote = newRemote({tokens: [tokenOf('a')], delay: 100})
  // Automatic loading is off, so the new key only cancels and starts no load that could fill the
  // list again.
  const {result, rerender} = renderHook(key => useTokens(remote.address, false, 0, key), {initialProps: 'first'})
  act(() => void result.current.updateData())
  await pass(150)
  // The cleanup for the old key raises the turn, and the answer under way then no longer matches
  // it. The list is still pending, so `hear` ignores cache writes too.
  rerender('second')
  await pass(5000)
  expect(result.current.tokens).toEqual([])
})

it('follows what others write for its address, also an empty list', async () => {
  const [remote, other] = [newRemote(holdings()), newRemote(holdings())]
  const {result} = renderHook(() => useTokens(remote.address))
  await pass(5000)
  remote.tokens = []
  // Goes past the hook and straight to the cache, so the view can learn of it only through the
  // cache's event.
  await syncTokens(remote.address.toLowerCase(), true)
  await pass(1000)
  // The write for another address must not restart the reload timer. If it did, the list would
  // still hold two tokens after 1000 + 2499 + 1 ms.
  await syncTokens(other.address, true)
  await pass(2499)
  expect(result.current.tokens).toHaveLength(2)
  await pass(1)
  expect(result.current.tokens).toEqual([])
})

it('follows the person’s choices without loading again', async () => {
  const remote = newRemote(holdings())
  const {result} = renderHook(() => ({...useQueryProjects(remote.address), ...useTriggerTagAssets()}))
  await pass(1)
  // From here on each request counts, so the final 0 proves that the choices were applied to the
  // lists already held.
  remote.requests = 0
  preferenceService.manualFoldToken({chainId: 'eth', tokenId: 'coin'})
  preferenceService.manualFoldDefi('app')
  preferenceService.manualFoldNft({chain: 'op', id: 'art'})
  // Saving a choice does not change the lists by itself. Each trigger makes the list of its kind
  // apply the present settings.
  for (const trigger of ['singleTokenRefresh', 'singleDeFiRefresh', 'singleNFTRefresh'] as const)
    act(result.current[trigger])
  const {tokens, portfolios, nftList} = result.current
  expect([tokens[0], portfolios[0], nftList[0]].map(asset => asset?._isManualFold)).toEqual([true, true, true])
  expect(remote.requests).toBe(0)
})
