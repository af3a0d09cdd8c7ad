// @vitest-environment happy-dom
import {waitFor} from '@testing-library/react'
import {beforeAll, expect, it, vi} from 'vitest'
import {syncRemoteTokens} from '@/core/database/sync/remoteLists'
import {startTestCache} from '@/core/database/testCache'
import {openapi} from '@/core/foundation/api/openapi'
import {renderQuery} from '@/core/foundation/query/renderQuery'
import {DisplayedToken} from '@/core/foundation/tokens/DisplayedToken'
import {tokenOf} from '@/core/foundation/tokens/testToken'
import {useUncachedAmounts} from './holdingReads'

beforeAll(startTestCache)

it('asks only about an address that was never read, not about one that holds other tokens or nothing', async () => {
  await syncRemoteTokens('0xother', [tokenOf('dollar', {amount: 1})])
  await syncRemoteTokens('0xempty', [])
  const leaf = tokenOf('leaf', {amount: 4})
  const remote = vi.spyOn(openapi, 'getToken').mockResolvedValue(leaf)
  const owners = ['0xother', '0xempty', '0xnew']
  const {result} = renderQuery(() => useUncachedAmounts(owners, new DisplayedToken(leaf), true), {})
  await waitFor(() => expect(result.current.data).toEqual([{address: '0xnew', amount: 4}]))
  expect(remote).toHaveBeenCalledOnce()
})
