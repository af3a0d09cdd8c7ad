// @vitest-environment happy-dom
import {act, renderHook, waitFor} from '@testing-library/react'
import {beforeAll, beforeEach, describe, expect, it, onTestFinished, vi} from 'vitest'
import {useAccountInfo} from '@/core/accounts/list/useAccountInfo'
import {useAccounts} from '@/core/accounts/list/useAccounts'
import {usePinAddresses} from '@/core/accounts/list/usePinAddresses'
import {useSwitchSceneCurrentAccount} from '@/core/accounts/scenes/useSwitchSceneCurrentAccount'
import {keyringService, transactionHistoryService} from '@/core/container'
import {sendOf, startTestCache} from '@/core/database/testCache'
import type {TxHistoryItem} from '@/core/foundation/api/records/history'
import {renderQuery} from '@/core/foundation/query/renderQuery'
import {tokenOf} from '@/core/foundation/tokens/testToken'
import {unixNow} from '@/core/foundation/unixNow'
import {SimpleKeyring} from '@/core/keyring/kinds/SimpleKeyring'
import {OTHER_KEY, PHRASE_ADDRESSES, PRIVATE_KEY} from '@/core/keyring/testWallet'
import {localHistoryFillTokenDict} from '../historyTokenDict'
import {syncRemoteHistory} from '../sync/remoteHistory'
import {useHistoryList} from './useHistoryList'
import type {HistoryScene} from './useListedOwners'
import {useLocalHistory} from './useLocalHistory'
import {useUnseenSuccesses} from './useUnseenSuccesses'

/**
 * The hooks list and compare owners in lower case, so the addresses are lowered before anything is
 * stored under them.
 */
const [FIRST = '', SECOND = ''] = PHRASE_ADDRESSES.map(address => address.toLowerCase())
const accountOf = (address: string) => ({address, type: 'Simple Key Pair', brandName: 'Simple Key Pair'})

beforeAll(async () => {
  await startTestCache()
  await keyringService.boot('password')
  await keyringService.addKeyring(new SimpleKeyring([PRIVATE_KEY, OTHER_KEY]))
  const {result} = renderHook(() => useAccounts())
  // The scenes and the leading addresses are derived from the accounts, so the tests start only
  // when both are listed.
  await waitFor(() => expect(result.current.accounts).toHaveLength(2))
})

it('keeps its rows when only the order of the addresses changes', async () => {
  const item = sendOf('0x1', FIRST, {time_at: unixNow()})
  // The rows go into the cache, which is where the list reads own addresses from.
  await syncRemoteHistory(FIRST, [item], vi.fn(), vi.fn())
  const {result: scene} = renderHook(() => useSwitchSceneCurrentAccount())
  act(() => scene.current.toggleUseAllAccountsOnScene('MultiHistory', true))

  const options = {scene: 'MultiHistory', isShowAll: true, successList: [], onPageFailure: vi.fn()} as const
  const {result} = renderQuery(
    () => ({...useHistoryList(options), ...usePinAddresses(), order: useAccountInfo().top10Addresses}),
    undefined,
  )
  await waitFor(() => expect(result.current.list).toHaveLength(1))
  // Pinning the last address moves it to the front, which changes the order but not the set of
  // addresses.
  const last = result.current.order.at(-1) ?? ''
  act(() => result.current.togglePinAddressAsync(accountOf(last)))
  expect(result.current.order[0]).toBe(last)
  // Checked at once, without `waitFor`. If the query key followed the order, the new key would
  // have no data yet and the list would be empty here.
  expect(result.current.list).toHaveLength(1)
})

// The payment was made 2 hours before it completed and is looked at 6 hours after that. So it is 8
// hours old, but its completion only 6, and the age that `readGroups` checks is that of the
// completion.
it('shows a payment that waited for hours until the remote history lists it', async () => {
  const hash = '0x70a1d'
  const rawTx = {chainId: 1, from: SECOND, nonce: '0x1'}
  const key = {address: SECOND, chainId: 1, nonce: 1}
  transactionHistoryService.addTx({...key, rawTx, hash, createdAt: Date.now() - 2 * 3_600_000, isPending: true})
  transactionHistoryService.completeTx({...key, hash})
  // Only `Date` is faked, so real timers go on running for the query and the renderer. The clock
  // moves after `completeTx`, or the completion would carry the later time.
  vi.useFakeTimers({toFake: ['Date'], now: Date.now() + 6 * 3_600_000})
  // Runs after a failed assertion too, so the shifted clock cannot leak into the next test.
  onTestFinished(() => void vi.useRealTimers())

  const {result} = renderQuery(() => useLocalHistory([SECOND], []), undefined)
  expect(result.current.groups.map(({maxGasTx}) => maxGasTx.hash)).toEqual([hash])
})

