// @vitest-environment happy-dom
import {act} from '@testing-library/react'
import {getDefaultStore} from 'jotai'
import {expect, it, vi} from 'vitest'
import {accountsAtom} from '@/core/accounts/list/accountsAtom'
import {customTestnetService, keyringService} from '@/core/container'
import {patchSingleToken} from '@/core/database/sync/patchSingleToken'
import {openapi} from '@/core/foundation/api/openapi'
import {pass, renderQuery} from '@/core/foundation/query/renderQuery'
import {tokenOf} from '@/core/foundation/tokens/testToken'
import {cachedTokens} from '../sync/assetLists'
import {fakeRemote} from '../testing/fakeRemote'
import {type TokenQuery, useSelectTokens} from './useSelectTokens'

const addRemote = fakeRemote()

const accountOf = ({address}: {address: string}) => ({address, type: 'HD Key Tree', brandName: 'HD Key Tree'})

function open(remote: {address: string}, changes: Partial<TokenQuery> = {}) {
  const query: TokenQuery = {
    type: 'send',
    visible: true,
    account: accountOf(remote),
    keyword: '',
    chainServerId: '',
    ...changes,
  }
  const {result, rerender} = renderQuery(useSelectTokens, query)
  return {
    result,
    ids: () => result.current.list.map(({id}) => id),
    // Merges into the first query, not into the latest one, so a test has to repeat every earlier
    // change that is still meant to hold, such as a null account.
    change: (more: Partial<TokenQuery>) => rerender({...query, ...more}),
  }
}

/** An address whose cache holds a token that it has given away since. */
async function addStaleRemote() {
  const remote = addRemote({tokens: [tokenOf('old')]})
  await Promise.all([cachedTokens.sync(remote.address), pass(1000)])
  // The cache now holds 'old' while the remote API answers 'new'. The counter restarts at 0, so
  // the request that filled the cache is not counted.
  return Object.assign(remote, {tokens: [tokenOf('new')], requests: 0})
}

it('shows the cache at once, and asks the remote API only when the sheet stays open', async () => {
  const remote = await addStaleRemote()
  const {result, ids, change} = open(remote)
  // Stays below the delay of 500 ms before a reload, so whatever shows by now comes from the
  // cache.
  await pass(400)
  expect(result.current.list).toMatchObject([{id: 'old', ownerAccount: accountOf(remote)}])
  const shown = result.current.list

  change({visible: false})
  await pass(1000)
  expect(remote.requests).toBe(0)

  change({visible: true})
  // Identity matters here, not just equal content. The owner is still noted as up to date, so
  // reopening neither reads the cache again nor replaces the map of tokens.
  expect(result.current.list, 'the rows are not made again').toBe(shown)
  await pass(1000)
  expect(ids()).toEqual(['new'])
})

it('keeps the cached rows beside a failure, and tries again', async () => {
  const remote = await addStaleRemote()
  remote.failing = ['all']
  const {result, ids} = open(remote)
  await pass(1000)
  expect(ids()).toEqual(['old'])

  Object.assign(remote, {failing: [], tokens: []})
  // If no retry were offered, this call would do nothing, and the old row would make the
  // expectation below fail.
  act(() => result.current.onRetry?.())
  await pass(1000)
  expect(result.current).toMatchObject({list: [], isLoading: false, onRetry: undefined})
})

it('shows what a payment has left when the tokens of all addresses are opened again', async () => {
  const remote = addRemote({tokens: [tokenOf('coin', {amount: 5})]})
  // A null account stands for all addresses, so the owner has to come from the wallet's own list,
  // which is loaded from this mocked keyring.
  vi.spyOn(keyringService, 'getAllVisibleAccountsArray').mockResolvedValue([accountOf(remote)])
  await act(() => getDefaultStore().set(accountsAtom))
  const {result, change} = open(remote, {account: null})
  await pass(5000)
  expect(result.current.list).toMatchObject([{amount: 5}])

  change({account: null, visible: false})
  // Writes to the cache alone; the remote API still answers with an amount of 5. The smaller
  // amounts below can therefore come only from the cache.
  await patchSingleToken(remote.address, tokenOf('coin', {amount: 2}))
  await pass(10)
  // One failure does not make the old amounts current.
  vi.spyOn(cachedTokens, 'readAll').mockRejectedValueOnce(new Error('unreadable'))
  // This opening meets the failed read, which must take the owner off the up-to-date list again.
  // Only then does the next opening read the cache and find 2.
  change({account: null, visible: true})
  await pass(10)
  change({account: null, visible: false})
  change({account: null, visible: true})
  await pass(10)
  expect(result.current.list).toMatchObject([{amount: 2}])

  // Falls into the delay between the cache read and the reload. The change takes the owner off the
  // up-to-date list, so the load reads the cache once more even if it finds no need to fetch.
  await patchSingleToken(remote.address, tokenOf('coin', {amount: 1}))
  await pass(1000)
  expect(result.current.list, 'mined while the sheet opened').toMatchObject([{amount: 1}])
})

