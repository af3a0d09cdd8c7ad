// @vitest-environment happy-dom
import {parseGwei, toHex} from 'viem'
import {afterEach, beforeEach, expect, it, vi} from 'vitest'
import {FRIEND, SENDER} from '@/core/actions/samples/sampleParties'
import {transactionHistoryService as history} from '@/core/container'
import {EVENT_ROUTE_CHANGE, eventBus} from '@/core/foundation/events/eventBus'
import {ignoreUserRejection} from '@/core/foundation/ProviderError'
import {pass, renderQuery} from '@/core/foundation/query/renderQuery'
import {gasMarketV2} from '@/core/provider/apiProvider'
import {provider} from '@/core/provider/provider'
import {makeNonceFiller} from '../alerts/makeNonceFiller'
import {groupOf, recordOf} from '../detail/testGroup'
import {useFollowedGroup} from '../detail/useFollowedGroup'
import {attemptsOf} from './attempts'
import {findReplaceable, type Replacement, sendReplacement} from './replacements'

// With `spy` the module keeps its real functions until a test overrides one. The provider is
// mocked outright, so its calls can be inspected and nothing is signed.
vi.mock('@/core/provider/apiProvider', {spy: true})
vi.mock('@/core/provider/provider')

const account = {address: SENDER, type: 'HD Key Tree', brandName: 'HD Key Tree'}
const gwei = (amount: string) => toHex(parseGwei(amount))
/**
 * A transfer of nothing from the sender to itself, which `attemptsOf` labels as a cancellation.
 * Its 20.5 Gwei differ from the payment's 10, so a price in a result tells which of the two was
 * replaced.
 */
const cancellation = recordOf({
  hash: '0xa2',
  createdAt: 2,
  rawTx: {from: SENDER, to: SENDER, chainId: 1, value: '0x0', maxFeePerGas: gwei('20.5')},
})

/** What goes to review when the screen still shows the first transaction alone. */
async function replace(kind: Replacement, marketGwei: number) {
  const level = {level: 'fast', front_tx_count: 0, estimated_seconds: 0, priority_price: null}
  // The market offers two levels, 1 Gwei and the given price, both in wei.
  vi.mocked(gasMarketV2).mockResolvedValue([1, marketGwei].map(price => ({...level, price: price * 1e9})))
  const group = findReplaceable(groupOf())
  if (group) await sendReplacement(kind, group, account)
  // The parameters of the latest request to the provider, or undefined if there was none.
  return vi.mocked(provider).mock.lastCall?.[0].data.params
}

// The store begins with the single payment of 10 Gwei.
beforeEach(() => history.setStore(() => [recordOf()]))
afterEach(() => {
  // The last test fakes the timers, and this restores them even if it fails.
  vi.useRealTimers()
  vi.resetAllMocks()
})

// The price is the higher of twice the old one and the market's. For a payment of 10 Gwei, a
// market at 15 gives 20 and a market at 25 gives 25. A cancellation is priced alike but pays
// nothing to the sender itself.
it.each([
  ['speedUp', 15, {to: FRIEND, value: '0x9', gasPrice: gwei('20'), isSpeedUp: true, swapPreferMEVGuarded: false}],
  ['speedUp', 25, {to: FRIEND, value: '0x9', gasPrice: gwei('25'), isSpeedUp: true, swapPreferMEVGuarded: false}],
  ['cancel', 15, {to: SENDER, value: '0x0', gasPrice: gwei('20'), isCancel: true}],
] as const)('%s of 10 Gwei, with the market at %d, keeps the nonce and outbids both', async (kind, market, tx) => {
  // The nonce has to stay at 4, since only transactions with the same nonce compete. The priority
  // fee is 20 Gwei in each case, also where the gas price is 25.
  const common = {from: SENDER, chainId: 1, nonce: '0x4', maxPriorityFeePerGas: gwei('20')}
  expect(await replace(kind, market)).toEqual([{...common, ...tx}])
})

it('hurries a guarded swap past the public pool too', async () => {
  history.setStore(() => [recordOf({pushType: 'mev'})])
  expect(await replace('speedUp', 15)).toMatchObject([{swapPreferMEVGuarded: true}])
})

it("hurries a Safe's execution as one, so that the history does not call its payment the sender's", async () => {
  // The context must reach the provider unchanged, for the new transaction is recorded on its own.
  const $ctx = {execution: {safeAddress: FRIEND, nonce: 7}}
  history.setStore(() => [recordOf({$ctx})])
  await replace('speedUp', 15)
  expect(vi.mocked(provider).mock.lastCall?.[0].data.$ctx).toEqual($ctx)
})

