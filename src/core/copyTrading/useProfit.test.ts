// @vitest-environment happy-dom
import {act, renderHook, waitFor} from '@testing-library/react'
import {beforeAll, expect, it, vi} from 'vitest'
import {withAppDataSource} from '@/core/database/dataSource'
import {CopyTradingBuyItemEntity} from '@/core/database/entities/CopyTradingBuyItemEntity'
import {fillTokens, startTestCache} from '@/core/database/testCache'
import {openapi} from '@/core/foundation/api/openapi'
import {tokenOf} from '@/core/foundation/tokens/testToken'
import {updateSingleTokenPrice, useProfit} from './useProfit'

const getToken = vi.spyOn(openapi, 'getToken')

/**
 * Records one buy and what the owner holds now. By default 100 tokens were bought for 50 dollars,
 * so 0.5 each, and are priced at 2. Another `hash` makes a further buy of the same token.
 */
async function copy(owner: string, id: string, {hash = '0x1', bought = 100, paid = 50, held = 100, price = 2}) {
  // The paying token costs 1 dollar, so `paid` is also the sum in dollars. With 0 the buy has no
  // known price.
  const payment = {from_token_id: 'usd', from_token_amount: paid, from_token_price: 1}
  await CopyTradingBuyItemEntity.insertBuyItem(owner, {
    hash,
    id,
    chain: 'eth',
    amount: bought,
    price,
    ...payment,
  })
  await fillTokens(owner, [tokenOf(id, {amount: held, price})])
}

beforeAll(async () => {
  await startTestCache()
  await copy('0xa', 'partlySold', {held: 60})
  await copy('0xa', 'sold', {held: 0})
  await copy('0xa', 'shared', {held: 100, paid: 100})
  // Holds 150 but has bought 100, so only 100 count. As the larger holder, this address also gives
  // the merged item its owner and its cached price of 3.
  await copy('0xb', 'shared', {held: 150, paid: 300, price: 3})
})

it('counts what is still held of what was bought, over all addresses, also while no price can be read', async () => {
  getToken.mockRejectedValue(new Error('down'))
  const {result, unmount} = renderHook(() => useProfit(true))
  await waitFor(() => expect(getToken).toHaveBeenCalledTimes(2))
  await waitFor(() => expect(result.current).toBeDefined())
  // For `shared`, 100 + 100 tokens cost 100 + 300 dollars, so 2 each; at a price of 3 they are
  // worth 600, a profit of 200. For `partlySold`, 60 × 2 = 120 less 60 × 0.5 = 30 gives 90. `sold`
  // is not listed.
  expect(result.current).toMatchObject({
    itemData: [
      {id: 'shared', owner_addr: '0xb', realAmount: 200, buy_price: 2, holdingUsdValue: 600, profit: 200},
      {id: 'partlySold', realAmount: 60, buy_price: 0.5, holdingUsdValue: 120, profit: 90},
    ],
    totalHoldValue: 720,
    totalProfit: 290,
  })
  unmount()
})

it('takes fresh prices, but keeps the last one in place of a missing or zero price', async () => {
  // The zero for `shared` is passed over, so it stays at 200 × 3 = 600, while `partlySold` rises
  // to 60 × 20 = 1200 and moves to the front.
  getToken.mockImplementation(async (_owner, _chain, id) => tokenOf(id, {price: id === 'shared' ? 0 : 20}))
  const {result, unmount} = renderHook(() => useProfit(true))
  const values = () => result.current?.itemData.map(item => item.holdingUsdValue)
  await waitFor(() => expect(values()).toEqual([1200, 600]))

  const token = {chain: 'eth', id: 'partlySold'}
  // Only the 1 takes effect, giving 60 × 1 = 60. The 0 and the missing price after it must leave
  // that value alone.
  for (const price of [1, 0, undefined]) act(() => updateSingleTokenPrice(token, price))
  expect(values()).toEqual([600, 60])
  unmount()
})

it('stays with a feed when a second one, opened over it, is closed', async () => {
  const [first, second] = [renderHook(() => useProfit(true)), renderHook(() => useProfit(true))]
  await waitFor(() => expect(first.result.current && second.result.current).toBeDefined())
  // Closing one feed must not take away the data that the other still shows.
  second.unmount()
  expect(first.result.current?.itemData).toHaveLength(2)
  first.unmount()
})

it('gives no profit, rather than one of zero, when the holdings cannot be read', async () => {
  // `withAppDataSource` hands out the data source itself here, so that its `query` can be made to
  // fail for every reader.
  const read = vi
    .spyOn(await withAppDataSource(async source => source), 'query')
    .mockRejectedValue(new Error('disk I/O error'))
  await expect(CopyTradingBuyItemEntity.queryCopyTradingItems()).rejects.toThrow('disk')
  const {result, unmount} = renderHook(() => useProfit(true))
  // The direct call above was the first read, and the hook's is the second.
  await waitFor(() => expect(read).toHaveBeenCalledTimes(2))
  // Lets pending promises settle, so that a profit set after the failure would be seen by the next
  // line.
  await act(async () => {})
  expect(result.current).toBeUndefined()
  read.mockRestore()
  unmount()
})

it('tells neither a loss nor a gain where a price is missing, of the token or of any payment, nor a whole total', async () => {
  getToken.mockRejectedValue(new Error('down'))
  await copy('0xa', 'unpriced', {price: 0})
  // A second buy without a known payment makes the profit of the whole token unknown, although the
  // first buy has a price.
  await copy('0xa', 'partlySold', {hash: '0x2', paid: 0, held: 60})
  await copy('0xa', 'paidUnpriced', {paid: 0})
  await copy('0xb', 'paidUnpriced', {})
  const {result, unmount} = renderHook(() => useProfit(true))
  await waitFor(() => expect(result.current?.itemData).toHaveLength(4))
  // Ordered by value: 600, 200 × 2 = 400, 60 × 2 = 120 and 0, which add up to the 1120 below. One
  // unknown profit is enough to leave the total profit out.
  expect(result.current?.itemData.map(({id, profit}) => [id, profit])).toEqual([
    ['shared', 200],
    ['paidUnpriced', undefined],
    ['partlySold', undefined],
    ['unpriced', undefined],
  ])
  expect(result.current).toMatchObject({totalHoldValue: 1120, hasUnpriced: true, totalProfit: undefined})
  unmount()
})
