/*
 * Runs address syncs against a real test cache and a pretend server, and checks which rows arrive
 * and which page sizes were asked for. Each test fills `remote` and `orders`, calls `sync`, often
 * moves the clock and adds more, then syncs again, because most rules concern what a later sync
 * makes of an earlier one. The mocked endpoints all read these shared variables, which are reset
 * before each test, while the cache and the stores live on.
 */
import {mkdtempSync, rmSync, writeFileSync} from 'node:fs'
import {tmpdir} from 'node:os'
import {join} from 'node:path'
import {getDefaultStore} from 'jotai'
import {afterEach, beforeAll, beforeEach, expect, it, onTestFinished, vi} from 'vitest'
import {appDataSourceOptions} from '@/core/database/appDataSourceOptions'
import {initializeAppDataSource} from '@/core/database/dataSource'
import {deleteDBResourceForAddress} from '@/core/database/deleteDBResourceForAddress'
import {BuyItemEntity} from '@/core/database/entities/BuyItemEntity'
import {HistoryItemEntity} from '@/core/database/entities/HistoryItemEntity'
import {historyTimeAtom} from '@/core/database/historyTimeAtom'
import {sendOf, startTestCache} from '@/core/database/testCache'
import {openapi} from '@/core/foundation/api/openapi'
import type {BuyOrder} from '@/core/foundation/api/records/buy'
import type {TxHistoryItem, TxHistoryQuery} from '@/core/foundation/api/records/history'
import {unixNow} from '@/core/foundation/unixNow'
import {orderOf} from '../buy/testOrder'
import {historyFailedAtom, historyLoadingAtom} from '../historyAtoms'
import {isHistorySyncDue, syncMultiAddressesHistory, syncSingleAddress} from './syncAddresses'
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
let repeatsStart: boolean

beforeAll(startTestCache)
beforeEach(() => {
  vi.useFakeTimers()
  // A new address for each test keeps out rows and sync times of the tests before, as the cache is
  // started only once. The letters give `sync` something to write in upper case.
  address = `0xab${String(++addresses).padStart(38, '0')}`
  remote = []
  orders = []
  asked = []
  failsAtRequest = undefined
  repeatsStart = true
  vi.spyOn(openapi, 'listTxHisotry').mockImplementation(async query => ({...answer(query), token_dict: {}}))
  vi.spyOn(openapi, 'getAllTxHistory').mockImplementation(async query => ({...answer(query), token_uuid_dict: {}}))
  vi.spyOn(openapi, 'getBuyHistory').mockImplementation(async ({start = 0, limit = 20}) => ({
    histories: orders.slice(start, start + limit),
    pagination: {total: orders.length},
  }))
})
afterEach(() => void vi.useRealTimers())

/** Some servers repeat the transactions of the start time, others leave them out. */
function answer({start_time, page_count = 0}: TxHistoryQuery) {
  // `push` returns the new length, which is the number of this request within the sync. With
  // `failsAtRequest` at 2 the first page arrives and the second throws, though its size is still
  // noted.
  if (asked.push(page_count) === failsAtRequest) throw new Error('offline')
  const end = start_time ? start_time - (repeatsStart ? 0 : 1) : Number.POSITIVE_INFINITY
  // Takes the order of the array as it is, so a test that needs its pages newest first has to add
  // the older transactions first.
  const history_list = remote.filter(({time_at}) => time_at <= end).slice(0, page_count)
  return {history_list, project_dict: {}, cate_dict: {}}
}

/** Adds transactions a second apart, or several in each second, the newest of this age. */
function happen(count: number, age = 0, perSecond = 1) {
  // With 3 per second, indexes 0 to 2 share the newest second and 3 to 5 the one before.
  const timeOf = (index: number) => unixNow() - age - Math.floor(index / perSecond)
  const made = (index: number) => sendOf(`0x${remote.length + index}`, address, {time_at: timeOf(index)})
  remote = [...Array.from({length: count}, (_, index) => made(index)), ...remote]
}

async function sync() {
  asked = []
  // The upper-case letters check that the sync finds the same address in any case.
  const done = syncSingleAddress(address.replace('ab', 'AB'))
  // Pauses between writes end only when the faked time moves on, so awaiting `done` first could
  // hang.
  await vi.advanceTimersByTimeAsync(30_000)
  await done
}

/**
 * Sets the clock without running the timers in between.
 */
const wait = (seconds: number) => vi.setSystemTime(Date.now() + seconds * 1000)
const cachedCount = async () => (await HistoryItemEntity.getAllHistoryItem(address)).length

it.each([
  {after: 2 * HOUR, added: 30, pages: [20, 20, 20]},
  {after: 2 * DAY, added: 600, pages: [500, 500, 500]},
  {after: 16 * DAY, added: 600, pages: [2000]},
])('after $after seconds it catches up with pages of $pages', async ({after, added, pages}) => {
  // Older than the 90 days that are kept, so these five are missing from the expected count.
  happen(5, 91 * DAY)
  happen(1)
  await sync()
  expect(asked).toEqual([2000])

  wait(after)
  happen(added)
  await sync()
  expect(await cachedCount()).toBe(1 + added)
  // Of 30 added, the first page brings 20 and the second the rest with the cached one. That one
  // still lies within the day that is looked back, so a third page is asked for. After 16 days a
  // single large page has to do.
  expect(asked).toEqual(pages)
})

