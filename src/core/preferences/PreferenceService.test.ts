/*
 * Tests what `PreferenceService` remembers, for how long, and whom it tells. `start` builds a new
 * service over the current storage, so calling it a second time within a test stands for a restart
 * of the app and shows only what was really written. Before each test the storage is replaced, the
 * recorded calls are cleared and the clock is set to a fixed time. Time then moves only when a
 * test advances it, which makes the exact limits testable.
 */
import {afterEach, beforeEach, describe, expect, it, vi} from 'vitest'
import {appServiceEvents} from '@/core/foundation/events/serviceEvents'
import {stats} from '@/core/foundation/reports/stats'
import {newStorage} from '@/core/foundation/storage/testStorage'
import {PreferenceService} from './PreferenceService'

/**
 * The capital letters are there on purpose: several tests check that an address is stored and read
 * in lower case.
 */
const alice = {address: '0xAlice', type: 'HD Key Tree', brandName: 'HD Key Tree'}
const bob = {address: '0xBob', type: 'Watch Address', brandName: 'Watch Address'}
const MINUTE = 60_000

/**
 * `start` reads this variable when it is called, so it gets the storage that `beforeEach` put
 * here.
 */
let storage = newStorage()
const broadcastEvent = vi.fn()
const getAllVisibleAccountsArray = vi.fn(async () => [alice])
const start = () =>
  new PreferenceService({
    storageAdapter: storage,
    keyringService: {getAllVisibleAccountsArray},
    sessionService: {broadcastEvent},
  })

beforeEach(() => {
  vi.useFakeTimers({now: 1_700_000_000_000})
  // Clears the recorded calls only. `getAllVisibleAccountsArray` goes on returning Alice.
  vi.clearAllMocks()
  storage = newStorage()
})
afterEach(() => vi.useRealTimers())

describe('the current account', () => {
  it('is the first visible one until somebody chooses, and is announced', async () => {
    const heard = vi.fn()
    appServiceEvents.on('currentAccountChanged', heard)
    const preferences = start()
    expect(preferences.getFallbackAccount()).toBeNull()
    await preferences.initCurrentAccount()
    expect(preferences.getFallbackAccount()).toEqual({...alice, address: '0xalice'})
    preferences.setCurrentAccount(bob)
    // An account is chosen by now, so this must neither put the first visible one back nor
    // announce anything.
    await preferences.initCurrentAccount()
    expect(start().getCurrentAccount()?.address).toBe('0xbob')
    // Listeners get the account as it was passed in, with its capitals, unlike what the getters
    // return.
    expect(heard.mock.calls).toEqual([[alice], [bob]])
  })

  it('comes back once, at the next start, when the last used one stood in for it', async () => {
    const preferences = start()
    preferences.setCurrentAccount(alice)
    preferences.setLastUsedAccount(bob)
    await preferences.activateLastUsedAccount()
    expect(preferences.getFallbackAccount()?.address).toBe('0xbob')
    const next = start()
    expect(next.getFallbackAccount()?.address).toBe('0xalice')
    next.setCurrentAccount(bob)
    expect(start().getFallbackAccount()?.address).toBe('0xbob')
  })

  it('keeps its address when the name of its brand was lost', () => {
    // Written straight into the storage, because the record lacks a field that an account normally
    // has. The service has to fill it with an empty text and keep the rest.
    storage.setItem('preference', {currentAccount: {address: '0xbob', type: bob.type}})
    expect(start().getFallbackAccount()).toEqual({...bob, address: '0xbob', brandName: ''})
  })

  it('is told to pages only while a screen allows it', () => {
    const preferences = start()
    // Not allowed yet, so this call is dropped. It is not kept for later either, or the event
    // would go out twice.
    preferences._notifyAccountsChanged(alice)
    preferences.toggleAllowNotifyAccountsChanged(true)
    preferences._notifyAccountsChanged(alice)
    expect(broadcastEvent).toHaveBeenCalledExactlyOnceWith('ferno_accountsChanged', ['0xalice'])
  })
})

it('keeps values by address, whatever its letter case', () => {
  const preferences = start()
  preferences.setTokenApprovalChain('0xALICE', 'BSC')
  // The first value was saved under capitals and is read by another service in mixed case. The
  // second was never set and shows the default.
  expect([start().getTokenApprovalChain('0xAlice'), preferences.getNFTApprovalChain('0xAlice')]).toEqual(['BSC', 'ETH'])
})

it('offers a custom gas price for an hour, then the level before it', () => {
  const preferences = start()
  // The level has to survive the custom price that follows, since it is what remains when the
  // price expires. Chain 56 gets a price but no level, and so ends with null.
  preferences.updateLastTimeGasSelection(1, {lastTimeSelect: 'gasLevel', gasLevel: 'slow'})
  preferences.updateLastTimeGasSelection(1, {lastTimeSelect: 'gasPrice', gasPrice: 7})
  preferences.updateLastTimeGasSelection(56, {lastTimeSelect: 'gasPrice', gasPrice: 7})
  // The limit is inclusive: at exactly 60 minutes the price is still offered, and one millisecond
  // later it is not.
  vi.advanceTimersByTime(60 * MINUTE)
  expect(preferences.getLastTimeGasSelection(1)).toMatchObject({lastTimeSelect: 'gasPrice', gasPrice: 7})
  vi.advanceTimersByTime(1)
  expect(preferences.getLastTimeGasSelection(1)).toEqual({lastTimeSelect: 'gasLevel', gasLevel: 'slow'})
  expect(preferences.getLastTimeGasSelection(56)).toBeNull()

  preferences.updateLastTimeGasSelection(1, {lastTimeSelect: 'gasPrice', gasPrice: 7})
  // With the clock a day back, the price seems to have been saved in the future. Its age is
  // negative and so below an hour, yet it must not be offered.
  vi.setSystemTime(Date.now() - 24 * 60 * MINUTE)
  const offered = preferences.getLastTimeGasSelection(1)
  expect(offered, 'the clock was ahead').toEqual({lastTimeSelect: 'gasLevel', gasLevel: 'slow'})
})

