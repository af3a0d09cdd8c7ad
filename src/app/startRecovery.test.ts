/*
 * Lets one read fail and then counts how often it is sent again in a faked minute, while the lock
 * and the app state change around it.
 */
import {afterEach, expect, it, vi} from 'vitest'
import {keyringService} from '@/core/container'
import {recovery} from '@/core/foundation/connectivity/Recovery'
import {pretendAppState} from '@/platform/appState'
import {startRecovery} from './startRecovery'

afterEach(() => void vi.useRealTimers())

it('sends failed reads again only for a person who can see them, and none from before a lock', async () => {
  vi.useFakeTimers()
  vi.spyOn(keyringService, 'isBooted').mockReturnValue(true)
  const isUnlocked = vi.spyOn(keyringService, 'isUnlocked').mockReturnValue(false)
  const request = vi.fn(() => Promise.reject(new Error('down')))
  const countInAMinute = async () => {
    // Clears the earlier calls, so that the number is that of this minute alone.
    request.mockClear()
    await vi.advanceTimersByTimeAsync(60_000)
    return request.mock.calls.length
  }
  startRecovery()
  recovery.addWaiter({readAgain: () => {}})
  await expect(recovery.watch('tokens', request)).rejects.toThrow('down')
  expect(await countInAMinute()).toBe(0)

  isUnlocked.mockReturnValue(true)
  pretendAppState('background')
  expect(await countInAMinute()).toBe(0)
  pretendAppState('active')
  expect(await countInAMinute()).toBeGreaterThan(0)

  // isUnlocked still answers true here, so the zero comes from the lock event, which makes
  // recovery forget the read.
  keyringService.emit('lock')
  expect(await countInAMinute()).toBe(0)
})
