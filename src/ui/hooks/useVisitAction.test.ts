// @vitest-environment happy-dom
import {act, renderHook} from '@testing-library/react'
import {expect, it, vi} from 'vitest'
import {useVisitAction} from './useVisitAction'

vi.mock('@react-navigation/native', () => import('@react-navigation/core'))
vi.mock('../toast/toast', () => ({toast: {error: vi.fn()}}))

it('tells of a failure only while the person is still there', async () => {
  const onError = vi.fn()
  async function fail(_visit: AbortSignal, reason: Promise<string>) {
    throw new Error(await reason)
  }
  const {result, unmount} = renderHook(() => useVisitAction(fail, {onError}))
  await act(() => result.current.run(Promise.resolve('offline')))
  expect(onError).toHaveBeenCalledExactlyOnceWith(new Error('offline'))

  const late = result.current.run(Promise.resolve('too late'))
  unmount()
  await late
  expect(onError).toHaveBeenCalledOnce()
})
