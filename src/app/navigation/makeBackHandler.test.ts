/*
 * Presses one handler several times under a faked clock and counts the hints and exits that come
 * of it.
 */
import {afterEach, beforeEach, expect, it, vi} from 'vitest'
import {makeBackHandler} from './makeBackHandler'

const actions = {goBack: vi.fn(() => false), showHint: vi.fn(), exit: vi.fn()}

beforeEach(() => void vi.useFakeTimers())
afterEach(() => {
  vi.useRealTimers()
  vi.clearAllMocks()
})

it('ends the app with the second press of a pair, and only where nothing lies behind', () => {
  const press = makeBackHandler(actions)
  press()
  // One millisecond past the window of 2500, so the next press counts as a first one and shows a
  // second hint.
  vi.advanceTimersByTime(2501)
  press()
  expect([actions.showHint.mock.calls.length, actions.exit.mock.calls.length]).toEqual([2, 0])

  // A screen that was opened and left in between takes the hint back.
  actions.goBack.mockReturnValueOnce(true)
  press()
  press()
  expect([actions.showHint.mock.calls.length, actions.exit.mock.calls.length]).toEqual([3, 0])
  // Still within 2500 ms of the third hint, so this press exits.
  vi.advanceTimersByTime(2400)
  press()
  expect(actions.exit).toHaveBeenCalledOnce()
})
