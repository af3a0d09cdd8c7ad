// @vitest-environment happy-dom
import {act, cleanup} from '@testing-library/react'
import {getDefaultStore} from 'jotai'
import {afterEach, beforeEach, expect, it, vi} from 'vitest'
import {openapi} from '@/core/foundation/api/openapi'
import type {SwapTrade} from '@/core/foundation/api/records/swap'
import {pass, renderQuery} from '@/core/foundation/query/renderQuery'
import {swapHistoryRedDotAtom, usePollSwapPendingNumber, useSwapHistory} from './swapHistory'
import {swapOf} from './testSwap'

let swaps: SwapTrade[]

beforeEach(() => {
  vi.useFakeTimers()
  // Reads the list anew at each call, so a test changes what the remote API knows by assigning to
  // it.
  vi.spyOn(openapi, 'getSwapTradeList').mockImplementation(async ({start, limit}) => ({
    history_list: swaps.slice(Number(start), Number(start) + Number(limit)),
    total_cnt: swaps.length,
  }))
})
afterEach(() => {
  cleanup()
  vi.useRealTimers()
  vi.restoreAllMocks()
})

it('repeats no swap that a newer one has pushed onto the next page, and follows one until it has ended', async () => {
  // Only 0x0 is unfinished, so it is the one swap that has to be followed.
  swaps = Array.from({length: 21}, (_, index) => swapOf(`0x${index}`, index ? 'Finished' : 'Pending'))
  const {result} = renderQuery(useSwapHistory, '0xpayer')
  await pass(10)
  // The new swap moves the older ones down a place: what stood at index 19 is now at 20, so an
  // offset counted earlier meets a swap that is already listed. 0x0 ends at the same time.
  swaps = [swapOf('0xnew'), swapOf('0x0', 'Failed'), ...swaps.slice(1)]
  act(() => result.current.loadMore())
  await pass(2100)
  expect(result.current.txList?.list).toEqual(swaps)

  vi.mocked(openapi.getSwapTradeList).mockClear()
  await pass(10_000)
  expect(openapi.getSwapTradeList).not.toHaveBeenCalled()
})

it('marks a swap that has ended since the history was last opened, but none from before the first look', async () => {
  const hasDot = () => getDefaultStore().get(swapHistoryRedDotAtom)
  // This one is there at the first look, which only stores an opening time and lights nothing.
  swaps = [swapOf('0x1')]
  const {result} = renderQuery(address => usePollSwapPendingNumber(address, 5000), '0xpayer')
  await pass(6000)
  expect(hasDot()).toBe(false)
  // Its finish time is read from the fake clock, seconds after the stored opening time, so it
  // counts as new.
  swaps = [swapOf('0x2'), ...swaps]
  await pass(5000)
  expect(hasDot()).toBe(true)
  act(() => result.current.clearSwapHistoryRedDot())
  // Clearing has moved the opening time past the end of 0x2, and a pending swap does not count.
  swaps = [swapOf('0x3', 'Pending'), ...swaps]
  await pass(5000)
  expect(hasDot()).toBe(false)
})