// All three rows are marked as scams. The theft stays because something of value left the address,
// the approval because the address itself signed it. The bait only brings something in, so it
// goes.
it('hides what a scammer has sent, but not what one has taken, nor what oneself has signed', async () => {
  // `hasValue` gets each row together with its token dictionary. The stolen token has to be known
  // there for the theft to count as a loss.
  localHistoryFillTokenDict(tokenOf('usd'))
  const byScammer = (id: string, moved: Partial<TxHistoryItem>, from = '0xscammer') =>
    sendOf(id, from, {is_scam: true, time_at: unixNow(), ...moved})
  const theft = byScammer('0x57o1e', {sends: [{token_id: 'usd', amount: 500, to_addr: '0xscammer'}]})
  const bait = byScammer('0xba17', {receives: [{token_id: 'bait', amount: 500, from_addr: '0xscammer'}]})
  const token_approve = {token_id: 'usd', spender: '0xscammer', value: 500}
  const approval = byScammer('0xa1104', {cate_id: 'approve', token_approve}, SECOND)
  await syncRemoteHistory(SECOND, [theft, bait, approval], vi.fn(), vi.fn())

  const options = {scene: 'MultiHistory', isShowAll: false, successList: [], onPageFailure: vi.fn()} as const
  const {result} = renderQuery(() => useHistoryList(options), undefined)
  // The quick pass of the cache leaves scams out, so the list may have rows while these are still
  // missing. `firstFetchDone` turns true only with the full pass, which reads them.
  await waitFor(() => expect(result.current.firstFetchDone).toBe(true))
  // The list may also hold groups that this wallet sent, which are told apart by having no `id`.
  const ids = result.current.list.map(item => 'id' in item && item.id)
  // Filtering a fixed array makes the result independent of the order of the rows, whose times may
  // be equal.
  expect(['0x57o1e', '0xba17', '0xa1104'].filter(id => ids.includes(id))).toEqual(['0x57o1e', '0xa1104'])
})

describe('opening the history', () => {
  const open = (scene: HistoryScene, isOfToken = false) => renderHook(() => useUnseenSuccesses(scene, isOfToken))
  const failures = () => [FIRST, SECOND].map(address => transactionHistoryService.getFailedCount(address))

  beforeEach(() => {
    // Each address starts with one failure, so a count of 0 afterwards means that its mark was
    // cleared.
    for (const address of [FIRST, SECOND]) transactionHistoryService.setFailedList(`${address}-0x1`)
  })

  it.each(['History', 'MultiHistory'] as const)('sees only the results of the one address in %s', async scene => {
    const {result} = renderHook(() => useSwitchSceneCurrentAccount())
    await act(() => result.current.switchSceneCurrentAccount(scene, accountOf(SECOND)))
    open(scene)
    // With one account in the scene, `addresses` holds SECOND alone. FIRST keeps its mark,
    // although it belongs to the same wallet.
    expect(failures()).toEqual([1, 0])
  })

  it('sees those of the leading addresses when it shows all that they did', () => {
    // An address that is not listed. Its mark shows whether the clearing stays within the listed
    // ones.
    transactionHistoryService.setFailedList('0xeleventh-0x1')
    const {result} = renderHook(() => useSwitchSceneCurrentAccount())
    act(() => result.current.toggleUseAllAccountsOnScene('MultiHistory', true))
    open('MultiHistory', true)
    // For one token over all addresses `seen` is an empty string, so the effect clears nothing.
    expect(failures()).toEqual([1, 1])
    open('MultiHistory')
    // The same scene without a token clears both addresses in one visit.
    expect(failures()).toEqual([0, 0])
    expect(transactionHistoryService.getFailedCount('0xeleventh')).toBe(1)
  })
})
