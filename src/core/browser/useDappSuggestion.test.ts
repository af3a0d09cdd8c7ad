// @vitest-environment happy-dom
import {afterEach, beforeEach, expect, it, vi} from 'vitest'
import {openapi} from '@/core/foundation/api/openapi'
import {pass, renderQuery} from '@/core/foundation/query/renderQuery'
import {useDappSuggestion} from './useDappSuggestion'

beforeEach(() => {
  // The query waits 300 ms before it searches, so the clock is under the test's control.
  vi.useFakeTimers()
})
afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
})

it('suggests a dapp only for the text that it was found for', async () => {
  const shop = {id: 'shop.test', name: 'Shop', logo_url: '', description: '', user_range: '', tags: [], chain_ids: []}
  vi.spyOn(openapi, 'searchDapp').mockResolvedValue({dapps: [shop], page: {start: 0, limit: 10, total: 1}})
  const {result, rerender} = renderQuery<string, string | undefined>(useDappSuggestion, 'sho')
  // Well past the 300 ms wait, so the search has been made and answered.
  await pass(1000)
  expect(result.current).toBe('Shop')
  rerender('shore')
  // The text is part of the query key, so the longer text starts without data and "Shop" is not
  // carried over to it.
  expect(result.current).toBeUndefined()
})
