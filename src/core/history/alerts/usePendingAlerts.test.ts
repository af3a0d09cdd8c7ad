// @vitest-environment happy-dom
import {waitFor} from '@testing-library/react'
import {expect, it, vi} from 'vitest'
import {renderQuery} from '@/core/foundation/query/renderQuery'
import {getSkipedTxs} from '../apisTransactionHistory'
import {TransactionGroup} from '../sent/TransactionGroup'
import {usePendingAlerts} from './usePendingAlerts'

vi.mock('../apisTransactionHistory')

const pendingOn = (chainId: number) =>
  new TransactionGroup({
    txs: [
      {
        address: '0xa',
        nonce: 7,
        chainId,
        rawTx: {chainId, from: '0xa', nonce: '0x7'},
        createdAt: Date.now(),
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
