/*
 * Drives a recovery by a fake clock against a request that throws for as long as `isDown` is set.
 * A test lets reads fail, which leaves their probes behind, then moves the clock through the
 * rounds and counts what was sent and who was told to read again. Each test gets a recovery of its
 * own, already started. Some tests join it to a real query client, so that failed queries are
 * among those who wait.
 */
import {QueryObserver} from '@tanstack/react-query'
import {afterEach, beforeEach, expect, it, vi} from 'vitest'
import {HttpError} from '../api/fetchBody'
import {failedQueries, WAITS_FOR_PRESS} from '../query/failedQueries'
import {makeQueryClient} from '../query/queryClient'
import {sleep} from '../sleep'
import {GATHER_MS, Recovery} from './Recovery'

/**
 * Must equal the constant of the same name in Recovery.ts, which is not exported.
 */
const LONGEST_PAUSE_MS = 30_000

let recovery: Recovery
let isDown: boolean
const request = vi.fn(async () => {
  if (isDown) throw new Error('down')
  return 'answer'
})
/**
 * `watch` passes the error on, so this both checks the failure and leaves `request` behind as the
 * probe of its kind.
 */
const fail = (kind: string) => expect(recovery.watch(kind, request)).rejects.toThrow('down')
const pass = (ms: number) => vi.advanceTimersByTimeAsync(ms)

beforeEach(() => {
  vi.useFakeTimers()
  recovery = new Recovery()
  recovery.start()
  isDown = true
  request.mockClear()
})
afterEach(() => void vi.useRealTimers())

it('probes ever more rarely, and has those who wait read again once when the server is back', async () => {
  const readAgain = vi.fn()
  recovery.addWaiter({readAgain})
  await Promise.all([fail('tokens'), fail('tokens'), fail('curve')])
  request.mockClear()
  await pass(60_000)
  // After 3, 9, 21 and 51 seconds, one for each kind.
  expect(request).toHaveBeenCalledTimes(8)
  expect(readAgain).not.toHaveBeenCalled()

  isDown = false
  await pass(10 * LONGEST_PAUSE_MS)
  expect(readAgain).toHaveBeenCalledOnce()
  // The round at 81 seconds adds one probe for each of the two kinds: 8 + 2.
  expect(request).toHaveBeenCalledTimes(10)
  expect(vi.getTimerCount()).toBe(0)
})

it('sends nothing while nobody waits, and probes soon once somebody does', async () => {
  const gone = vi.fn()
  // Added and removed at once, by calling the returned function.
  recovery.addWaiter({readAgain: gone})()
  await fail('tokens')
  await pass(10 * LONGEST_PAUSE_MS)
  expect(request).toHaveBeenCalledOnce()

  isDown = false
  const readAgain = vi.fn()
  recovery.addWaiter({readAgain})
  // The silent rounds had slowed to one in 30 seconds. A new waiter sets the count back to zero,
  // so the next probe comes after 3.
  await pass(3000 + GATHER_MS)
  expect([readAgain.mock.calls.length, gone.mock.calls.length]).toEqual([1, 0])
})

it('mends a failed query without showing it as loading in between, and leaves the others alone', async () => {
  const client = makeQueryClient()
  recovery.addWaiter(failedQueries(client))
  const sound = vi.fn(async () => 'fine')
  const statuses: string[] = []
  new QueryObserver(client, {queryKey: ['sound'], queryFn: sound}).subscribe(() => {})
  new QueryObserver(client, {queryKey: ['tokens'], queryFn: () => recovery.watch('tokens', request)}).subscribe(
    ({status}) => statuses.push(status),
  )
  const signIn = vi.fn(() => Promise.reject(new Error('cancelled')))
  new QueryObserver(client, {queryKey: ['cloud'], queryFn: signIn, meta: WAITS_FOR_PRESS}).subscribe(() => {})
  await pass(2 * LONGEST_PAUSE_MS)
  // Probes call `request` past the query, so their failures do not change its status.
  expect(statuses).toEqual(['pending', 'error'])

  isDown = false
  await pass(LONGEST_PAUSE_MS)
  expect(client.getQueryData(['tokens'])).toBe('answer')
  expect(sound).toHaveBeenCalledOnce()
  expect(signIn).toHaveBeenCalledOnce()
})

it('reads at once and without a probe when it is told that the server answers', async () => {
  const readAgain = vi.fn()
  recovery.addWaiter({readAgain})
  // Nothing has failed yet, so this does nothing.
  recovery.resume()
  await Promise.all([fail('tokens'), fail('curve')])
  request.mockClear()
  isDown = false
  recovery.resume()
  // The first call has dropped the failed requests, so this one finds none and returns.
  recovery.resume()
  await pass(10 * LONGEST_PAUSE_MS)
  expect(readAgain).toHaveBeenCalledOnce()
  expect(request).not.toHaveBeenCalled()
})

