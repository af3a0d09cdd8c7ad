// @vitest-environment happy-dom
import {act} from '@testing-library/react'
import {afterEach, beforeEach, expect, it, vi} from 'vitest'
import {openapi} from '@/core/foundation/api/openapi'
import type {DappQuery} from '@/core/foundation/api/records/dapps'
import {pass, renderQuery} from '@/core/foundation/query/renderQuery'
import {useSearchDapps} from './useSearchDapps'

/**
 * Thirty-five ids fill one page of 30 and leave 5 for a second. The site that gets typed comes
 * last, so the first page does not hold it.
 */
const IDS = [...Array.from({length: 34}, (_, index) => `site${index}.test`), 'shop.test']

async function directory({start, limit}: DappQuery) {
  const rest = {name: '', logo_url: '', description: '', user_range: '', tags: [], chain_ids: []}
  return {dapps: IDS.slice(start, start + limit).map(id => ({id, ...rest})), page: {start, limit, total: IDS.length}}
}

function startSearch() {
  const search = vi.spyOn(openapi, 'searchDapp').mockImplementation(directory)
  const {result} = renderQuery(useSearchDapps, undefined)
  const change = async (fields: Parameters<typeof result.current.setState>[0], ms: number) => {
    act(() => result.current.setState(fields))
    await pass(ms)
    // The text settles within the first wait; this short one lets the request that follows answer
    // and render.
    await pass(1)
  }
  return {search, result, change}
}

beforeEach(() => void vi.useFakeTimers())
afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
})

it('asks once the typing pauses, page by page, and takes the typed site out of the list', async () => {
  const {search, result, change} = startSearch()
  // The 401 ms that pass here fall short of the quiet time of 500, so "Shop" is never asked for,
  // as the list of calls below confirms.
  await change({searchText: 'Shop'}, 400)
  expect(result.current.loading).toBe(true)
  await change({searchText: 'Shop.test'}, 500)
  expect(result.current).toMatchObject({loading: false, total: 35, currentDapp: undefined, list: {length: 30}})

  // The first round brings the entries from 30 on, shop.test among them. The second finds no next
  // page and adds no call.
  for (const _ of [1, 2]) {
    act(() => result.current.loadMore())
    await pass(1)
  }
  expect(result.current).toMatchObject({total: 34, currentDapp: {origin: 'https://shop.test'}, list: {length: 34}})
  // Only the text has to settle. A new chain changes the query key and asks at once, from the
  // first page again.
  await change({chain: 'BSC'}, 0)
  expect(search.mock.calls.flat()).toEqual([
    {q: 'Shop.test', start: 0, limit: 30},
    {q: 'Shop.test', start: 30, limit: 30},
    {q: 'Shop.test', chain_id: 'bsc', start: 0, limit: 30},
  ])
})

it('offers a typed address with the letter case of its path, also when the directory fails', async () => {
  const {search, result, change} = startSearch()
  search.mockRejectedValue(new Error('offline'))
  // The host comes out in lower case and the spaces are gone, while the path stays as typed.
  await change({searchText: ' Shop.test/Pay/0xAb '}, 500)
  expect(result.current).toMatchObject({loading: false, hasFailed: true, currentURL: 'https://shop.test/Pay/0xAb'})
})
