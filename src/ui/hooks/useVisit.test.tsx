// @vitest-environment happy-dom
import {NavigationContext, type NavigationProp, type ParamListBase} from '@react-navigation/native'
import {renderHook} from '@testing-library/react'
import type {PropsWithChildren} from 'react'
import {expect, it, vi} from 'vitest'
import {useVisit} from './useVisit'

// Hook and test both get the context from the core package, so the native one need not load.
vi.mock('@react-navigation/native', () => import('@react-navigation/core'))

it('ends a visit when another screen covers this one, and when this one goes', () => {
  let cover = () => {}
  const navigation = {
    // Keeps the listener whatever the event is, so that `cover()` can play the screen's blur.
    addListener(_event: string, listener: () => void) {
      cover = listener
      return () => {}
    },
  }
  const screen = ({children}: PropsWithChildren) => (
    <NavigationContext value={navigation as unknown as NavigationProp<ParamListBase>}>{children}</NavigationContext>
  )
  const {result, unmount} = renderHook(() => useVisit(), {wrapper: screen})
  // One function serves the whole test: it reads the signal from a ref at each call, so it needs
  // no new draw to see the next visit.
  const getVisit = result.current
  const first = getVisit()
  expect(first.aborted).toBe(false)
  cover()
  const second = getVisit()
  expect([first.aborted, second.aborted]).toEqual([true, false])
  // No blur comes here; the cleanup of the effect aborts the signal.
  unmount()
  expect(second.aborted).toBe(true)
})
