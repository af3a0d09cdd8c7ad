// @vitest-environment happy-dom
import {act, renderHook, waitFor} from '@testing-library/react'
import {getDefaultStore} from 'jotai'
import {createElement, type PropsWithChildren} from 'react'
import {afterEach, beforeAll, beforeEach, expect, it, vi} from 'vitest'
import {customRPCService, keyringService, notificationService, transactionHistoryService} from '@/core/container'
import {HttpError} from '@/core/foundation/api/fetchBody'
import {EVENTS, eventBus} from '@/core/foundation/events/eventBus'
import {lateEndingsAtom} from '@/core/foundation/lateEndings'
import {pushSigned} from '@/core/provider/push/pushSigned'
import {alice, approvalOf, ask, bob, connectSite, openWallet} from '@/core/provider/testRequests'
import {countMined, nextNonce} from '@/core/provider/transaction/recommendNonce'
import {OwnApprovalContext} from '../approval/useApproval'
import {explainFailure} from './explainFailure'
import {handOverRecord} from './handOverRecord'
import {isOfMessage} from './readHandOver'
import {useSigningWait} from './useSigningWait'

// Pauses end at once, so no test has to sit through real delays.
vi.mock('@/core/foundation/sleep', () => ({sleep: async () => {}}))
vi.mock('@/core/provider/transaction/recommendNonce')
vi.mock('@/core/provider/push/pushSigned')

const HASH = `0x${'ab'.repeat(32)}`
const push = vi.mocked(pushSigned)
/**
 * Nonces travel as hex strings, so '0x3' is compared as 3.
 */
const pushedNonces = () => push.mock.calls.map(([{transaction}]) => Number(transaction.nonce))

beforeAll(openWallet)
beforeEach(() => {
  connectSite()
  // The reset also drops rejections that an earlier test queued but did not use. After it a push
  // succeeds unless a test says otherwise.
  push.mockReset().mockResolvedValue()
  // No node knows a transaction whose push has failed: others have used the nonces, in the first block.
  const node = (method: string, block: unknown) => {
    // With a count of 0 at block 0x0 and 7 at any other block, nonces 0 to 6 are used up, and so
    // is the payment's own nonce 3.
    if (method === 'eth_getTransactionCount') return block === '0x0' ? '0x0' : '0x7'
    if (method === 'eth_getBlockByNumber') return {transactions: ['0xother']}
    // The newest block is 9. Any other question, such as one for a transaction by its hash, gets
    // null, which means that the node does not know it.
    return method === 'eth_blockNumber' ? '0x9' : null
  }
  vi.spyOn(customRPCService, 'defaultEthRPC').mockImplementation(async ({method, params}) =>
    node(method, Array.isArray(params) && params[1]),
  )
})
// Ends whatever approval a test left open, so that the next test does not meet it.
afterEach(() => notificationService.clear())

/** A site asks for a payment, the person confirms it, and the waiting screen comes. */
async function confirmPayment({isExplained = true} = {}) {
  const payment = {from: alice.address, to: bob.address, value: '0x1', chainId: 1}
  // The catch turns a refusal into its message, so `answer` resolves either way: to the
  // transaction's hash or to the text of the error. It also keeps a refusal from surfacing as an
  // unhandled rejection.
  const answer = ask('eth_sendTransaction', [payment]).catch(({message}) => message)
  const {signingTxId = ''} = await approvalOf('SignTx')
  // This has to be stored before the hook first renders, because the hook reads the hand-over
  // once, into its initial state. Without an explain it would start as FAILED and never let the
  // request sign.
  if (isExplained) transactionHistoryService.updateSigningTx(signingTxId, {explain: {calcSuccess: true}})
  const gas = {nonce: '0x3', gas: '0x5208', gasPrice: '0x12a05f200'}
  // Resolving the sign screen's approval with the fields of handOverRecord is what brings up the
  // waiting approval, so the next line can wait for it.
  notificationService.resolveApproval({...payment, ...gas, signingTxId, ...handOverRecord(alice)})
  const value = await approvalOf('PrivatekeyWaiting')
  // The hook works on the approval of its own screen, which it takes from this context.
  const wrapper = ({children}: PropsWithChildren) => createElement(OwnApprovalContext, {value}, children)
  const {result: wait} = renderHook(useSigningWait, {wrapper})
  const reach = (status: string) => waitFor(() => expect(wait.current.progress.status).toBe(status))
  return {answer, wait, reach}
}

