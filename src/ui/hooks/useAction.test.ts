// @vitest-environment happy-dom
import {act, cleanup, renderHook} from '@testing-library/react'
import {afterEach, expect, it, vi} from 'vitest'
import {useAction} from './useAction'

/**
 * The texts on show at this moment: `show` adds one, and the function it returns takes it away, so
 * a test can compare the whole set after each step.
 */
const toasts = vi.hoisted(() => new Set<string>())
vi.mock('../toast/toast', () => ({toast: {error: show}}))

function show(text: string) {
  toasts.add(text)
  return () => void toasts.delete(text)
}

// Unmounting first lets each hook drop its own mark from the module's set of running actions.
afterEach(() => {
  cleanup()
  toasts.clear()
})

it('ignores a second tap in the same frame, and takes one after the end', async () => {
  let finish = (_hash: string) => {}
  const pay = vi.fn((_amount: number) => new Promise<string>(resolve => (finish = resolve)))
  const {result} = renderHook(() => useAction(pay, {whileBusy: () => show('Paying')}))
  // Both taps use the `run` of one draw, so no state of React could tell the second from the
  // first.
  const {run} = result.current
  let taps: Promise<string | undefined>[] = []
  act(() => {
    taps = [run(1), run(2)]
  })
  expect([pay.mock.calls, result.current.isBusy, [...toasts]]).toEqual([[[1]], true, ['Paying']])

  await act(async () => finish('0xhash'))
  expect([await Promise.all(taps), result.current.isBusy, [...toasts]]).toEqual([['0xhash', undefined], false, []])
  // Still the `run` of the first draw: it asks the module's set and not a captured `isBusy`, so it
  // works again.
  act(() => void run(3))
  expect(pay).toHaveBeenLastCalledWith(3)
})

it('shows a failure until the next attempt, and can succeed only once when told so', async () => {
  // Only the first call rejects. Later ones return undefined, which counts as a success.
  const pay = vi.fn().mockRejectedValueOnce(new Error('No gas'))
  const {result} = renderHook(() => useAction(pay, {once: true, whileBusy: () => show('Paying')}))
  await act(() => result.current.run())
  expect([result.current.isBusy, [...toasts]]).toEqual([false, ['No gas']])

  // The first of these succeeds and takes the old toast away; `once` then keeps the button busy,
  // so the next is ignored. That makes two calls of `pay` for three runs.
  await act(() => result.current.run())
  await act(() => result.current.run())
  expect([pay.mock.calls.length, result.current.isBusy, [...toasts]]).toEqual([2, true, []])
})

it('leaves the failure to a caller who shows it, also one that is thrown at once', async () => {
  const onError = vi.fn()
  // `BigInt` throws before there is any promise. The failure still arrives, because the action is
  // called inside the `try` of `attempt`.
  const {result} = renderHook(() => useAction(() => BigInt('much'), {onError}))
  await act(() => result.current.run())
  expect([onError.mock.calls, [...toasts]]).toEqual([[[expect.any(SyntaxError)]], []])
})

it('runs what has a key only once in the app, and is busy for whoever opens its screen again', async () => {
  let finish = () => {}
  const withdraw = vi.fn(() => new Promise<void>(resolve => (finish = resolve)))
  const open = (key: string) => renderHook(() => useAction(withdraw, {key}))
  const left = open('withdraw 0x1')
  act(() => void left.result.current.run())
  // Unmounting drops the mark of the button, but not that of the key.
  left.unmount()

  const reopened = open('withdraw 0x1')
  act(() => void reopened.result.current.run())
  expect([reopened.result.current.isBusy, open('withdraw 0x2').result.current.isBusy]).toEqual([true, false])
  expect(withdraw).toHaveBeenCalledOnce()

  // Ends the action that the unmounted hook began. Its mark goes, and the change event redraws the
  // reopened hook.
  await act(async () => finish())
  expect(reopened.result.current.isBusy).toBe(false)
})
