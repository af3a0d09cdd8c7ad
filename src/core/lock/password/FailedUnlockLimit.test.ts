import {afterEach, beforeEach, expect, it, vi} from 'vitest'
import {newStorage} from '@/core/foundation/storage/testStorage'
import {FailedUnlockLimit} from './FailedUnlockLimit'

beforeEach(() => vi.useFakeTimers({now: 1_000_000}))
afterEach(() => vi.useRealTimers())

function frozen() {
  const storage = newStorage()
  const start = () => new FailedUnlockLimit(storage)
  const limit = start()
  for (let tries = 0; tries < 6; tries++) limit.checkMultipleFailed()
  return {limit, start}
}

const timeLeft = (limit: FailedUnlockLimit) => limit.shouldRejectUnlockDueToMultipleFailed().timeDiff

it('goes on after a restart, and starts anew when nobody saw its end', () => {
  const {start} = frozen()
  vi.advanceTimersByTime(26_000)
  expect(timeLeft(start())).toBe(40_000)

  vi.advanceTimersByTime(3_600_000)
  const limit = start()
  expect(timeLeft(limit)).toBe(40_000)
  vi.advanceTimersByTime(40_000)
  expect([timeLeft(limit), timeLeft(start())]).toEqual([0, 0])
})

it('allows five more failures after it', () => {
  const {limit} = frozen()
  vi.advanceTimersByTime(66_000)
  for (let tries = 0; tries < 6; tries++) {
    expect(timeLeft(limit)).toBe(0)
    limit.checkMultipleFailed()
  }
  expect(timeLeft(limit)).toBe(66_000)
})
