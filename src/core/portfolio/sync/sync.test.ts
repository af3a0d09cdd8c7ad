// @vitest-environment happy-dom
import {act, renderHook} from '@testing-library/react'
import {expect, it, vi} from 'vitest'
import {deleteDBResourceForAddress} from '@/core/database/deleteDBResourceForAddress'
import {PortocolItemEntity} from '@/core/database/entities/PortocolItemEntity'
import {TokenItemEntity} from '@/core/database/entities/TokenItemEntity'
import {patchSingleToken} from '@/core/database/sync/patchSingleToken'
import {updateExpiredTime} from '@/core/database/updateExpiredTime'
import {pass} from '@/core/foundation/query/renderQuery'
import {tokenOf} from '@/core/foundation/tokens/testToken'
import {fakeRemote} from '../testing/fakeRemote'
import {nftOf, protocolOf} from '../testing/testAssets'
import {cachedTokens} from './assetLists'
import {syncNFTs, syncProtocols, syncTokens} from './syncAssets'
import {useSyncAssetsDB} from './useSyncAssetsDB'

/**
 * Called at the top level because it registers hooks for the whole file. The cache is started once
 * and not emptied between tests, so each remote gets an address of its own.
 */
const newRemote = fakeRemote()
/**
 * Milliseconds until a fetched list is in the database. The clock is fake, so a test has to let
 * them pass.
 */
const WRITE_TIME = 1500
const idsOf = (items: {id: string}[]) => items.map(({id}) => id).sort()

// The empty case shows that a list without tokens is remembered too, and not taken for one that
// was never fetched.
it.each([{tokens: [tokenOf('a')]}, {tokens: []}])('keeps $tokens.length tokens for ten minutes', async ({tokens}) => {
  const remote = newRemote({tokens})
  await syncTokens(remote.address)
  await pass(WRITE_TIME)
  remote.tokens = [tokenOf('new')]
  expect(idsOf(await syncTokens(remote.address))).toEqual(idsOf(tokens))
  // Empty because the cache is fresh, not because the address owns nothing.
  expect(await syncTokens(remote.address, false, true)).toEqual([])
  await pass(600_000)
  expect(await syncTokens(remote.address, false, true)).toMatchObject([{id: 'new', owner_addr: remote.address}])
})

// With 0 the first list is still waiting to be written when the second is fetched; with 1500 it is
// in the database.
it.each([0, WRITE_TIME])('keeps the tokens of a failing chain, %i ms after they came, but not as fresh', async wait => {
  const remote = newRemote({tokens: [tokenOf('sold'), tokenOf('kept', {chain: 'bsc'})]})
  await syncTokens(remote.address)
  await pass(wait + 1)
  // Chain eth now answers with no tokens, so "sold" goes. Chain bsc does not answer, which says
  // nothing about "kept".
  Object.assign(remote, {tokens: [], failing: ['bsc']})
  expect(idsOf(await syncTokens(remote.address, true))).toEqual(['kept'])
  await pass(WRITE_TIME)
  expect(idsOf(await TokenItemEntity.batchQueryTokens(remote.address))).toEqual(['kept'])
  // A list with a failed part must not pass for fresh, or the next sync would not ask the failed
  // chain again.
  expect(await TokenItemEntity.isExpired(remote.address)).toBe(true)
})

it.each([
  {failing: ['pool'], ids: ['pool']},
  {failing: ['apps'], ids: ['app']},
  {failing: [], ids: []},
])('keeps of closed positions only those that failed to load: $failing', async ({failing, ids}) => {
  const remote = newRemote({protocols: [protocolOf('bank', 1), protocolOf('pool', 2)], apps: [protocolOf('app', 3)]})
  const first = await syncProtocols(remote.address)
  // Projects are ordered by net worth, largest first. Those of app chains are appended after them,
  // whatever they are worth.
  expect(first.map(({chain, id}) => `${chain} ${id}`)).toEqual(['eth pool', 'eth bank', 'FERNO_APP_CHAIN_app app'])
  await pass(WRITE_TIME)
  // A failing project stays in the snapshot, so it is asked for and its own request fails. One
  // that is closed is no longer named there at all.
  Object.assign(remote, {failing, apps: [], protocols: remote.protocols.filter(({id}) => failing.includes(id))})
  expect(idsOf(await syncProtocols(remote.address, true))).toEqual(ids)
  await pass(WRITE_TIME)
  expect(idsOf(await PortocolItemEntity.batchQueryPortocols(remote.address))).toEqual(ids)
  expect(await PortocolItemEntity.isExpired(remote.address)).toBe(failing.length > 0)
})

