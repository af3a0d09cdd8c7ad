// @vitest-environment happy-dom
import {act, waitFor} from '@testing-library/react'
import {beforeAll, expect, it, vi} from 'vitest'
import {patchSingleToken} from '@/core/database/sync/patchSingleToken'
import {syncRemoteTokens} from '@/core/database/sync/remoteLists'
import {startTestCache} from '@/core/database/testCache'
import {openapi} from '@/core/foundation/api/openapi'
import {renderQuery} from '@/core/foundation/query/renderQuery'
import {DisplayedToken} from '@/core/foundation/tokens/DisplayedToken'
import {tokenOf} from '@/core/foundation/tokens/testToken'
import {useFreshToken, useUncachedAmounts} from './holdingReads'

beforeAll(startTestCache)

it('asks only about an address that was never read, not about one that holds other tokens or nothing', async () => {
  await syncRemoteTokens('0xother', [tokenOf('dollar', {amount: 1})])
  // An empty list has to leave a trace in the cache too, since a row for the owner is what tells
  // an address that was read from one that was not.
  await syncRemoteTokens('0xempty', [])
  const leaf = tokenOf('leaf', {amount: 4})
  const remote = vi.spyOn(openapi, 'getToken').mockResolvedValue(leaf)
  const owners = ['0xother', '0xempty', '0xnew']
  const {result} = renderQuery(() => useUncachedAmounts(owners, new DisplayedToken(leaf), true), {})
  await waitFor(() => expect(result.current.data).toEqual([{address: '0xnew', amount: 4}]))
  // One call for three owners: the two that were read before are answered by the cache alone.
  expect(remote).toHaveBeenCalledOnce()
})

it('gives what a payment has left that is mined while the first answer is on its way', async () => {
  const [before, after] = [tokenOf('leaf', {amount: 5}), tokenOf('leaf', {amount: 2})]
  // Keeps the resolver of the first request, so that the test decides when that answer arrives.
  let answer = () => {}
  const first = new Promise<typeof before>(resolve => {
    answer = () => resolve(before)
  })
  vi.spyOn(openapi, 'getToken').mockReturnValueOnce(first).mockResolvedValue(after)
  const {result} = renderQuery(() => useFreshToken('0xme', new DisplayedToken(before), true).data, {})
  // The write must come while the first request is still open. It makes the hook read anew, and
  // that second call gives 2.
  await act(() => patchSingleToken('0xme', after))
  answer()
  // The late 5 from before the payment must not replace the 2.
  await waitFor(() => expect(result.current?.amount).toBe(2))
})
