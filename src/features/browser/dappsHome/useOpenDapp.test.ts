// @vitest-environment happy-dom
import {renderHook} from '@testing-library/react'
import {expect, it, vi} from 'vitest'
import {connectNavigator} from '@/core/foundation/navigation/navigationPort'
import {useVisit} from '@/ui/hooks/useVisit'
import {useOpenDapp} from './useOpenDapp'

vi.mock('react-native', () => ({Keyboard: {dismiss() {}}}))
vi.mock('@/ui/hooks/useVisit', () => ({useVisit: vi.fn()}))

it('opens the last of several quick presses, and none over another screen', async () => {
  vi.useFakeTimers()
  const push = vi.fn()
  const unused = () => {}
  const others = {navigate: unused, replace: unused, replaceToFirst: unused}
  connectNavigator({isReady: () => true, currentRouteName: () => 'Dapps', push, ...others})
  const visit = new AbortController()
  // Each call hands out this one signal, so aborting it later reaches a press whose timer is still
  // running.
  vi.mocked(useVisit).mockReturnValue(() => visit.signal)
  const {result} = renderHook(() => useOpenDapp('Dapps'))
  const press = () => result.current.openSite({origin: 'https://shop.test'})

  press()
  // The second press clears the timer of the first, which leaves one push for both.
  press()
  vi.runAllTimers()
  expect(push).toHaveBeenCalledOnce()
  // This press is still waiting when the visit is aborted. Its timer fires all the same but skips
  // the opening, so the count stays at one.
  press()
  visit.abort()
  vi.runAllTimers()
  expect(push).toHaveBeenCalledOnce()
  connectNavigator(null)
  vi.useRealTimers()
})