it('retries once with the nonce that it names, whatever else fails, and may be left only while it has failed', async () => {
  // Only the first push fails. The retry falls back to the default of beforeEach and succeeds.
  push.mockRejectedValueOnce(new Error('nonce too low'))
  vi.mocked(countMined).mockResolvedValue(7)
  // The payment's failure gets 0x7, and each later call gets 0x9. So the nonce that is pushed in
  // the end shows whose explanation the retry followed.
  vi.mocked(nextNonce).mockReturnValueOnce('0x7').mockReturnValue('0x9')
  const {answer, wait, reach} = await confirmPayment()
  expect(wait.current.mustStay).toBe(true)
  await reach('FAILED')
  expect(wait.current).toMatchObject({mustStay: false, progress: {description: expect.stringContaining('to 7')}})

  const other = {from: bob.address, chainId: 1, nonce: '0x1'}
  // Explaining another account's failure in between must not change the retry that the screen has
  // already promised.
  expect(await explainFailure('nonce too low', other)).toMatchObject({retryNonce: '0x9'})
  // Both functions come from the same render, so they all still see the FAILED progress when they
  // are called below.
  const {retry, cancel} = wait.current
  // The first retry marks this failure as used in a ref, at once and before any redraw. The second
  // retry and the cancel then find no open failure and do nothing. If the cancel got through, the
  // page would hear of a refusal while the payment goes out.
  act(() => void [retry(), retry(), cancel()])
  expect(wait.current.mustStay).toBe(true)
  await reach('RESOLVED')
  expect(wait.current.mustStay).toBe(true)
  await wait.current.finish()
  expect(await answer).toBe(push.mock.lastCall?.[0].hash)
  // One push with the original nonce 3 and one with the named 7. A second retry would show up as a
  // third entry, and a leak from the other explanation as a 9.
  expect(pushedNonces()).toEqual([3, 7])
})

it('says that a retry cancels another payment, unless it is there to replace one', async () => {
  const tx = {from: alice.address, chainId: 1, nonce: '0x3'}
  // The two calls differ in keepsNonce alone, so the flag by itself decides which text is shown.
  const explain = (keepsNonce: boolean) => explainFailure('replacement transaction underpriced', {...tx, keepsNonce})
  expect(await explain(false)).toMatchObject({description: expect.stringContaining('cancels it')})
  expect(await explain(true)).toMatchObject({description: expect.stringContaining('Gas price too low')})
})

it('pays nothing beside the payment that a retry was to cancel, when that is mined first', async () => {
  // The rejections are used up in order: this one by the first push, the next by the retry.
  push.mockRejectedValueOnce(new Error('replacement transaction underpriced'))
  push.mockRejectedValueOnce(new Error('nonce too low'))
  vi.mocked(countMined).mockResolvedValue(7)
  const {wait, reach} = await confirmPayment()
  await reach('FAILED')
  act(() => void wait.current.retry())
  await reach('FAILED')
  expect(wait.current.progress).toMatchObject({description: expect.stringContaining('Too late')})
  // A fresh failure normally allows one more try. This one must not, since a new nonce would make
  // a second payment out of what was meant to replace the first.
  expect(wait.current.retry()).toBe(false)
})

