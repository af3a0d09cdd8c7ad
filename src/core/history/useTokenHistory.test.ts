// @vitest-environment happy-dom
import {act} from '@testing-library/react'
import {beforeEach, expect, it, vi} from 'vitest'
import {sendOf} from '@/core/database/testCache'
import {openapi} from '@/core/foundation/api/openapi'
import {pass, renderQuery} from '@/core/foundation/query/renderQuery'
import {useTokenHistory} from './useTokenHistory'

const list = vi.spyOn(openapi, 'listTxHisotry')
const TEN = [11, 12, 13, 14, 15, 16, 17, 18, 19, 20]

beforeEach(() => {
  vi.useFakeTimers()
  list.mockReset()
})

function answer(times: number[]) {
  const history_list = times.map(time_at => sendOf(`0x${time_at}`, '0xa', {time_at}))
  list.mockResolvedValueOnce({history_list, project_dict: {}, cate_dict: {}, token_dict: {}})
}

async function open() {
  const {result} = renderQuery(() => useTokenHistory('0xa', {_tokenId: 'eth', chain: 'eth'}), {})
  await pass(1)
  async function loadMore() {
    act(() => result.current.loadMore())
    await pass(1)
  }
  return {result, loadMore, times: () => result.current.entries.map(entry => entry.time_at)}
}

it('asks for no more after a short first page', async () => {
  answer([1, 3, 2])
  const {loadMore, times} = await open()
  await loadMore()
  expect(times()).toEqual([3, 2, 1])
  expect(list).toHaveBeenCalledTimes(1)
})

it('goes on from the oldest entry, shows none twice, and ends when a page brings nothing older', async () => {
  for (const page of [TEN, [30, 11, 5], [5]]) answer(page)
  const {loadMore, times} = await open()
  for (let round = 0; round < 3; round++) await loadMore()
  expect(times()).toEqual([...TEN].reverse().concat(5))
  expect(list.mock.calls.map(([query]) => query.start_time)).toEqual([undefined, 12, 6])
})

it('keeps what it has when a later page fails, and asks for that page again', async () => {
  answer(TEN)
  list.mockRejectedValueOnce(new Error('offline'))
  answer([5])
  const {result, loadMore, times} = await open()
  await loadMore()
  expect([result.current.isError, times().length]).toEqual([true, 10])
  await loadMore()
  expect([result.current.isError, times().length]).toEqual([false, 11])
})
