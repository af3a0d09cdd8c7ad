// @vitest-environment happy-dom
import {act} from '@testing-library/react'
import {afterEach, beforeEach, expect, it, vi} from 'vitest'
import {openapi} from '@/core/foundation/api/openapi'
import {pass, renderQuery} from '@/core/foundation/query/renderQuery'
import {sleep} from '@/core/foundation/sleep'
import {tokenOf} from '@/core/foundation/tokens/testToken'
import {openCopyTrade} from './copyTradingRoutes'
import {useFeed, useFeedChains} from './feed'

/**
 * Zeros fill the remaining fields of a feed record; the tests look at ids, order and paging.
 */
const FIGURES = {token_create_at: 0, fdv: 0, liquidity: 0, price_change: 0}
const BUYERS = {buy_address_count: 0, buy_usd_value: 0, pnl_usd_value: 0}

const getList = vi.spyOn(openapi, 'getCopyTradingTokenListV2')

/** Each letter is a token. */
const pageOf = (letters: string, next_cursor = '') => ({
  token_list: [...letters].map(id => ({...tokenOf(id), ...FIGURES, ...BUYERS})),
  pagination: {has_next: next_cursor !== '', next_cursor},
})

/**
 * The chain is a prop, so that `rerender` can switch it. `letters` reads the current result at
 * each call and joins the ids in the order of the list.
 */
function openFeed() {
  const feed = renderQuery(({chain}) => useFeed(chain, 'price_change'), {chain: 'eth'})
  return {...feed, letters: () => feed.result.current.items.map(({id}) => id).join('')}
}

// With fake timers the time moves only through `pass`. The reset drops answers that an earlier
// test has queued.
beforeEach(() => {
  vi.useFakeTimers()
  getList.mockReset()
})
afterEach(() => void vi.useRealTimers())

it('lists each token once, and asks again for a page that has failed only when told to', async () => {
  getList.mockResolvedValueOnce(pageOf('abc', 'next')).mockRejectedValueOnce(new Error('down'))
  getList.mockResolvedValue(pageOf('cde'))
  const {result, letters} = openFeed()
  // The first scroll asks for the page that fails. The other two must do nothing, because
  // `loadMore` stops at an error; otherwise they would fetch `cde` and the list would already be
  // `abcde`.
  for (let scroll = 0; scroll < 3; scroll++) {
    await pass(10)
    act(() => result.current.loadMore())
  }
  await pass(10)
  expect([letters(), result.current.hasMore, result.current.error?.message]).toEqual(['abc', true, 'down'])

  // The retry repeats the cursor `next`. Both pages hold `c`, which is listed once, and the second
  // page names no further one.
  act(() => void result.current.retry())
  await pass(10)
  expect([letters(), result.current.hasMore, getList.mock.lastCall?.[0].cursor]).toEqual(['abcde', false, 'next'])
})

it('drops a page that arrives for the former chain', async () => {
  // The answer for `eth` needs 500 ms and so arrives after the switch to `bsc`, within the 1000 ms
  // that pass below.
  getList.mockImplementation(({chain_id}) =>
    chain_id === 'eth' ? sleep(500).then(() => pageOf('a')) : Promise.resolve(pageOf('b')),
  )
  const {rerender, letters} = openFeed()
  await pass(10)
  rerender({chain: 'bsc'})
  await pass(1000)
  expect(letters()).toBe('b')
})

// The count is the new place of `a`, which was first: 0 in `ab` and 3 in `xyza`. In `xy` it is
// gone, so both tokens count as new.
it.each([
  ['ab', 0],
  ['xyza', 3],
  ['xy', 2],
])('a refresh that brings %s counts %d new tokens, and wins over a next page under way', async (fresh, count) => {
  getList.mockResolvedValueOnce(pageOf('ab', 'next'))
  // Still under way when the refresh begins. The 1000 ms at the end give it time to arrive, and it
  // must not be appended.
  getList.mockImplementationOnce(() => sleep(500).then(() => pageOf('late')))
  getList.mockResolvedValue(pageOf(fresh))
  const {result, letters} = openFeed()
  await pass(10)
  act(() => result.current.loadMore())
  await pass(10)
  expect(await act(() => result.current.refresh())).toBe(count)
  await pass(1000)
  expect(letters()).toBe(fresh)
})

it('neither lists nor trades on a chain that the wallet does not know', async () => {
  // Two of the three chains are known, which leaves room for 4 - 2 = 2 coming ones: `base` and
  // `avax`, as `eth` and `bsc` are covered.
  vi.spyOn(openapi, 'getCopyTradingChainList').mockResolvedValue(['eth', 'nowhere', 'bsc'])
  const {result} = renderQuery(useFeedChains, undefined)
  await pass(10)
  expect(result.current.data).toMatchObject({
    covered: [{serverId: 'eth'}, {serverId: 'bsc'}],
    coming: [{serverId: 'base'}, {serverId: 'avax'}],
  })
  expect(() => openCopyTrade({chain: 'nowhere', id: '0x1'}, 'Buy')).toThrow(/chain/)
})
