// @vitest-environment happy-dom
import '@/i18n'
import {fireEvent, render, screen} from '@testing-library/react'
import {expect, it, vi} from 'vitest'
import {recovery} from '@/core/foundation/connectivity/Recovery'
import {DrawingBoundary} from './DrawingBoundary'

vi.mock('react-native', () => import('react-native-web'))

/**
 * Steers the throwing from outside, since React may draw a failing component more than once before
 * it gives up.
 */
let isBroken = true

function Screen() {
  if (isBroken) throw new Error('boom')
  return 'a screen'
}

it('says that a screen is broken, and draws it again at a press only', () => {
  // React logs caught errors too, which would clutter the test's output.
  vi.spyOn(console, 'error').mockImplementation(() => {})
  // A waiter would mean that the failure retries by itself.
  const addWaiter = vi.spyOn(recovery, 'addWaiter')
  render(
    <DrawingBoundary>
      <Screen />
    </DrawingBoundary>,
  )
  expect(screen.getByRole('alert').textContent).toBe('Something went wrong. Please try again.')
  expect(addWaiter).not.toHaveBeenCalled()

  // Mended before the press, or the retry would throw again.
  isBroken = false
  fireEvent.click(screen.getByText('Try Again'))
  expect(document.body.textContent).toBe('a screen')
})
