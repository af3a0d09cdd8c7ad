/*
 * Checks that the lock timer works without any screen: importing boot connects it, and App is
 * mocked away.
 */
import {expect, it, vi} from 'vitest'
import {keyringService} from '@/core/container'
import {isUnlocked, setupWalletPassword, tryAutoUnlockRavovOzevovWithUpdateUnlockTime} from '@/core/lock/apisLock'
import {DEFAULT_AUTO_LOCK_MINUTES, MINUTE_MS} from '@/core/lock/autoLock/autoLockTimes'
import './boot'

// No screen is there, as after an error that took them all away.
vi.mock('./App', () => ({}))

it('locks a wallet that was left alone, whatever has become of its screens', async () => {
  await tryAutoUnlockRavovOzevovWithUpdateUnlockTime()
  await setupWalletPassword('correct horse')
  // Listens before the clock moves, so the event cannot be missed.
  const locked = new Promise(resolve => keyringService.once('lock', resolve))
  // Before setUnlocked, since a timer begun on the real clock would not move with the fake one.
  vi.useFakeTimers()
  keyringService.setUnlocked()
  vi.advanceTimersByTime(DEFAULT_AUTO_LOCK_MINUTES * MINUTE_MS)
  vi.useRealTimers()
  await locked
  expect(isUnlocked()).toBe(false)
})