it.each([
  {when: 'just after the sheet read the cache', glances: false},
  {when: 'after a glance at the sheet', glances: true},
])('lists what another screen has fetched $when', async ({glances}) => {
  const remote = addRemote({tokens: [tokenOf('coin')]})
  vi.spyOn(keyringService, 'getAllVisibleAccountsArray').mockResolvedValue([accountOf(remote)])
  await act(() => getDefaultStore().set(accountsAtom))
  const {ids, change} = open(remote, {account: null})
  await pass(100)
  if (glances) change({account: null, visible: false})
  // Not awaited, so that the other screen's fetch overlaps with the sheet's own load.
  void cachedTokens.sync(remote.address)
  await pass(100)
  // Reopens the sheet after a glance. In the other case it is still visible, and the load that
  // began at the start goes on.
  change({account: null, visible: true})
  await pass(5000)
  expect(ids()).toEqual(['coin'])
})

it("never lists one account's late answer under another account", async () => {
  const slow = addRemote({tokens: [tokenOf('slow')], delay: 1000})
  const {result, ids, change} = open(slow)
  // The request leaves after 500 ms and takes another 1000, so it is still under way when the
  // account changes. Its answer is stored under its own owner, where the new account does not
  // look.
  await pass(600)
  expect(result.current.isLoading).toBe(true)
  change({account: accountOf(addRemote({tokens: [tokenOf('quick')]}))})
  await pass(5000)
  expect(ids()).toEqual(['quick'])
})

it('does not take a custom network for empty while its node is silent', async () => {
  // The answer 0x1092 is 4242 in decimal, the id of the network being added and the number in its
  // server id custom_4242.
  const fetch = vi.spyOn(globalThis, 'fetch').mockImplementation(async () => Response.json({result: '0x1092'}))
  await customTestnetService.add({id: 0x1092, name: 'Own', nativeTokenSymbol: 'OWN', rpcUrl: 'http://own.example'})
  fetch.mockRejectedValue(new Error('offline'))
  const {result} = open(addRemote(), {isTestnetTab: true, chainServerId: 'custom_4242'})
  await pass(10)
  // An empty list alone would look like an account without coins; the retry function is what tells
  // the failure apart.
  expect(result.current).toMatchObject({list: [], isLoading: false, onRetry: expect.any(Function)})

  fetch.mockImplementation(async () => Response.json({result: '0x0'}))
  act(() => result.current.onRetry?.())
  await pass(10)
  // Once the node answers, a balance of zero still gives a row for the native token.
  expect(result.current).toMatchObject({list: [{symbol: 'OWN', amount: 0}], onRetry: undefined})
})

const CONTRACT = `0x${'ab'.repeat(20)}`

it.each([
  {keyword: 'usd', found: ['core']},
  // Anybody can name a token after another one's address.
  {keyword: `0x${'aB'.repeat(20)}`, found: [CONTRACT]},
])('a swap finds $found on its chain by $keyword', async ({keyword, found}) => {
  // Neither token is core, and both bear the contract's address as their name. Only one has it as
  // its id, and that is the one the address may find.
  const unknown = {is_core: false, name: CONTRACT}
  const results = [
    tokenOf('core'),
    tokenOf('fake', unknown),
    tokenOf(CONTRACT, unknown),
    tokenOf('far', {chain: 'bsc'}),
  ]
  // Both keywords get the same four results, so the differences in what is listed arise after the
  // search, including the removal of 'far' on bsc.
  vi.spyOn(openapi, 'searchTokensV2').mockResolvedValue(results)
  const {ids} = open(addRemote(), {type: 'swapFrom', keyword, chainServerId: 'eth'})
  await pass(10)
  expect(ids()).toEqual(found)
})
