// @vitest-environment happy-dom
import {waitFor} from '@testing-library/react'
import {expect, it, vi} from 'vitest'
import {CHAINS} from '@/core/foundation/chains/chainTable'
import {renderQuery} from '@/core/foundation/query/renderQuery'
import {readQueue} from '../queue/readQueue'
import {useSafeQueue} from './safeQueries'

// Replaces the real reader, so the test alone decides when and with what a queue load ends.
vi.mock('../queue/readQueue')

const SAFE = {address: `0x${'ab'.repeat(20)}`, nonce: 5, threshold: 2, owners: [], version: '1.4.1'}

it('offers no nonce that was free at an earlier look, while the service is slow to tell of a payment there', async () => {
  vi.mocked(readQueue).mockResolvedValueOnce([])
  const {client, result, rerender} = renderQuery(safe => useSafeQueue(safe, CHAINS.ETH), SAFE)
  await waitFor(() => expect(result.current.data).toEqual([]))

  // This load never ends, so data seen after going back could only come from the cache.
  vi.mocked(readQueue).mockReturnValue(new Promise(() => {}))
  rerender({...SAFE, address: `0x${'cd'.repeat(20)}`})
  // Waits until the first Safe's entry is gone from the cache, or going back would find its old
  // empty queue.
  await waitFor(() => expect(client.getQueryCache().getAll()).toHaveLength(1))
  rerender(SAFE)
  expect(result.current.data).toBeUndefined()
})