it('lets a late answer lose against a newer one', async () => {
  const remote = newRemote({nfts: [nftOf('old')], delay: 100})
  // The fake picks its reply before it waits, so this answer holds "old" although it arrives after
  // "new".
  const late = syncNFTs(remote.address, true)
  await pass(1)
  Object.assign(remote, {nfts: [nftOf('new')], delay: 0})
  await syncNFTs(remote.address, true)
  await pass(5000)
  expect([idsOf(await late), idsOf(await syncNFTs(remote.address))]).toEqual([['new'], ['new']])
})

it('keeps nothing of an address that leaves the wallet while its list is on the way', async () => {
  const remote = newRemote({tokens: [tokenOf('a')], delay: 100})
  void syncTokens(remote.address)
  await pass(1)
  // The answer arrives only after this deletion, and must not put the rows back.
  await deleteDBResourceForAddress(remote.address)
  await pass(WRITE_TIME)
  expect(await cachedTokens.isKnown(remote.address)).toBe(false)
})

it('sends one request for all who ask meanwhile, but a new one after a payment', async () => {
  const remote = newRemote({tokens: [tokenOf('a')], delay: 100})
  const first = syncTokens(remote.address)
  await pass(1)
  const second = syncTokens(remote.address)
  await pass(1)
  // Copies the number now, before the payment starts a second fetch.
  const {requests} = remote
  void TokenItemEntity.willExpired(remote.address)
  await pass(1)
  const third = syncTokens(remote.address)
  await pass(5000)
  expect([idsOf(await first), idsOf(await second), idsOf(await third)]).toEqual([['a'], ['a'], ['a']])
  // Two callers have caused one request, the one for the chains. Tokens are asked for only once
  // that is answered.
  expect(requests).toBe(1)
  // Each list takes three: the chains, and the tokens of two.
  expect(remote.requests).toBe(6)
})

// Each answer takes 200 ms and tokens follow the chains, so the list is in after about 400 ms. A
// payment at 50 comes before that, one at 600 between the answer and its write.
it.each([
  {moment: 'asked for', wait: 50, answered: ['bought', 'kept']},
  {moment: 'about to be written', wait: 600, answered: ['kept', 'spent']},
])('lets no list bring back what was paid after it was $moment', async ({wait, answered}) => {
  const remote = newRemote({tokens: [tokenOf('spent'), tokenOf('kept')]})
  await syncTokens(remote.address)
  await pass(WRITE_TIME + 1)
  remote.delay = 200
  const late = syncTokens(remote.address, true)
  await pass(wait)
  void patchSingleToken(remote.address, tokenOf('spent', {amount: 0}))
  void patchSingleToken(remote.address, tokenOf('bought'))
  void TokenItemEntity.willExpired(remote.address)
  await pass(700)
  expect(idsOf(await cachedTokens.read(remote.address))).toEqual(['bought', 'kept'])
  await pass(5000)
  // A caller who was answered before the payment keeps that older list, with "spent" in it. The
  // cache must not.
  expect(idsOf(await late)).toEqual(answered)
  expect(idsOf(await TokenItemEntity.batchQueryTokens(remote.address))).toEqual(['bought', 'kept'])
  // The list was asked for before the payment, so writing it does not make the cache fresh.
  expect(await TokenItemEntity.isExpired(remote.address)).toBe(true)
})

