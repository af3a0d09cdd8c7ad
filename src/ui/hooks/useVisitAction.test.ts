// @vitest-environment happy-dom
import {NavigationContext, type NavigationProp, type ParamListBase} from '@react-navigation/native'
import {act, renderHook} from '@testing-library/react'
import {createElement, type PropsWithChildren} from 'react'
import {expect, it, vi} from 'vitest'
import {useVisitAction} from './useVisitAction'

vi.mock('@react-navigation/native', () => import('@react-navigation/core'))
// Keeps the real toast out; in the second test it would be the fallback, as no `onError` is given
// there.
vi.mock('../toast/toast', () => ({toast: {error: vi.fn()}}))

it('tells of a failure only while the person is still there', async () => {
  const onError = vi.fn()
  // Waits for its reason, so that the test can unmount between the start and the failure.
  async function fail(_visit: AbortSignal, reason: Promise<string>) {
    throw new Error(await reason)
  }
  const {result, unmount} = renderHook(() => useVisitAction(fail, {onError}))
  await act(() => result.current.run(Promise.resolve('offline')))
  expect(onError).toHaveBeenCalledExactlyOnceWith(new Error('offline'))

  // Even a resolved promise continues only after the present code has run, so `unmount` aborts the
  // visit before `fail` throws. The error then becomes a `GivenUp`, which `useAction` keeps from
  // `onError`.
  const late = result.current.run(Promise.resolve('too late'))
  unmount()
  await late
  expect(onError).toHaveBeenCalledOnce()
})

it('can be tried again when it failed while another screen lay above', async () => {
  let cover = () => {}
  const addListener = (_event: string, listener: () => void) => {
    cover = listener
    return () => {}
  }
  const value = {addListener} as unknown as NavigationProp<ParamListBase>
  const wrapper = ({children}: PropsWithChildren) => createElement(NavigationContext, {value}, children)
  // Filled in by `pay` when it starts, so the test picks the moment of the refusal.
  let fail = (_error: Error) => {}
  const pay = () => new Promise<void>((_, reject) => (fail = reject))
  const {result} = renderHook(() => useVisitAction(pay, {once: true}), {wrapper})
  act(() => void result.current.run())
  // Aborts the visit while the hook stays mounted. The refusal then ends as `GivenUp`, which is no
  // success, so `once` must not leave the button busy.
  cover()
  await act(async () => fail(new Error('refused')))
  expect(result.current.isBusy).toBe(false)
})
