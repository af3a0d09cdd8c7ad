// @vitest-environment happy-dom
import {act, waitFor} from '@testing-library/react'
import {getDefaultStore} from 'jotai'
import {beforeAll, expect, it, vi} from 'vitest'
import {accountsAtom} from '@/core/accounts/list/accountsAtom'
import {sceneAccountInfoAtom} from '@/core/accounts/scenes/sceneAccounts'
import {keyringService} from '@/core/container'
import {appOrmEvents} from '@/core/database/appOrmEvents'
import {changeBalances} from '@/core/database/balance/balanceCache'
import {TokenItemEntity} from '@/core/database/entities/TokenItemEntity'
import {startTestCache} from '@/core/database/testCache'
import {openapi} from '@/core/foundation/api/openapi'
import {renderQuery} from '@/core/foundation/query/renderQuery'
import {DisplayedToken} from '@/core/foundation/tokens/DisplayedToken'
import {tokenOf} from '@/core/foundation/tokens/testToken'
import {assetAtom} from '@/core/portfolio/multi/assetsMap'
import {useTokenDetail} from './useTokenDetail'

const account = {address: '0xa', type: 'watched', brandName: 'watched'}
const holding = (amount: number) => new DisplayedToken(tokenOf('leaf', {amount}))

beforeAll(startTestCache)

// A record from its own list carries the address's amount, so 7 stands even when the remote API
// fails. After a transfer the record's 7 must not be taken for a holding: only a remote answer
// gives an amount, and a failure leaves the list empty.
it.each([
  {from: 'its own list', needUseCacheToken: false, remote: undefined, amounts: [7]},
  {from: 'a transfer', needUseCacheToken: true, remote: undefined, amounts: []},
  {from: 'a transfer', needUseCacheToken: true, remote: 3, amounts: [3]},
])('opened from $from, with $remote from the remote API, one address holds $amounts', async given => {
  const {needUseCacheToken, remote, amounts} = given
  // Another address holds 99 of the same token, which must not show for the one address that was
  // asked about.
  getDefaultStore().set(assetAtom, {'0xother': {tokens: [holding(99)]}})
  vi.spyOn(openapi, 'getToken').mockImplementation(async () => {
    if (remote === undefined) throw new Error('offline')
    return tokenOf('leaf', {amount: remote})
  })
  const {result} = renderQuery(useTokenDetail, {token: holding(7), account, isSingleAddress: true, needUseCacheToken})
  // The list may be empty while the answer is awaited, so the test waits for the status before it
  // compares amounts.
  await waitFor(() => expect(result.current.holdingStatus).not.toBe('pending'))
  expect(result.current.amountList.map(({amount}) => amount)).toEqual(amounts)
  // Without an answer nothing is known of an address that the cache does not cover.
  expect(result.current.holdingStatus).toBe(amounts.length ? 'success' : 'error')
})

it('asks for the amount again when the screen comes back to the front, and when the cache is written', async () => {
  const remote = vi.spyOn(openapi, 'getToken').mockResolvedValue(tokenOf('leaf', {amount: 7}))
  const params = {token: holding(9), account, isSingleAddress: true}
  const {result, rerender} = renderQuery(({isInFront}) => useTokenDetail(params, isInFront), {isInFront: true})
  const expectAmount = (amount: number) => waitFor(() => expect(result.current.amountList).toEqual([{account, amount}]))
  // The record says 9, but the fresh answer of 7 goes before it.
  await expectAmount(7)

  // The answer changes while the screen is in the background, so the 5 can only come from a new
  // request made on the return.
  rerender({isInFront: false})
  remote.mockResolvedValue(tokenOf('leaf', {amount: 5}))
  rerender({isInFront: true})
  await expectAmount(5)

  remote.mockResolvedValue(tokenOf('leaf', {amount: 2}))
  // useFreshToken reads anew only for round 0 and for the owner that it shows, so both have to
  // match here. The screen is in front at this point, and no change of isInFront helps.
  appOrmEvents.emit('onRemoteDataUpserted', {
    entityCls: TokenItemEntity,
    owner_addr: account.address,
    taskFor: 'token',
    syncDetails: {items: [], count: 1, total: 1, round: 0, batchSize: 1},
    success: true,
  })
  await expectAmount(2)
})

