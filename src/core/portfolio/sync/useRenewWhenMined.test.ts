// @vitest-environment happy-dom
import {cleanup, renderHook, waitFor} from '@testing-library/react'
import {encodeFunctionData, erc20Abi, getAddress} from 'viem'
import {afterEach, expect, it, vi} from 'vitest'
import {keyringService, transactionHistoryService} from '@/core/container'
import {apiBalance} from '@/core/database/balance/apiBalance'
import {NFTItemEntity} from '@/core/database/entities/NFTItemEntity'
import {PortocolItemEntity} from '@/core/database/entities/PortocolItemEntity'
import {TokenItemEntity} from '@/core/database/entities/TokenItemEntity'
import {EVENTS, eventBus} from '@/core/foundation/events/eventBus'
import {recordOf} from '@/core/history/detail/testGroup'
import {alice} from '@/core/provider/testRequests'
import {cachedTokens} from './assetLists'
import {useRenewWhenMined} from './useRenewWhenMined'

const OWN = `0x${'ab'.repeat(20)}` as const
const STRANGER = `0x${'cd'.repeat(20)}` as const
/**
 * The recipient stands inside the call data, not in `to`, which names the token contract.
 */
const transferTo = (to: typeof OWN) => encodeFunctionData({abi: erc20Abi, functionName: 'transfer', args: [to, 1n]})

// STRANGER is not among the accounts, so a payment to it must renew nobody but the sender.
vi.spyOn(keyringService, 'getAllVisibleAccountsArray').mockResolvedValue([alice, {...alice, address: OWN}])
const expired = [TokenItemEntity, NFTItemEntity, PortocolItemEntity].map(entity =>
  vi.spyOn(entity, 'willExpired').mockResolvedValue(),
)
/**
 * The hook reaches this same object through `renewTokens`, so nothing is fetched.
 */
const refreshTokens = vi.spyOn(cachedTokens, 'refresh').mockResolvedValue(undefined)

const renewTotals = vi.spyOn(apiBalance, 'renew').mockResolvedValue()

// Unmounting takes the listener off the bus. One left over would hear the next case's event too,
// and the totals would be renewed twice.
afterEach(() => {
  cleanup()
  renewTotals.mockClear()
  refreshTokens.mockClear()
  for (const list of expired) list.mockClear()
})

// Each case needs a nonce, and so a hash, of its own, since the history and the set of heard
// hashes outlast it. `getAddress` mixes upper and lower case, which the comparison has to ignore.
it.each([
  {nonce: 1, paid: 'coins to a stranger', call: {to: STRANGER}, renewed: []},
  {nonce: 2, paid: 'coins to another own address', call: {to: getAddress(OWN)}, renewed: [OWN]},
  {nonce: 3, paid: 'tokens to another own address', call: {to: STRANGER, data: transferTo(OWN)}, renewed: [OWN]},
])('renews what has changed after $paid', async ({nonce, call, renewed}) => {
  const {address} = alice
  const hash = `0x${nonce}`
  // Has to be in the history before the event, which brings only address and hash: the recipient
  // is looked up there.
  transactionHistoryService.addTx(recordOf({address, nonce, hash, rawTx: {from: address, chainId: 1, ...call}}))
  renderHook(useRenewWhenMined)

  eventBus.emit(EVENTS.TX_COMPLETED, {address, hash})
  await waitFor(() => expect(renewTotals).toHaveBeenCalledExactlyOnceWith([address.toLowerCase(), ...renewed]))
  await waitFor(() => expect(refreshTokens.mock.calls.map(([owner]) => owner)).toEqual(renewed))
  // An NFT that it was sent, too.
  for (const list of expired) expect(list.mock.calls.map(([owner]) => owner)).toEqual(renewed)
})

it('finds the tokens of another own address that was paid while the wallet was locked', async () => {
  const [mined, address] = [{isPending: false, isCompleted: true}, alice.address]
  const pay = (nonce: number, completedAt: number, to: string) => {
    const rawTx = {from: address, chainId: 1, to}
    transactionHistoryService.addTx(recordOf({address, nonce, hash: `0x${nonce}`, ...mined, completedAt, rawTx}))
  }
  // One minute ago is recent enough to count as missed.
  pay(11, Date.now() - 60_000, OWN)
  pay(12, Date.now() - 60_000, STRANGER)
  // Mounting alone starts the search for missed transactions, and it runs on after the unmount. No
  // event is sent in this test.
  renderHook(useRenewWhenMined).unmount()
  await waitFor(() => expect(refreshTokens).toHaveBeenCalledExactlyOnceWith(OWN, {force: true}))
  // Unlike after an event, the sender's totals are not renewed here, only those of the other
  // address.
  expect(renewTotals).toHaveBeenCalledExactlyOnceWith([OWN])

  // The next lock ends too: only what has come since is news.
  const back = {from: OWN, chainId: 1, to: alice.address}
  transactionHistoryService.addTx(
    recordOf({address: OWN, nonce: 13, hash: '0x13', ...mined, completedAt: Date.now(), rawTx: back}),
  )
  renderHook(useRenewWhenMined)
  await waitFor(() => expect(refreshTokens.mock.calls.length).toBeGreaterThan(1))
  // OWN appears once: 0x11 was marked as heard at the first mount, so the second finds only 0x13,
  // which pays alice.
  expect(refreshTokens.mock.calls.map(([owner]) => owner)).toEqual([OWN, alice.address.toLowerCase()])
})