it('leaves a payment with the form that has sent it, however it is replaced', async () => {
  const $ctx = {ga: {source: 'sendToken'}}
  for (const kind of ['speedUp', 'cancel'] as const) {
    history.setStore(() => [recordOf({$ctx})])
    await replace(kind, 15)
    // The cancellation is stored with the context that the provider was given. The group therefore
    // shows the form's `$ctx` only if the replacement has passed it on.
    history.addTx({...cancellation, $ctx: vi.mocked(provider).mock.lastCall?.[0].data.$ctx})
    expect(history.getTransactionGroups()).toMatchObject([{maxGasTx: {hash: cancellation.hash}, $ctx}])
  }
})

it('hurries a cancellation that the screen has not seen yet, and not the payment before it', async () => {
  history.addTx(cancellation)
  // 41 Gwei is twice the 20.5 of the cancellation. The payment would have given 20, and FRIEND as
  // the recipient.
  expect(await replace('speedUp', 15)).toMatchObject([{to: SENDER, value: '0x0', gasPrice: gwei('41')}])
})

it('hurries a cancellation that came while the market was asked, and nothing that was mined or withdrawn', async () => {
  // Not awaited: the call runs up to the question to the market and stops there. The next line
  // changes the store in between.
  const hurried = replace('speedUp', 15)
  history.addTx(cancellation)
  expect(await hurried).toMatchObject([{to: SENDER, value: '0x0', gasPrice: gwei('41')}])

  // Once the transaction is mined or withdrawn there is nothing to outbid, so the call has to
  // reject after the market answers.
  for (const end of [{isPending: false, isCompleted: true}, {isWithdrawed: true}]) {
    history.setStore(() => [recordOf()])
    const late = replace('speedUp', 15)
    history.setStore(() => [recordOf(end)])
    await expect(late).rejects.toThrow('Cannot speed up')
  }
  // Only the replacement of the cancellation went to the provider, neither of the two late ones.
  expect(provider).toHaveBeenCalledOnce()
})

it('asks for no signature once the person has left while the market was asked', async () => {
  // Filling a missing nonce asks the market as well, so it has to stop in the same way.
  const fillNonce = () => makeNonceFiller({address: SENDER, chainId: 1, nonce: 3}, [account])
  for (const begin of [() => replace('speedUp', 15), fillNonce]) {
    // The handler is attached before the route changes, so the rejection is never unhandled. It
    // turns the rejection into undefined.
    const left = begin().catch(ignoreUserRejection)
    eventBus.emit(EVENT_ROUTE_CHANGE, {})
    expect(await left).toBeUndefined()
  }
  expect(provider).not.toHaveBeenCalled()
})

// The group has nonce 4 on chain 1. Nonces of an account are mined in order, so a waiting 3 holds
// it up whatever it pays, and a mined 5 means that 4 is already used. A waiting 5 does not matter,
// and another chain counts its own nonces.
it.each([
  ['a lower nonce waits', {nonce: 3}, false],
  ['a higher nonce was mined', {nonce: 5, isPending: false, isCompleted: true}, false],
  ['a higher nonce waits', {nonce: 5}, true],
  ['a lower nonce waits on another chain', {nonce: 3, chainId: 56}, true],
])('when %s', (_, other, isReplaceable) => {
  history.addTx(recordOf({...other, hash: '0xb1'}))
  expect(findReplaceable(groupOf()) !== undefined).toBe(isReplaceable)
})

it('a detail follows its group, shows that nothing came of one that vanishes, and marks it as seen', async () => {
  vi.useFakeTimers()
  const markSeen = vi.spyOn(history, 'clearSuccessAndFailSingleId')
  history.addTx(recordOf())
  const {result} = renderQuery(useFollowedGroup, groupOf())
  const shown = () => attemptsOf(result.current.group).map(({label, price}) => `${label} ${price}`)

  history.addTx(cancellation)
  // Lets the hook read the store again, as the rendered group still holds only the payment.
  await pass(5010)
  expect(shown()).toEqual(['cancelTx 20.5 Gwei', 'initialTx 10 Gwei'])
  // The group is still pending, so there is no result to have seen.
  expect(markSeen).not.toHaveBeenCalled()

  // Removes the group from the store, so the hook no longer finds what it follows.
  history.dropReplaced({address: SENDER, chainId: 1, nonce: 4})
  await pass(5010)
  expect(result.current.group).toMatchObject({isPending: false, hasFailed: true})
  // The mark is keyed by address and hash. With the group gone, the hash is that of the first
  // payment, 0xa1.
  expect(markSeen).toHaveBeenCalledExactlyOnceWith(`${SENDER}-0xa1`)

  // The cancellation turns up after all, now mined. The hook must still be following the nonce,
  // and the mark moves to the hash that was mined, 0xa2.
  history.addTx({...cancellation, isPending: false, isCompleted: true})
  await pass(15_000)
  expect(markSeen).toHaveBeenLastCalledWith(`${SENDER}-0xa2`)
})
