// @vitest-environment happy-dom
import {act, fireEvent, render} from '@testing-library/react'
import {afterEach, expect, it, vi} from 'vitest'
import {DoubleTapShield} from './DoubleTapShield'

// Draws the component into the DOM through the web build.
vi.mock('react-native', () => import('react-native-web'))

afterEach(() => void vi.useRealTimers())

it('goes once nobody has tapped for a moment', () => {
  vi.useFakeTimers()
  const {container} = render(<DoubleTapShield />)
  const wait = (ms: number) => act(() => vi.advanceTimersByTime(ms))
  // The taps come at 200, 400 and 600 ms, each before 300 ms of rest have passed. The shield must
  // therefore stay until 900 ms.
  for (const _ of [1, 2, 3]) {
    wait(200)
    fireEvent.mouseDown(container.firstElementChild ?? container)
  }
  wait(299)
  expect(container.childElementCount).toBe(1)
  wait(1)
  expect(container.childElementCount).toBe(0)
})
