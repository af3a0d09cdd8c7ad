/*
 * Runs the real auto-lock timer and its listeners on a fake clock, with only the request to lock
 * replaced by a mock that counts. Each test starts from a fresh countdown of five minutes, and the
 * countdown is stopped before real timers return.
 */
import {afterEach, beforeAll, beforeEach, expect, it, onTestFinished, vi} from 'vitest'
import {pretendAppState} from '@/platform/appState'
import {autoLockEvent, getAutoLockTime, handleLock, saveAutoLockTime} from '../apisAutoLock'
import {connectAutoLock, restartAutoLock} from './connectAutoLock'
import {requestLockWalletAndBackToUnlockScreen as lockWallet} from './requestLockWalletAndBackToUnlockScreen'

vi.mock('./requestLockWalletAndBackToUnlockScreen', () => ({
  requestLockWalletAndBackToUnlockScreen: vi.fn(async () => ({canLockWallet: true})),
}))

const MINUTE = 60_000

// Once for all tests: connecting adds listeners and removes none, so a second call would make one
// timeout lock twice.
beforeAll(connectAutoLock)
beforeEach(() => {
  vi.clearAllMocks()
  vi.useFakeTimers()
  // Must follow useFakeTimers, because saving starts the countdown and reads the clock.
  saveAutoLockTime(5 * MINUTE)
})
afterEach(() => {
  handleLock()
  vi.useRealTimers()
})

// The limit is 5 minutes. 1 + 3 = 4 stays below it and 0 + 6 passes it. In the last row the clock
// shows 3 - 2 = 1 minute while performance.now() counted 3, which is more than the 5 seconds of
// tolerance, so it locks.
it.each([
  {when: 'in time', awake: 1, clockMoves: 3, locks: 0},
  {when: 'after a long sleep', awake: 0, clockMoves: 6, locks: 1},
  {when: 'with the clock before the time it left', awake: 0, clockMoves: -1, locks: 1},
  {when: 'with the clock put back by less than its absence', awake: 3, clockMoves: -2, locks: 1},
])('an app that returns $when locks $locks times, without a touch', ({awake, clockMoves, locks}) => {
  pretendAppState('background')
  vi.advanceTimersByTime(awake * MINUTE)
  // Timers stand still while the phone sleeps or its clock is set.
  vi.setSystemTime(Date.now() + clockMoves * MINUTE)
  const expireTime = getAutoLockTime()
  pretendAppState('active')
  expect(lockWallet).toHaveBeenCalledTimes(locks)
  // The return is no activity, so the expiry must not move, whether it locked or not.
  expect(getAutoLockTime()).toBe(expireTime)
})

it('merges the activity of 750 ms into one restart at its end', () => {
  const restart = vi.fn()
  autoLockEvent.on('change', restart)
  onTestFinished(() => void autoLockEvent.off('change', restart))
  // Calls come at 0, 50, up to 450 ms. The first runs at once, and the rest wait for the end of
  // the 750 ms, which is 500 + 250.
  for (let touches = 0; touches < 10; touches++) {
    restartAutoLock()
    vi.advanceTimersByTime(50)
  }
  expect(restart).toHaveBeenCalledTimes(1)
  vi.advanceTimersByTime(250)
  expect(restart).toHaveBeenCalledTimes(2)
  vi.advanceTimersByTime(2000)
  expect(restart).toHaveBeenCalledTimes(2)
})
