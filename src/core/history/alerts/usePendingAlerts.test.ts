// @vitest-environment happy-dom
import {waitFor} from '@testing-library/react'
import {expect, it, vi} from 'vitest'
import {renderQuery} from '@/core/foundation/query/renderQuery'
import {getSkipedTxs} from '../apisTransactionHistory'
import {TransactionGroup} from '../sent/TransactionGroup'
import {usePendingAlerts} from './usePendingAlerts'

vi.mock('../apisTransactionHistory')

const pendingOn = (chainId: number, nonce = 7) =>
  new TransactionGroup({
    txs: [
      {
        address: '0xa',
        nonce,
        chainId,
        rawTx: {chainId, from: '0xa', nonce: '0x7'},
        createdAt: Date.now() - 4 * 60_000,
        isPending: true,
      },
    ],
  })

it('names the skipped nonces of a chain while another is silent and a third fails', async () => {
  vi.mocked(getSkipedTxs).mockImplementation(async (address, chainId) => {
    if (chainId === 1) return new Promise(() => {})
    if (chainId === 10) throw new Error('offline')
    return [{address, chainId, nonce: 6}]
  })
  const {result} = renderQuery(usePendingAlerts, [pendingOn(1), pendingOn(10), pendingOn(56)])
  await waitFor(() => expect(result.current.skipped).toEqual([{address: '0xa', chainId: 56, nonce: 6}]))
})

it.each([
  {waitsFor: [], named: [5]},
  {waitsFor: [4], named: []},
])('names what is stuck, but nothing that waits for another: $waitsFor', async ({waitsFor, named}) => {
  vi.mocked(getSkipedTxs).mockImplementation(async (address, chainId) =>
    waitsFor.map(nonce => ({address, chainId, nonce})),
  )
  const {result} = renderQuery(usePendingAlerts, [pendingOn(1, 6), pendingOn(1, 5)])
  await waitFor(() => expect(result.current.skipped).toHaveLength(waitsFor.length))
  const nonces = () => result.current.staleChains.flatMap(({groups}) => groups.map(({nonce}) => nonce))
  await waitFor(() => expect(nonces()).toEqual(named))
})
