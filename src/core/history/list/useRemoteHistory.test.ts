// @vitest-environment happy-dom
import {act, waitFor} from '@testing-library/react'
import {expect, it, vi} from 'vitest'
import {sendOf, startTestCache} from '@/core/database/testCache'
import {openapi} from '@/core/foundation/api/openapi'
import {renderQuery} from '@/core/foundation/query/renderQuery'
import {useRemoteHistory} from './useRemoteHistory'

// Paging goes by time, and the first page of `long` ends in the middle of a second. The two rows
// of that second already shown come again and must be counted once.
it('goes on paging only the addresses whose page was full, and loses nothing where one ends within a second', async () => {
  await startTestCache()
  // `long` exceeds a page of 200 and `short` does not fill one. `broken` has no count, so its
  // request throws.
  const counts: Record<string, number> = {long: 250, short: 3}
  const read = vi.spyOn(openapi, 'getAllTxHistory').mockImplementation(async ({id, start_time, page_count}) => {
    const length = counts[id]
    if (!length) throw new Error('offline')
    // Three rows share each second. Row 199, the last of the first page, has time 250 - 66 = 184,
    // and so has row 200 on the next page.
    const all = Array.from({length}, (_, index) => sendOf(`0x${index}`, id, {time_at: length - Math.floor(index / 3)}))
    // This server leaves out the start time itself. The next page starts at 185, so it brings rows
    // 198 to 249.
    const history_list = all.filter(item => !start_time || item.time_at < start_time).slice(0, page_count)
    return {history_list, project_dict: {}, cate_dict: {}, token_uuid_dict: {}}
  })
  const onFailure = vi.fn()
  const {result} = renderQuery(
    addresses => useRemoteHistory(addresses, undefined, onFailure),
    ['long', 'short', 'broken'],
  )
  // 200 rows of `long`, 3 of `short` and none of `broken`.
  await waitFor(() => expect(result.current.items).toHaveLength(203))
  expect(result.current.isError).toBe(true)

  act(() => result.current.loadMore())
  // The second page adds 52 rows, 2 of them repeated: 203 + 50 = 253.
  await waitFor(() => expect(result.current.items).toHaveLength(253))
  await act(async () => result.current.loadMore())
  // The last `loadMore` asks for nothing, since a page of 52 rows ended the paging of `long` too.
  expect(read.mock.calls.map(([query]) => query.id)).toEqual(['long', 'short', 'broken', 'long'])
  expect(onFailure).toHaveBeenCalledExactlyOnceWith('broken', new Error('offline'))
})