it('gives nobody who shares a request what was paid after it was sent', async () => {
  const remote = newRemote({tokens: [tokenOf('coin', {amount: 5})], delay: 100})
  // Both share one request, and the remote goes on saying 5. The 2 has to be laid over the answer
  // for each of them.
  const lists = [syncTokens(remote.address), syncTokens(remote.address)]
  await pass(50)
  void TokenItemEntity.willExpired(remote.address)
  void patchSingleToken(remote.address, tokenOf('coin', {amount: 2}))
  await pass(5000)
  expect(await Promise.all(lists)).toMatchObject([[{amount: 2}], [{amount: 2}]])
})

it.each([
  {kept: 'the cache', wait: WRITE_TIME + 1},
  {kept: 'a list that is still to be written', wait: 1},
])('lets a late new amount win against what a failing chain has kept of $kept', async ({wait}) => {
  const remote = newRemote({tokens: [tokenOf('coin', {amount: 5}), tokenOf('other', {chain: 'bsc'})]})
  await syncTokens(remote.address)
  await pass(wait)
  // The new amount is as old as this moment: newer than the first list, older than the second. As
  // eth fails in the second, its coin is still the row of the first, and 2 must win over 5.
  const askedAt = Date.now()
  await pass(1)
  remote.failing = ['eth']
  await syncTokens(remote.address, true)
  await pass(WRITE_TIME)
  await patchSingleToken(remote.address, tokenOf('coin', {amount: 2}), askedAt)
  await pass(1)
  expect(await cachedTokens.read(remote.address)).toMatchObject([{id: 'other'}, {id: 'coin', amount: 2}])
})

it('fetches the tokens again after a payment, whether or not the new amounts could be read at once', async () => {
  const remote = newRemote({tokens: [tokenOf('coin', {amount: 5})]})
  await syncTokens(remote.address)
  await pass(WRITE_TIME + 1)
  // No new amount is stored here. Expiry alone has to make the next sync fetch, without `force`.
  await updateExpiredTime(remote.address)
  await pass(1)
  remote.tokens = [tokenOf('coin', {amount: 2})]
  expect(await syncTokens(remote.address)).toMatchObject([{amount: 2}])
})

it('forgets what was sold after the phone’s clock was ahead', async () => {
  const remote = newRemote({tokens: [tokenOf('sold'), tokenOf('kept', {amount: 5})]})
  const now = Date.now()
  // One day ahead. Rows stamped with that time must neither count as fresh nor win over the list
  // fetched once the clock is right again.
  vi.setSystemTime(now + 86_400_000)
  await syncTokens(remote.address)
  await pass(WRITE_TIME)
  vi.setSystemTime(now)
  remote.tokens = [tokenOf('kept', {amount: 7})]
  await syncTokens(remote.address)
  await pass(WRITE_TIME)
  expect(await syncTokens(remote.address)).toMatchObject([{id: 'kept', amount: 7}])
  expect(await TokenItemEntity.isExpired(remote.address)).toBe(false)
})

it('renews the first ten accounts that have a balance, past failures, until it is interrupted', async () => {
  // The first account fails in everything, yet its requests are counted, and the run has to go on
  // to the others.
  const remotes = Array.from({length: 13}, (_, index) => newRemote({failing: index ? [] : ['all']}))
  const accounts = remotes.map(({address}, index) => ({address, balance: index === 1 || index === 3 ? 0 : 1}))
  const {result} = renderHook(() => useSyncAssetsDB(accounts))
  // The callback returns nothing, so `act` does not wait for the run and the test can look at it
  // under way.
  const sync = () => act(() => void result.current.syncTop10Assets(true))

  sync()
  expect(result.current).toMatchObject({isSyncing: true, refreshing: false})
  await pass(5000)
  // Accounts 1 and 3 have no balance. The ten leading ones are then 0, 2 and 4 to 11, which leaves
  // out 12.
  expect(remotes.flatMap(({requests}, index) => (requests ? [] : [index]))).toEqual([1, 3, 12])

  for (const remote of remotes) remote.requests = 0
  sync()
  expect(result.current.refreshing).toBe(true)
  result.current.interrupt()
  await pass(5000)
  // The interruption is noticed between two addresses, so the one already begun is finished and no
  // other is asked for.
  expect([remotes.filter(({requests}) => requests).length, result.current.isSyncing]).toEqual([1, false])
})
