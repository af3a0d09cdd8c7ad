// @vitest-environment happy-dom
import {act, cleanup} from '@testing-library/react'
import {afterEach, beforeEach, expect, it, vi} from 'vitest'
import {openapi} from '@/core/foundation/api/openapi'
import {pass, renderQuery} from '@/core/foundation/query/renderQuery'
import {usePublicChains} from './usePublicChains'

const listed = (id: number) => ({
  chain_id: id,
  name: `Net ${id}`,
  native_currency: {symbol: 'N'},
  rpc: '',
  explorer: '',
})
const PUBLIC = Array.from({length: 60}, (_, index) => listed(index + 1))

function serve() {
  vi.spyOn(openapi, 'getChainListByIds').mockResolvedValue([listed(7)])
  return vi.spyOn(openapi, 'searchChainList').mockImplementation(async ({start, limit, q}) => {
    const found = PUBLIC.filter(({name}) => name.includes(q))
    return {chain_list: found.slice(start, start + limit), page: {start, limit, total: found.length}}
  })
}

beforeEach(() => void vi.useFakeTimers())
afterEach(() => {
  cleanup()
  vi.restoreAllMocks()
  vi.useRealTimers()
})

it('reads page after page, lists a used chain once, and waits for the person after a failure', async () => {
  const search = serve()
  const {result} = renderQuery(usePublicChains, {search: '', visible: true})
  const call = async (action: 'loadMore' | 'retry') => {
    act(() => result.current[action]())
    await pass(10)
  }
  await pass(10)
  expect([result.current.usedList.length, result.current.list.length]).toEqual([1, 49])

  search.mockRejectedValueOnce(new Error('offline'))
  await call('loadMore')
  await call('loadMore')
  expect([result.current.hasFailed, result.current.list.length]).toEqual([true, 49])

  await call('retry')
  await call('loadMore')
  expect([result.current.hasFailed, result.current.list.length]).toEqual([false, 59])
  expect(search.mock.calls.map(([{start}]) => start)).toEqual([0, 50, 50])
})

it('searches once the typing has paused, and tells a failure from no result', async () => {
  const search = serve()
  const {result, rerender} = renderQuery(usePublicChains, {search: '', visible: true})
  const type = async (text: string, pause: number) => {
    rerender({search: text, visible: true})
    await pass(pause)
  }
  await type('no', 400)
  await type('nothing', 600)
  expect(search.mock.calls.map(([{q}]) => q)).toEqual(['', 'nothing'])
  expect(result.current).toMatchObject({isEmpty: true, hasFailed: false})

  search.mockRejectedValueOnce(new Error('offline'))
  await type('Net', 600)
  expect(result.current).toMatchObject({isEmpty: false, hasFailed: true})
})