it('never has a token both folded and unfolded: pinning unfolds, folding unpins', () => {
  const preferences = start()
  const token = {chainId: 'eth', tokenId: 'one'}
  const other = {chainId: 'eth', tokenId: 'two'}
  preferences.manualFoldToken(token)
  preferences.pinToken(other)
  // The newest pin goes to the front of the queue, while `unfoldTokens` keeps the order of
  // pinning. The fold from above has to be gone.
  preferences.pinToken(token)
  expect(preferences.getUserTokenSettingsSync()).toMatchObject({
    pinedQueue: [token, other],
    foldTokens: [],
    unfoldTokens: [other, token],
  })
  preferences.manualFoldToken(token)
  // Folding twice must leave one entry. It also takes the token out of both the pins and the
  // unfolded ones, but leaves the other token there.
  preferences.manualFoldToken(token)
  preferences.manualFoldNft({chain: 'eth', id: 'nft'})
  preferences.manualUnFoldNft({chain: 'eth', id: 'nft'})
  preferences.includeBalanceToken({chainid: 'eth', id: 'one', type: 'token'})
  // Excluding removes the earlier inclusion, so a token is in at most one of the two balance
  // lists.
  preferences.excludeBalance({chainid: 'eth', id: 'one', type: 'token'})
  // Arrays have to match in full here, so an extra or repeated entry would fail. The new service
  // proves that the changes were saved.
  expect(start().getUserTokenSettingsSync()).toMatchObject({
    pinedQueue: [other],
    foldTokens: [token],
    unfoldTokens: [other],
    foldNfts: [],
    unfoldNfts: [{chain: 'eth', id: 'nft'}],
    includeDefiAndTokens: [],
    excludeDefiAndTokens: [{chainid: 'eth', id: 'one', type: 'token'}],
  })
})

it('adds a token by hand once', () => {
  const preferences = start()
  expect(preferences.addCustomizedToken({address: '0xAb', chain: 'eth'})).not.toBeNull()
  // The same address in other letters is the same token, and null says that nothing was added.
  // Removing ignores the letter case too.
  expect(preferences.addCustomizedToken({address: '0xaB', chain: 'eth'})).toBeNull()
  preferences.removeCustomizedToken({address: '0xAB', chain: 'eth'})
  expect(preferences.getCustomizedToken()).toEqual([])
})

it('leaves the added tokens as they were when the file cannot be written, and says so', () => {
  const preferences = start()
  const added = {address: '0xab', chain: 'eth'}
  preferences.addCustomizedToken(added)
  // Only writing fails from here on, after one token was stored. `beforeEach` replaces this
  // storage, so later tests can write again.
  vi.spyOn(storage, 'setItem').mockImplementation(() => {
    throw new Error('disk full')
  })
  expect(() => preferences.addCustomizedToken({address: '0xcd', chain: 'eth'})).toThrow('disk full')
  expect(() => preferences.removeCustomizedToken(added)).toThrow('disk full')
  // Neither the failed addition nor the failed removal may show in memory, or the list would
  // differ from the file until the next start.
  expect(preferences.getCustomizedToken()).toEqual([added])
})

it('forgets a search in the address list after a quarter of an hour', () => {
  const preferences = start()
  preferences.setAddressSortStoreValue('search', 'bob')
  // At exactly 15 minutes the search is still there; a second later it is empty, while the sort
  // order stays.
  vi.advanceTimersByTime(15 * MINUTE)
  expect(preferences.getAddressSortStoreValue('search')).toBe('bob')
  vi.advanceTimersByTime(1000)
  expect(preferences.getPreference().addressSortStore).toEqual({search: '', sortType: 'usd'})
})

it('reports the time between two steps, not between a step and itself', () => {
  // The stub replaces the real report, so nothing is sent.
  const report = vi.spyOn(stats, 'report').mockReturnValue()
  const preferences = start()
  // The first step has nothing before it and reports nothing.
  preferences.setReportActionTs('CLICK_SWAP_TO_SIGN')
  vi.advanceTimersByTime(5000)
  preferences.setReportActionTs('CLICK_SWAP_TO_CONFIRM', {chain: 'eth'})
  // The same step again must add no second report. The one expected has the 5000 ms between the
  // two different steps, and the chain that came with the second.
  preferences.setReportActionTs('CLICK_SWAP_TO_CONFIRM')
  expect(report).toHaveBeenCalledExactlyOnceWith(
    'processDuration',
    expect.objectContaining({type: 'SwapSign_to_SwapConfirm', value: 5000, chain: 'eth'}),
  )
})
