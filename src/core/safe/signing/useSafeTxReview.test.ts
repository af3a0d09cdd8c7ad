// @vitest-environment happy-dom
import {act, waitFor} from '@testing-library/react'
import {beforeEach, expect, it, onTestFinished, vi} from 'vitest'
import {samplePreExec} from '@/core/actions/samples/explainSample'
import {openapi} from '@/core/foundation/api/openapi'
import {CHAINS} from '@/core/foundation/chains/chainTable'
import {INTERNAL_REQUEST_ORIGIN} from '@/core/foundation/config/constants'
import {pass, renderQuery} from '@/core/foundation/query/renderQuery'
import {gasMarket} from '@/core/gas/testGas'
import {alice} from '@/core/provider/testRequests'
import type {SafeTransactionRecord} from '../client/safeRecords'
import {readQueue} from '../queue/readQueue'
import {useSafeTxReview} from './useSafeTxReview'

vi.mock('@/core/provider/inApp/requestETHRpc', () => ({requestETHRpc: async () => '0x1'}))
// Mocked without a factory, so it returns undefined until beforeEach gives it an empty queue.
vi.mock('../queue/readQueue')
// The Safe's next nonce is 5 throughout, so an empty queue makes 5 the recommended one.
vi.mock('./getSafeOnChain', () => ({getSafeOnChain: async () => ({nonce: 5, owners: [], threshold: 1})}))

beforeEach(() => {
  vi.mocked(readQueue).mockResolvedValue([])
  vi.spyOn(globalThis, 'fetch').mockRejectedValue(new TypeError('offline'))
  vi.spyOn(openapi, 'gasMarketV2').mockResolvedValue(gasMarket())
  vi.spyOn(openapi, 'parseTx').mockResolvedValue({action: null, log_id: ''})
  vi.spyOn(openapi, 'preExecTx').mockResolvedValue(samplePreExec())
})

/**
 * The internal origin matters: readSafe ignores the nonce of a request from any other origin and
 * would recommend one instead.
 */
function review(nonce?: string) {
  const account = {...alice, type: 'Gnosis'}
  const request = {chainId: 1, from: alice.address, to: alice.address, value: '0x1', nonce}
  const origin = INTERNAL_REQUEST_ORIGIN
  const tx = {approvalId: 'one', signingTxId: undefined, request, chain: CHAINS.ETH, account, origin, $ctx: undefined}
  return renderQuery(() => useSafeTxReview(tx), undefined)
}

// The string '0x0' is truthy, so readSafe keeps it as nonce 0. That is below the Safe's 5, so
// nothing is signable until a person chooses 5.
it('a payment in place of a queued one is not signed beside it, once that one was executed', async () => {
  const {result} = review('0x0')
  await waitFor(() => expect(result.current).toMatchObject({findings: {status: 'success'}, safeInfo: {nonce: 5}}))
  expect(result.current).toMatchObject({nonce: 0, signable: undefined})
  act(() => result.current.setNonce(5))
  expect(result.current.signable).toMatchObject({nonce: 5})
})

it('a new payment leaves its place to one that another owner queues while its sheet is open', async () => {
  // The hook reads the queue again every 10 seconds, which the test steps through instead of
  // waiting.
  vi.useFakeTimers()
  onTestFinished(() => void vi.useRealTimers())
  const {result} = review()
  await pass(1000)
  expect(result.current).toMatchObject({signable: {nonce: 5}})
  const queued: SafeTransactionRecord[] = JSON.parse('[{"nonce": "5"}]')
  // The first new look finds nonce 5 taken and moves on to 6. The second one fails, but the data
  // of the last good look stays: only a failed first load counts as an error, so 6 remains
  // signable.
  vi.mocked(readQueue).mockResolvedValueOnce(queued).mockRejectedValue(new TypeError('offline'))
  for (let look = 0; look < 2; look++) {
    await pass(10_000)
    expect(result.current).toMatchObject({signable: {nonce: 6}, error: null})
  }
})

it.each([
  {market: 'is down', prices: () => Promise.reject(new Error('down'))},
  {market: 'names no price', prices: async () => []},
])('a Safe, which pays no gas, is not stopped when the gas market $market', async ({prices}) => {
  // Replaces the working market of beforeEach before the hook is rendered, so the very first
  // request already meets the bad answer.
  vi.mocked(openapi.gasMarketV2).mockImplementation(prices)
  const {result} = review()
  await waitFor(() => expect(result.current).toMatchObject({signable: {nonce: 5}}))
})
