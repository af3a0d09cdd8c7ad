// @vitest-environment happy-dom
import {act, waitFor} from '@testing-library/react'
import {expect, it, vi} from 'vitest'
import {samplePreExec} from '@/core/actions/samples/explainSample'
import {openapi} from '@/core/foundation/api/openapi'
import {CHAINS} from '@/core/foundation/chains/chainTable'
import {INTERNAL_REQUEST_ORIGIN} from '@/core/foundation/config/constants'
import {renderQuery} from '@/core/foundation/query/renderQuery'
import {gasMarket} from '@/core/gas/testGas'
import {alice} from '@/core/provider/testRequests'
import {useSafeTxReview} from './useSafeTxReview'

vi.mock('@/core/provider/inApp/requestETHRpc', () => ({requestETHRpc: async () => '0x1'}))
vi.mock('../queue/confirmedQueue', () => ({readConfirmedQueue: async () => []}))
vi.mock('./getSafeOnChain', () => ({getSafeOnChain: async () => ({nonce: 5, owners: [], threshold: 1})}))

it('a payment in place of a queued one is not signed beside it, once that one was executed', async () => {
  vi.spyOn(globalThis, 'fetch').mockRejectedValue(new TypeError('offline'))
  vi.spyOn(openapi, 'gasMarketV2').mockResolvedValue(gasMarket())
  vi.spyOn(openapi, 'parseTx').mockResolvedValue({action: null, log_id: ''})
  vi.spyOn(openapi, 'preExecTx').mockResolvedValue(samplePreExec())
  const account = {...alice, type: 'Gnosis'}
  const request = {chainId: 1, from: alice.address, to: alice.address, value: '0x1', nonce: '0x0'}
  const origin = INTERNAL_REQUEST_ORIGIN
  const tx = {approvalId: 'one', signingTxId: undefined, request, chain: CHAINS.ETH, account, origin, $ctx: undefined}

  const {result} = renderQuery(() => useSafeTxReview(tx), undefined)
  await waitFor(() => expect(result.current).toMatchObject({findings: {status: 'success'}, safeInfo: {nonce: 5}}))
  expect(result.current).toMatchObject({nonce: 0, signable: undefined})
  act(() => result.current.setNonce(5))
  expect(result.current.signable).toMatchObject({nonce: 5})
})
