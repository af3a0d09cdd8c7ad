// @vitest-environment happy-dom
import {act, renderHook} from '@testing-library/react'
import {afterAll, beforeAll, expect, it, vi} from 'vitest'
import {useSetCurrentRouteName} from '@/core/foundation/navigation/currentRouteName'
import {pretendOs} from '@/platform/os'
import {pretendScreenCapture, screenProtection} from '@/platform/screenCapture'
import {useAppPreventScreenshotOnScreen} from './useAppPreventScreenshotOnScreen'

// The checks are made as on iOS; afterwards the system is set back to Android.
beforeAll(() => pretendOs('ios'))
afterAll(() => pretendOs('android'))

it('protects a secret screen until it has slid away, and hides it from a recording meanwhile', () => {
  vi.useFakeTimers()
  // Both hooks run in one component, so that setting the route name also draws the protecting hook
  // again.
  const {result} = renderHook(() => {
    useAppPreventScreenshotOnScreen()
    return useSetCurrentRouteName()
  })
  const goTo = (route: string) => act(() => result.current.setCurrentRouteName(route))
  goTo('BackupMnemonic')
  act(() => pretendScreenCapture(true))
  goTo('Home')
  // The route is Home already, yet both protections still hold, because the secret screen may be
  // visible while it slides away. A second later both have ended, though the recording goes on.
  expect(screenProtection()).toMatchObject({prevented: true, hiddenFromRecording: true})
  act(() => vi.advanceTimersByTime(1000))
  expect(screenProtection()).toMatchObject({prevented: false, hiddenFromRecording: false})
})
