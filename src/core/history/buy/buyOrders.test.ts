// @vitest-environment happy-dom
import {act} from '@testing-library/react'
import {afterEach, beforeAll, beforeEach, expect, it, vi} from 'vitest'
import {startTestCache} from '@/core/database/testCache'
import {openapi} from '@/core/foundation/api/openapi'
import type {BuyOrder} from '@/core/foundation/api/records/buy'
import {pass, renderQuery} from '@/core/foundation/query/renderQuery'
import {unixNow} from '@/core/foundation/unixNow'
import {cachedTokens} from '@/core/portfolio/sync/assetLists'
import {syncSingleAddress} from '../sync/syncAddresses'
import {useBuyHistory, useFollowOrders, usePendingBuyItemData, usePollBuyPendingNumber} from './buyOrders'
import {syncBuyHistory} from './syncBuyOrders'
import {orderOf} from './testOrder'

vi.mock('../sync/syncAddresses', () => ({syncSingleAddress: vi.fn()}))
vi.mock('@/core/accounts/scenes/useSceneAccountInfo', () => ({
  useSceneAccountInfo: () => ({finalSceneCurrentAccount: {address: '0xbuyer'}}),
}))

const refreshTokens = vi.spyOn(cachedTokens, 'refresh').mockResolvedValue(undefined)

let orders: BuyOrder[]
let reads: number

beforeAll(startTestCache)
beforeEach(() => {
  vi.useFakeTimers()
  vi.mocked(syncSingleAddress).mockClear()
  reads = 0
  orders = Array.from({length: 25}, (_, index) => orderOf(`order${index}`, {status: index ? 'success' : 'pending'}))
  vi.spyOn(openapi, 'getBuyHistory').mockImplementation(async ({start = 0, limit = 20}) => {
    reads++
    return {histories: orders.slice(start, start + limit), pagination: {total: orders.length}}
  })
})
afterEach(() => void vi.useRealTimers())

/** Lets the pending order succeed, and checks that nobody asks any more once that was seen. */
async function settle() {
  orders = orders.map(order => ({...order, status: 'success'}))
  await pass(6000)
  const readsSoFar = reads
  await pass(60_000)
  expect(reads).toBe(readsSoFar)
}

it('pages the orders, and renews the newest while one is pending', async () => {
  const {result} = renderQuery(useBuyHistory, undefined)
  await pass(10)
  act(() => result.current.loadMore())
  await pass(10)
  expect(result.current.noMore).toBe(true)
  await settle()
  expect(result.current.txList?.list).toEqual(orders)
})

it('follows a pending order until it has settled, then syncs the history', async () => {
  const {result} = renderQuery(() => usePendingBuyItemData('0xbuyer', 'order0', 'pending'), undefined)
  await pass(11_000)
  expect([reads, result.current]).toEqual([2, undefined])
  await settle()
  expect(result.current?.status).toBe('success')
  expect(syncSingleAddress).toHaveBeenCalledOnce()
})

it('counts pending orders, and syncs when a delivery is missing from the cached history', async () => {
  const {result} = renderQuery(usePollBuyPendingNumber, 5000)
  await pass(10)
  expect(result.current).toBe(1)
  vi.mocked(syncSingleAddress).mockClear()
  orders = [orderOf('order0')]
  await pass(5010)
  await pass(20_000)
  expect(result.current).toBe(0)
  expect(syncSingleAddress).toHaveBeenCalledOnce()
})

it('follows an order to its delivery after its form was closed', async () => {
  orders = [orderOf('paid', {status: 'pending', create_at: unixNow()})]
  const saved = syncBuyHistory('0xleft', {histories: orders, pagination: {total: 1}})
  await pass(2000)
  await saved
  const follow = vi.fn(useFollowOrders)
  renderQuery(follow, ['0xleft'])
  await pass(15_000)
  expect(refreshTokens).not.toHaveBeenCalledWith('0xleft', {force: true})

  await settle()
  expect(refreshTokens).toHaveBeenCalledWith('0xleft', {force: true})
  expect(syncSingleAddress).toHaveBeenCalledWith('0xleft')
  expect(follow, 'whoever follows is drawn again').toHaveBeenCalledOnce()
})

it('fetches the balances anew when an order was delivered, once for all who read of it', async () => {
  const delivered = orderOf('delivered', {user_addr: '0xother', status: 'success', create_at: 1})
  for (const wait of [500, 5000]) {
    void syncBuyHistory('0xother', {histories: [delivered], pagination: {total: 1}})
    await pass(wait)
  }
  expect(refreshTokens.mock.calls.filter(([address]) => address === '0xother')).toEqual([['0xother', {force: true}]])
})
