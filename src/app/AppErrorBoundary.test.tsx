// @vitest-environment happy-dom
import {fireEvent, render, screen} from '@testing-library/react'
import {expect, it, vi} from 'vitest'
import * as splash from '@/platform/splash'
import {AppErrorBoundary} from './AppErrorBoundary'

vi.mock('react-native', () => import('react-native-web'))

/**
 * Shared with the test, which changes it between draws to decide how the next one ends.
 */
let thrown: unknown = new Error('boom')

function Screen() {
  if (thrown) throw thrown
  return 'a screen'
}

it('shows what went wrong instead of the start picture, and draws the app anew when asked', () => {
  // React logs caught errors itself, which would clutter the output of a passing test.
  vi.spyOn(console, 'error').mockImplementation(() => {})
  const hideSplash = vi.spyOn(splash, 'hideSplash')
  render(
    <AppErrorBoundary>
      <Screen />
    </AppErrorBoundary>,
  )
  // The quotes come from JSON.stringify, which the boundary applies to the message.
  expect(screen.getByRole('alert').textContent).toContain('Something went wrong: "boom"')
  expect(hideSplash).toHaveBeenCalled()

  const tryAgain = () => fireEvent.click(screen.getByText('Try Again'))
  // An object without a message is shown whole, and a retry that fails again must replace the old
  // text.
  thrown = {code: 1}
  tryAgain()
  expect(screen.getByRole('alert').textContent).toContain('Something went wrong: {"code":1}')
  thrown = null
  tryAgain()
  expect(document.body.textContent).toBe('a screen')
})