it('offers no retry when the outcome is unknown, and does not tell the page that it was refused', async () => {
  push.mockRejectedValueOnce(new HttpError('timeout', 'late'))
  const {answer, wait, reach} = await confirmPayment()
  await reach('FAILED')
  // A timeout leaves open whether the node took the transaction, so a retry could pay twice.
  expect(wait.current.progress).toMatchObject({isUnknown: true, retryUpdateType: false})
  expect(wait.current.retry()).toBe(false)
  await wait.current.cancel()
  // The cancel does reject the approval, yet the page receives the hash of what was pushed,
  // because that payment may still be mined.
  expect(await answer).toBe(push.mock.lastCall?.[0].hash)
})

// `end` settles the push, `heard` is what the page receives, and `told` is what is kept for the
// person.
it.each([
  {name: 'goes out', end: () => {}, heard: /^0x[\da-f]{64}$/, told: []},
  {
    ...{name: 'is refused', end: () => Promise.reject(new Error('too poor'))},
    ...{heard: 'User rejected', told: [{title: 'Fail to create', text: 'too poor'}]},
  },
  {
    ...{name: 'gets no answer', end: () => Promise.reject(new HttpError('timeout', 'late'))},
    ...{heard: /^0x[\da-f]{64}$/, told: [{title: 'Not confirmed yet'}]},
  },
])('when the lock closes the wait during a push that $name, page and person learn it', async ({end, heard, told}) => {
  // The atom lives in the default store, which outlasts a single test, so the endings of the row
  // before are removed first.
  getDefaultStore().set(lateEndingsAtom, [])
  transactionHistoryService.removeList(alice.address)
  vi.mocked(customRPCService.defaultEthRPC).mockRejectedValue(new HttpError('timeout', 'silent'))
  // `pushing` resolves once pushSigned is called, and its value is the function that lets that
  // push settle. This holds the push open for as long as the test needs.
  const pushing = new Promise<() => void>(onPush =>
    push.mockImplementationOnce(() => new Promise<void>(onPush).then(end)),
  )
  const {answer} = await confirmPayment()
  const endPush = await pushing
  // The push is known to be under way here, so the wait closes in the middle of it.
  await notificationService.clear()
  // The payment counts as holding nonce 3 before its push has ended, so the next one gets 4.
  expect(transactionHistoryService.getNonceByChain(alice.address, 1, 3)).toBe(4)
  endPush()
  expect(await answer).toMatch(heard)
  // The lengths of the arrays must agree too, so an empty `told` demands that nothing was kept.
  expect(getDefaultStore().get(lateEndingsAtom)).toMatchObject(told)
})

it("shows a keyring's failure, and takes no other request's news for its own", async () => {
  vi.spyOn(keyringService, 'signTransaction').mockRejectedValueOnce(new Error('The key is gone'))
  const {wait, reach} = await confirmPayment()
  await reach('FAILED')
  // A success under a foreign id. onOutcome compares ids, so the progress stays FAILED; without
  // that check it would turn to RESOLVED.
  await act(async () => eventBus.emit(EVENTS.SIGN_FINISHED, {success: true, data: HASH}, 'another approval'))
  expect(wait.current.progress).toMatchObject({status: 'FAILED', description: 'The key is gone'})
})

it('tells a message from a transaction', async () => {
  // Clearing the approvals below refuses this request, and the catch absorbs that.
  const answer = ask('personal_sign', ['0x6869', alice.address]).catch(() => {})
  await approvalOf('SignText')
  notificationService.resolveApproval(handOverRecord(alice))
  expect(isOfMessage(await approvalOf('PrivatekeyWaiting'))).toBe(true)
  // The message's request has to be over before the payment opens a waiting approval of the same
  // name.
  await notificationService.clear()
  await answer
  expect((await confirmPayment()).wait.current.isMessage).toBe(false)
})

it('signs no transaction that was not explained', async () => {
  const {answer, wait} = await confirmPayment({isExplained: false})
  // Chain 1 is no custom network, so the missing explain makes the very first progress a failure,
  // and the effect returns before it gives the signal to sign.
  expect(wait.current.progress).toMatchObject({description: 'Failed to get explain', retryUpdateType: false})
  await wait.current.cancel()
  expect(await answer).toBe('user cancel')
  expect(push).not.toHaveBeenCalled()
})
