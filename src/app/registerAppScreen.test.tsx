// @vitest-environment happy-dom
import {act, render, screen} from '@testing-library/react'
import {afterEach, expect, it, vi} from 'vitest'
import {registerAppScreen} from './registerAppScreen'

/**
 * Vitest moves vi.mock above the imports, so what a factory uses has to come from vi.hoisted. The
 * promise lets the test decide when the later code arrives.
 */
const later = vi.hoisted(() => {
  let arrive = (_code: object) => {}
  const code = new Promise<object>(resolve => {
    arrive = resolve
  })
  return {code, arrive}
})

vi.mock('react-native', () => import('react-native-web'))
vi.mock('@/ui/components/Spin', () => ({Spin: () => null}))
vi.mock('./later', () => later.code)

afterEach(() => void vi.useRealTimers())

it('says that a screen is loading once that takes longer than a moment', async () => {
  vi.useFakeTimers()
  const Screen = registerAppScreen(({screens}) => screens.Home())
  await act(async () => render(<Screen />))
  const wait = (ms: number) => act(() => vi.advanceTimersByTime(ms))
  // The loading sign is due at 400 ms: nothing shows after 399, and one more brings it.
  wait(399)
  expect(screen.queryByRole('progressbar')).toBeNull()
  wait(1)
  expect(screen.getByRole('progressbar', {name: 'Loading'})).toBeTruthy()

  // findByText waits with timers of its own, so the real ones have to be back first.
  vi.useRealTimers()
  later.arrive({screens: {Home: () => () => 'Home'}})
  await screen.findByText('Home')
  expect(screen.queryByRole('progressbar')).toBeNull()
})