it.each([
  {perSecond: 3, repeats: true},
  {perSecond: 3, repeats: false},
  {perSecond: 25, repeats: true},
  {perSecond: 25, repeats: false},
])('loses nothing where a page ends within a second ($perSecond, $repeats)', async ({perSecond, repeats}) => {
  repeatsStart = repeats
  happen(1)
  await sync()
  wait(HOUR)
  // At 25 per second a page of 20 ends within the second it began in, so a new start time alone
  // would not get past it.
  happen(60, 0, perSecond)
  await sync()
  expect(await cachedCount()).toBe(61)
})

it.each([HOUR, 2 * DAY, 16 * DAY])('finds after %i seconds what was listed hours after a newer one', async later => {
  happen(1, 6 * HOUR)
  happen(1)
  const late = remote.splice(1)
  await sync()
  // Has to come before the next `happen`, which makes hashes from the length of `remote` and would
  // otherwise give one out twice.
  remote.push(...late)
  wait(later)
  happen(1)
  await sync()
  expect(await cachedCount()).toBe(3)
})

it('goes on after a transaction that has a time to come', async () => {
  // A negative age lies ahead. Were this time taken as the latest one cached, the sync would want
  // only what is newer than about now, and miss the next transaction.
  happen(1, -30 * DAY)
  await sync()
  wait(2 * DAY)
  happen(1, DAY)
  await sync()
  expect(await cachedCount()).toBe(2)
})

it('writes nothing for an address that was deleted meanwhile', async () => {
  happen(1)
  await sync()
  wait(HOUR)
  happen(30)
  orders = [orderOf('new', {user_addr: address, create_at: unixNow()})]
  // Two run or wait for their turn, one waits in the queue behind others.
  const others = Array.from({length: 5}, (_, index) => `0xcd${index}`)
  const done = [syncSingleAddress(address), syncSingleAddress(address), syncMultiAddressesHistory([...others, address])]
  // No timer moves until the deletion is done. The five others use up the first starts of the
  // queue, so this address has its turn afterwards and must find its earlier request aborted.
  await deleteDBResourceForAddress(address)
  await vi.advanceTimersByTimeAsync(60_000)
  await Promise.all(done)
  expect(await cachedCount()).toBe(0)
  expect(await BuyItemEntity.getAllHistoryItem([address])).toEqual([])
})

it('closes the gap that a failure between two pages has left', async () => {
  happen(1)
  await sync()
  expect(isHistorySyncDue(address)).toBe(false)

  wait(HOUR)
  happen(50)
  failsAtRequest = 2
  await sync()
  // The one from before and the first page of 20. The cache's latest time is now new, so only the
  // unfinished mark tells that 30 are missing.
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
  // A mark of 0 means that the interrupted sync was to go back to the beginning. The time set
  // above looks recent, so of the two stored values only the mark makes a sync due.
  store.set(unfinishedSyncsAtom, {[address]: 0})
  expect(isHistorySyncDue(address)).toBe(true)
  await sync()
  expect(await cachedCount()).toBe(40)
})

it('goes back all 90 days when a damaged cache was replaced', async () => {
  happen(40, 60 * DAY)
  happen(1)
  await sync()
  const folder = mkdtempSync(join(tmpdir(), 'ferno-cache-'))
  onTestFinished(() => rmSync(folder, {recursive: true}))
  // These hooks run in reverse order, so the usual cache is back before the folder is removed.
  onTestFinished(async () => void (await startTestCache()))
  writeFileSync(join(folder, 'damaged.db'), 'this was a database once '.repeat(1000))
  await initializeAppDataSource({...appDataSourceOptions, logging: false, database: join(folder, 'damaged.db')})
  // The address still counts as just synced while its cache is empty, so small pages have to reach
  // back the full 90 days.
  await sync()
  expect(await cachedCount()).toBe(41)
})

it('does not read on through the years before when an old address is used again', async () => {
  await sync()
  happen(1000, 91 * DAY)
  happen(5)
  await sync()
  expect(await cachedCount()).toBe(5)
  // The first page holds the 5 new ones and 15 that are too old and dropped. The second starts at
  // the fifth, finds nothing older to keep, and ends the sync.
  expect(asked).toEqual([20, 20])
})

it('brings new buy orders over several pages, and the end of one that was pending', async () => {
  const old = orderOf('old', {user_addr: address, status: 'pending', create_at: unixNow() - DAY})
  orders = [old]
  await sync()
  const added = Array.from({length: 25}, (_, index) => orderOf(`new${index}`, {create_at: unixNow() - index}))
  orders = [...added, {...old, status: 'success'}]
  await sync()
  // The 25 new ones and the old one, whose row is updated rather than doubled.
  expect(await BuyItemEntity.getAllHistoryItem([address])).toHaveLength(26)
  expect(await BuyItemEntity.getAllPending(address)).toEqual([])
})
