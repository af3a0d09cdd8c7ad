import {getDefaultStore} from 'jotai'
import {afterEach, beforeAll, beforeEach, expect, it, vi} from 'vitest'
import {BuyItemEntity} from '@/core/database/entities/BuyItemEntity'
import {HistoryItemEntity} from '@/core/database/entities/HistoryItemEntity'
import {sendOf, startTestCache} from '@/core/database/testCache'
import {openapi} from '@/core/foundation/api/openapi'
import type {BuyOrder} from '@/core/foundation/api/records/buy'
import type {TxHistoryItem, TxHistoryQuery} from '@/core/foundation/api/records/history'
import {unixNow} from '@/core/foundation/unixNow'
import {orderOf} from '../buy/testOrder'
import {historyFailedAtom, historyLoadingAtom, historyTimeAtom} from '../historyAtoms'
import {isHistorySyncDue, syncSingleAddress} from './syncAddresses'
import {unfinishedSyncsAtom} from './syncUserAllHistory'

const HOUR = 3600
const DAY = 24 * HOUR
const store = getDefaultStore()

let addresses = 0
let address: string
let remote: TxHistoryItem[]
let orders: BuyOrder[]
/** The page sizes that were asked for. */
let asked: number[]
let failsAtRequest: number | undefined

beforeAll(startTestCache)
beforeEach(() => {
  vi.useFakeTimers()
  address = `0xab${String(++addresses).padStart(38, '0')}`
  remote = []
  orders = []
  asked = []
  failsAtRequest = undefined
  vi.spyOn(openapi, 'listTxHisotry').mockImplementation(async query => ({...answer(query), token_dict: {}}))
  vi.spyOn(openapi, 'getAllTxHistory').mockImplementation(async query => ({...answer(query), token_uuid_dict: {}}))
  vi.spyOn(openapi, 'getBuyHistory').mockImplementation(async ({start = 0, limit = 20}) => ({
    histories: orders.slice(start, start + limit),
    pagination: {total: orders.length},
  }))
})
afterEach(() => void vi.useRealTimers())

/** This server repeats the transaction at the cursor, as some do. */
function answer({start_time, page_count = 0}: TxHistoryQuery) {
  if (asked.push(page_count) === failsAtRequest) throw new Error('offline')
  const history_list = remote.filter(({time_at}) => !start_time || time_at <= start_time).slice(0, page_count)
  return {history_list, project_dict: {}, cate_dict: {}}
}

/** Adds transactions a second apart, the newest of this age. */
function happen(count: number, age = 0) {
  const made = (index: number) => sendOf(`0x${remote.length + index}`, address, {time_at: unixNow() - age - index})
  remote = [...Array.from({length: count}, (_, index) => made(index)), ...remote]
}

async function sync() {
  asked = []
  const done = syncSingleAddress(address.replace('ab', 'AB'))
  await vi.advanceTimersByTimeAsync(30_000)
  await done
}

const wait = (seconds: number) => vi.setSystemTime(Date.now() + seconds * 1000)
const cachedCount = async () => (await HistoryItemEntity.getAllHistoryItem(address)).length

it.each([
  {after: 2 * HOUR, added: 30, pages: [20, 20, 20]},
  {after: 2 * DAY, added: 600, pages: [500, 500, 500]},
  {after: 16 * DAY, added: 600, pages: [2000]},
])('after $after seconds it catches up with pages of $pages', async ({after, added, pages}) => {
  happen(5, 91 * DAY)
  happen(1)
  await sync()
  expect(asked).toEqual([2000])

  wait(after)
  happen(added)
  await sync()
  expect(await cachedCount()).toBe(1 + added)
  expect(asked).toEqual(pages)
})

it('closes the gap that a failure between two pages has left', async () => {
  happen(1)
  await sync()
  expect(isHistorySyncDue(address)).toBe(false)

  wait(HOUR)
  happen(50)
  failsAtRequest = 2
  await sync()
  expect(await cachedCount()).toBe(21)
  expect(store.get(historyLoadingAtom)[address]).toBe(false)
  expect(store.get(historyFailedAtom)[address]).toBe(true)
  expect(isHistorySyncDue(address)).toBe(true)

  failsAtRequest = undefined
  await sync()
  expect(await cachedCount()).toBe(51)
  expect(store.get(historyFailedAtom)[address]).toBe(false)
})

it('goes back all 90 days when the app was closed during the first sync', async () => {
  happen(40, 60 * DAY)
  store.set(historyTimeAtom, {[address]: Date.now()})
  store.set(unfinishedSyncsAtom, {[address]: 0})
  expect(isHistorySyncDue(address)).toBe(true)
  await sync()
  expect(await cachedCount()).toBe(40)
})

it('brings new buy orders over several pages, and the end of one that was pending', async () => {
  const old = orderOf('old', {user_addr: address, status: 'pending', create_at: unixNow() - DAY})
  orders = [old]
  await sync()
  const added = Array.from({length: 25}, (_, index) => orderOf(`new${index}`, {create_at: unixNow() - index}))
  orders = [...added, {...old, status: 'success'}]
  await sync()
  expect(await BuyItemEntity.getAllHistoryItem([address])).toHaveLength(26)
  expect(await BuyItemEntity.getAllPending(address)).toEqual([])
})