it('asks nobody who still reads to read again when further answers come late', async () => {
  const readAgain = vi.fn(() => sleep(5000))
  recovery.addWaiter({readAgain})
  const answerAfter = (ms: number) => () => sleep(ms)
  for (const ms of [100, 2000, 8000])
    await expect(recovery.watch(`${ms}`, request, answerAfter(ms))).rejects.toThrow('down')
  // The probes leave at 3 seconds. The answer after 100 ms starts a read at 3.6 that lasts until
  // 8.6. The one after 2000 ms is due at 5.5, finds that read under way and only marks it as
  // behind.
  await pass(3000 + 2000 + GATHER_MS)
  expect(readAgain).toHaveBeenCalledOnce()
  await pass(8000)
  // The marked read ends at 8.6 seconds and owes another, which the round at 9 answers and which
  // starts at 9.5. The slowest answer, at 11, again only marks it.
  expect(readAgain).toHaveBeenCalledTimes(2)
})

it('has whoever was still reading when the last answer came read once more', async () => {
  const readAgain = vi.fn(() => sleep(5000))
  recovery.addWaiter({readAgain})
  for (const ms of [100, 2000]) await expect(recovery.watch(`${ms}`, request, () => sleep(ms))).rejects.toThrow('down')
  await pass(3000 + 2000 + GATHER_MS)
  expect(readAgain).toHaveBeenCalledOnce()
  await pass(10 * LONGEST_PAUSE_MS)
  // No probe is left by then. The owed read alone plans a new round, 6 seconds after 8.6, and the
  // second read follows at 15.1.
  expect(readAgain).toHaveBeenCalledTimes(2)
})

it('sends a failed query once that its screen reads again too', async () => {
  const client = makeQueryClient()
  recovery.addWaiter(failedQueries(client))
  client.setQueryData(['tokens'], 'from before')
  const shown = new QueryObserver(client, {
    queryKey: ['tokens'],
    // This probe is answered without `request`, so the count below holds only what the query
    // itself sends.
    queryFn: () => recovery.watch('tokens', request, async () => {}),
  })
  shown.subscribe(() => {})
  // Waiters are told in reverse order, so this later one starts the query before the failed
  // queries are gone through.
  recovery.addWaiter({readAgain: () => shown.refetch()})
  await pass(0)
  expect(shown.getCurrentResult()).toMatchObject({status: 'error', data: 'from before'})
  request.mockClear()
  isDown = false
  await pass(LONGEST_PAUSE_MS)
  expect(shown.getCurrentResult()).toMatchObject({status: 'success', data: 'answer'})
  expect(request).toHaveBeenCalledOnce()
})

it('rests while it may not ask, and never sends a forgotten request again', async () => {
  let isLocked = true
  recovery.start(() => !isLocked)
  const readAgain = vi.fn()
  recovery.addWaiter({readAgain})
  await fail('tokens')
  await pass(2 * LONGEST_PAUSE_MS)
  const underWay = fail('balance')
  // Called while the request for the balance is under way. Its failure then finds the count of
  // forgettings changed, and leaves an owed read in place of a probe.
  recovery.forget()
  await underWay
  await pass(2 * LONGEST_PAUSE_MS)
  expect(readAgain).not.toHaveBeenCalled()

  isLocked = false
  await pass(10 * LONGEST_PAUSE_MS)
  expect(readAgain).toHaveBeenCalledOnce()
  // Both are the reads that failed above. The owed read asks nobody.
  expect(request).toHaveBeenCalledTimes(2)
})

it.each([
  {error: new HttpError('status', 'refused', {status: 400}), isProbed: false},
  {error: new HttpError('cancelled', 'given up'), isProbed: false},
  {error: new HttpError('status', 'throttled', {status: 429}), isProbed: true},
])('a request that was $error.message is sent again: $isProbed', async ({error, isProbed}) => {
  const read = vi.fn(() => Promise.reject(error))
  // With nobody waiting no probe is sent, and the last row would fail.
  recovery.addWaiter({readAgain: vi.fn()})
  await expect(recovery.watch('quote', read)).rejects.toBe(error)
  await pass(LONGEST_PAUSE_MS)
  expect(read.mock.calls.length > 1).toBe(isProbed)
})

it('slows down when each probe is answered and the reads behind it fail again', async () => {
  const probe = async () => 'answer'
  const readAgain = vi.fn(() => Promise.allSettled([recovery.watch('tokens', request, probe)]))
  recovery.addWaiter({readAgain})
  await readAgain()
  await pass(10 * LONGEST_PAUSE_MS)
  expect(readAgain.mock.calls.length).toBeGreaterThan(5)
  // Reads start at 0, 3.5, 7, 13.5 and 26 seconds, then every 30.5, which makes 13 in five
  // minutes. With a steady pause of 3 seconds there would be over 80.
  expect(readAgain.mock.calls.length).toBeLessThan(16)
})
