/*
 * Checks, with a test cache and stubbed history requests, that a swap missing from this device is
 * first reported as not found, and is found once its address has been synced again.
 */
import {afterEach, beforeEach, expect, it, vi} from 'vitest'
import {sendOf, startTestCache} from '@/core/database/testCache'
import {openapi} from '@/core/foundation/api/openapi'
import {unixNow} from '@/core/foundation/unixNow'
import {syncSingleAddress} from '@/core/history/sync/syncAddresses'
import {fetchSwapDetail, findSwapDetail} from './findSwapDetail'
import {swapOf} from './testSwap'

const PAYER = '0xpayer'

beforeEach(async () => {
  await startTestCache()
  vi.useFakeTimers()
})
afterEach(() => void vi.useRealTimers())

it('finds a swap that another device has made since the last sync', async () => {
  const history = [sendOf('0x1', PAYER, {time_at: unixNow()})]
  const page = () => ({history_list: history, project_dict: {}, cate_dict: {}})
  vi.spyOn(openapi, 'getBuyHistory').mockResolvedValue({histories: [], pagination: {total: 0}})
  vi.spyOn(openapi, 'getAllTxHistory').mockImplementation(async () => ({...page(), token_uuid_dict: {}}))
  vi.spyOn(openapi, 'listTxHisotry').mockImplementation(async () => ({...page(), token_dict: {}}))
  // The caller has already started the work. The fake clock then moves on ten seconds, so that
  // delays inside it can run out before it is awaited.
  const passed = <Value>(work: Promise<Value>) => vi.advanceTimersByTimeAsync(10_000).then(() => work)
  await passed(syncSingleAddress(PAYER))

  // Both stubs hand out this same array at each call, so the next sync sees 0x2 while the cache
  // still holds only 0x1.
  history.unshift(sendOf('0x2', PAYER, {time_at: unixNow()}))
  const asked = [PAYER, swapOf('0x2'), {title: '', isForMultipleAddress: false}] as const
  expect(await findSwapDetail(...asked)).toBeUndefined()
  const detail = await passed(fetchSwapDetail(...asked))
  expect(detail?.params.data).toMatchObject({id: '0x2'})
})
