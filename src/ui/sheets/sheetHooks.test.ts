// @vitest-environment happy-dom
import {renderHook} from '@testing-library/react'
import {expect, it, vi} from 'vitest'
import {pressBackButton} from '@/platform/backButton'
import {useHandleBackPressClosable} from './global/useHandleBackPressClosable'
import {type SheetToggle, useSheetModals} from './useSheetModal'

it.each<{value: SheetToggle; operation: string}>([
  {value: true, operation: 'present'},
  {value: false, operation: 'close'},
  {value: 'destroy', operation: 'dismiss'},
  {value: 'collapse', operation: 'collapse'},
  {value: 0, operation: 'snapToIndex'},
])('$value makes a sheet $operation', async ({value, operation}) => {
  const sheet = {present: vi.fn(), close: vi.fn(), dismiss: vi.fn(), collapse: vi.fn(), snapToIndex: vi.fn()}
  const {result} = renderHook(() => useSheetModals({open: {current: sheet}, unmounted: {current: null}}))
  await result.current.toggleShowSheetModal('unmounted', value)
  await result.current.toggleShowSheetModal('open', value)
  const called = Object.entries(sheet).filter(([, method]) => method.mock.calls.length)
  expect(called.map(([name]) => name)).toEqual([operation])
})

it('holds the back button only while it is told to', () => {
  const {rerender, result} = renderHook(
    ({mayPass, autoEffectEnabled}) => useHandleBackPressClosable(() => mayPass, {autoEffectEnabled}),
    {initialProps: {mayPass: false, autoEffectEnabled: false}},
  )
  expect(pressBackButton()).toBe(false)
  const release = result.current.onHardwareBackHandler()
  expect(pressBackButton()).toBe(true)
  release()
  expect(pressBackButton()).toBe(false)

  rerender({mayPass: false, autoEffectEnabled: true})
  expect(pressBackButton()).toBe(true)
  rerender({mayPass: true, autoEffectEnabled: true})
  expect(pressBackButton()).toBe(false)
  rerender({mayPass: false, autoEffectEnabled: false})
  expect(pressBackButton()).toBe(false)
})
