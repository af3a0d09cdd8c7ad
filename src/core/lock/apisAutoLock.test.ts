/*
 * Checks the auto-lock timer on a fake clock: how long it runs, what restarts or stops it, and how
 * it copes when clock and timers disagree. Each test gets its own timer from startTimer, over
 * preferences held in a plain object, and watches the timeout and change events through mocks.
 */
import {afterEach, beforeEach, expect, it, vi} from 'vitest'
import {autoLockLabel} from './autoLock/autoLockTimes'
import {makeApisAutoLock} from './autoLock/makeApisAutoLock'

const NOW = 1_000_000
beforeEach(() => vi.useFakeTimers({now: NOW}))
afterEach(() => vi.useRealTimers())

/**
 * Without minutes the preference is undefined, which stands for a wallet where no time was ever
 * chosen.
 */
function startTimer(minutes?: number) {
  const preferences = {autoLockTime: minutes}
  const apisAutoLock = makeApisAutoLock({
    preferenceService: {
      getPreference: key => preferences[key],
      setPreference: changes => void Object.assign(preferences, changes),
    },
  })
  const timeout = vi.fn()
  const change = vi.fn()
  apisAutoLock.autoLockEvent.on('timeout', timeout)
  apisAutoLock.autoLockEvent.on('change', change)
  return {...apisAutoLock, preferences, timeout, change}
}

// A missing time counts as 1440 minutes, 86,400,000 ms. For 0.05 minutes the stored time is 3000
// ms but the timer runs 5000, so diff is 2000.
it.each([
  {minutes: undefined, runs: 86_400_000, diff: 0},
  {minutes: 5, runs: 300_000, diff: 0},
  // 3 seconds: the timer is never shorter than 5.
  {minutes: 0.05, runs: 5000, diff: 2000},
])('a stored time of $minutes minutes runs for $runs ms', ({minutes, runs, diff}) => {
  const {refreshAutolockTimeout, timeout} = startTimer(minutes)
  refreshAutolockTimeout()
  vi.advanceTimersByTime(runs - 1)
  expect(timeout).not.toHaveBeenCalled()
  vi.advanceTimersByTime(1)
  // unlockExpire follows the stored time, not the lengthened one: in the last case NOW + 5000 -
  // 2000 = NOW + 3000.
  expect(timeout).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({unlockExpire: NOW + runs - diff, diff}))
  vi.advanceTimersByTime(10 * runs)
  expect(timeout).toHaveBeenCalledTimes(1)
})

it('starts anew at every activity, stops at the lock and can be put off', () => {
  const {refreshAutolockTimeout, handleLock, getAutoLockTime, change, timeout} = startTimer(5)
  refreshAutolockTimeout()
  vi.advanceTimersByTime(299_000)
  refreshAutolockTimeout()
  vi.advanceTimersByTime(299_000)
  handleLock()
  vi.advanceTimersByTime(299_000)
  expect(timeout).not.toHaveBeenCalled()
  // The second activity came at 299,000 ms, so its deadline is 299,000 + 300,000 = 599,000; the
  // lock reports -1, meaning no deadline.
  expect(change.mock.calls.flat()).toEqual([NOW + 300_000, NOW + 599_000, -1])
  expect(getAutoLockTime()).toBe(-1)

  // Putting the lock off starts a full new period, so 600,000 ms hold two timeouts of 300,000
  // each.
  timeout.mockImplementation(({delayLock}) => delayLock())
  refreshAutolockTimeout()
  vi.advanceTimersByTime(600_000)
  expect(timeout).toHaveBeenCalledTimes(2)
})

it('that came due while the phone slept locks at the first touch', () => {
  const {refreshAutolockTimeout, timeout} = startTimer(5)
  refreshAutolockTimeout()
  // The clock went on, the timers did not.
  vi.setSystemTime(NOW + 8 * 3_600_000)
  // The deadline has passed, so this activity must fire the timeout instead of moving the deadline
  // on.
  refreshAutolockTimeout()
  expect(timeout).toHaveBeenCalledTimes(1)
  vi.advanceTimersByTime(300_000)
  expect(timeout).toHaveBeenCalledTimes(1)

  refreshAutolockTimeout()
  vi.advanceTimersByTime(300_000)
  expect(timeout).toHaveBeenCalledTimes(2)
})

it('runs out although the clock was put back', () => {
  const {refreshAutolockTimeout, timeout} = startTimer(5)
  refreshAutolockTimeout()
  // The timeout must depend on elapsed time here; comparing with the clock alone would find the
  // deadline a minute too far away.
  vi.setSystemTime(NOW - 60_000)
  vi.advanceTimersByTime(300_000)
  expect(timeout).toHaveBeenCalledTimes(1)
})

it('stores a chosen time in minutes and goes by it at once', () => {
  const {saveAutoLockTime, preferences, getAutoLockTime} = startTimer()
  expect(saveAutoLockTime(3000)).toBe(0.05)
  expect([preferences.autoLockTime, getAutoLockTime()]).toEqual([0.05, NOW + 3000])
})

it.each([
  [1440, '24 hours'],
  [5, '5 mins'],
  [90, ' 1 Hour(s) 30 Minute(s)'],
  [2880, '2 Day(s)  '],
])('calls %i minutes "%s"', (minutes, label) => {
  expect(autoLockLabel(minutes)).toBe(label)
})