it('shows the change that belongs to the fresh price, and not that of the day when its record was stored', async () => {
  // Price and change have to come from one record. The stored pair is 100 with a rise of 5%, the
  // fresh one 80 with a fall of 20%; the fresh price beside the stored rise would mislead.
  const leaf = (price: number, price_24h_change: number) => tokenOf('leaf', {price, price_24h_change})
  vi.spyOn(openapi, 'getToken').mockResolvedValue(leaf(80, -0.2))
  const params = {token: new DisplayedToken(leaf(100, 0.05)), account, isSingleAddress: true}
  const {result} = renderQuery(useTokenDetail, params)
  await waitFor(() => expect(result.current.token).toMatchObject({price: 80, price_24h_change: -0.2}))
})

// The warning of the record that the screen was opened with survives harmless records from the
// cache and the remote API. A remote answer that the token is not verified outranks it and gives
// fake. Without either flag there is no risk.
it.each([
  {given: {is_suspicious: true}, remote: {}, risk: 'suspicious'},
  {given: {is_suspicious: true}, remote: {is_verified: false}, risk: 'fake'},
  {given: {}, remote: {}, risk: undefined},
])('a harmless record in the cache hides no warning: $given and $remote give $risk', async ({given, remote, risk}) => {
  const leaf = (flags: object) => tokenOf('leaf', {amount: 1, is_verified: true, ...flags})
  // The cached record of the same address is verified and carries no warning, so it would hide the
  // risk if it simply replaced the given record.
  getDefaultStore().set(assetAtom, {'0xa': {tokens: [new DisplayedToken(leaf({}))]}})
  vi.spyOn(openapi, 'getToken').mockResolvedValue(leaf({...remote, price: 42}))
  const token = new DisplayedToken(leaf(given))
  const {result} = renderQuery(useTokenDetail, {token, account, needUseCacheToken: true})
  // Only the remote record is given this price, so once it shows, the risk has been worked out
  // with the remote answer in hand.
  await waitFor(() => expect(result.current.token.price).toBe(42))
  expect(result.current.risk).toBe(risk)
})

it('among all addresses acts for the one that it was opened for, or else for the one that holds most', async () => {
  const ownOf = (address: string) => ({address, type: 'HD Key Tree', brandName: 'HD Key Tree'})
  const amounts: Record<string, number> = {'0xnone': 0, '0xsome': 1, '0xmost': 5}
  vi.spyOn(keyringService, 'getAllVisibleAccountsArray').mockResolvedValue(Object.keys(amounts).map(ownOf))
  vi.spyOn(openapi, 'getToken').mockImplementation(async owner => tokenOf('leaf', {amount: amounts[owner] ?? 0}))
  await getDefaultStore().set(accountsAtom)
  // It may be the token that the person does not count.
  changeBalances([{address: '0xmost', balance: {total_usd_value: 0, chain_list: []}}])

  const payerOf = async (opener?: string) => {
    const {result} = renderQuery(useTokenDetail, {token: holding(1), account: opener ? ownOf(opener) : undefined})
    // Two of the three addresses are listed, because an amount of 0 is no holding.
    await waitFor(() => expect(result.current.amountList).toHaveLength(2))
    return result.current.payer?.address
  }
  expect(await payerOf()).toBe('0xmost')
  expect(await payerOf('0xsome')).toBe('0xsome')
  // The opener holds none of the token and cannot pay with it, so the choice falls back to the
  // largest holder.
  expect(await payerOf('0xnone')).toBe('0xmost')
})

it('among all addresses leaves the payment to the form, or to the key rather than the Ledger of the same address', async () => {
  // The Ledger comes first, so taking the first account of the address would pick the wrong one.
  const entries = ['Ledger Hardware', 'HD Key Tree'].map(type => ({address: '0xmost', type, brandName: type}))
  vi.spyOn(keyringService, 'getAllVisibleAccountsArray').mockResolvedValue(entries)
  vi.spyOn(openapi, 'getToken').mockResolvedValue(tokenOf('leaf', {amount: 5}))
  await getDefaultStore().set(accountsAtom)
  const {result} = renderQuery(useTokenDetail, {token: holding(1)})
  // Two keyrings with one address make one holding, or its 5 would count twice.
  await waitFor(() => expect(result.current.amountList).toHaveLength(1))
  expect(result.current.payer?.type).toBe('HD Key Tree')

  // An account already chosen for the payment form goes before the preference for the key, and the
  // open screen has to follow that choice without being opened again.
  act(() => getDefaultStore().set(sceneAccountInfoAtom, {MakeTransactionAbout: {currentAccount: entries[0]}}))
  expect(result.current.payer?.type).toBe('Ledger Hardware')
})
