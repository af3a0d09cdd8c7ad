/*
 * Checks the pace, clearing and idling of the queue under a clock that starts at 0 and moves when
 * told.
 */
import {afterEach, beforeEach, expect, it, vi} from 'vitest'
import {PacedQueue} from './PacedQueue'
import {sleep} from './sleep'

beforeEach(() => void vi.useFakeTimers({now: 0}))
afterEach(() => void vi.useRealTimers())

it('keeps its pace in every window, also one that began between two tasks', async () => {
  const queue = new PacedQueue({intervalCap: 2, interval: 1000})
  const starts: number[] = []
  const add = () => void queue.add(async () => starts.push(Date.now()))
  add()
  await vi.advanceTimersByTimeAsync(900)
  for (let count = 0; count < 4; count++) add()
  await vi.advanceTimersByTimeAsync(3000)
  // With two starts per 1000 ms, those at 0 and 900 fill the window. The next waits for 0 + 1000,
  // the one after for 900 + 1000, the last for 1000 + 1000.
  expect(starts).toEqual([0, 900, 1000, 1900, 2000])
})

it('goes on when the clock of the phone is put back', async () => {
  const queue = new PacedQueue({intervalCap: 2, interval: 1000})
  const task = vi.fn(async () => {})
  vi.setSystemTime(3_600_000)
  void queue.add(task)
  // The start noted at 3,600,000 now lies in the future. Waiting for it to leave the window would
  // stall the queue for an hour.
  vi.setSystemTime(0)
  for (let count = 0; count < 4; count++) void queue.add(task)
  await vi.advanceTimersByTimeAsync(2000)
  expect(task).toHaveBeenCalledTimes(5)
})

it('fails cleared tasks and lets the running one finish', async () => {
  const queue = new PacedQueue({intervalCap: 10, interval: 1000, concurrency: 1})
  const cleared = vi.fn(async () => 'second')
  const results = Promise.allSettled([queue.add(() => sleep(50).then(() => 'first')), queue.add(cleared)])
  // With one task at a time, the first is already running and the second still waits, so clearing
  // reaches the second alone.
  queue.clear()
  await vi.advanceTimersByTimeAsync(50)
  await queue.onIdle()
  expect(await results).toMatchObject([{value: 'first'}, {status: 'rejected'}])
  expect(cleared).not.toHaveBeenCalled()
})
