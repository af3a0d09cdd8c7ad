// @vitest-environment happy-dom
import {act, renderHook} from '@testing-library/react'
import {expect, it, vi} from 'vitest'
import {getFormikErrorsCount} from './getFormikErrorsCount'
import {useAppFormik} from './useAppFormik'
import {useInputBlurOnTouchaway} from './useInputBlurOnTouchaway'

vi.mock('@/ui/toast/toast', () => ({toast: {}}))

it('checks all fields with every change, and submits valid values once', async () => {
  let finish = () => {}
  const onSubmit = vi.fn(() => new Promise<void>(resolve => (finish = resolve)))
  const {result} = renderHook(() =>
    useAppFormik({
      initialValues: {name: '', again: ''},
      validationSchema: {
        name: name => (name ? undefined : 'required'),
        again: (again, {name}) => (again === name ? undefined : 'different'),
      },
      onSubmit,
    }),
  )
  const type = (field: 'name' | 'again', text: string) => act(() => result.current.setFieldValue(field, text))
  const errors = () => result.current.errors
  expect([errors(), result.current.validateFormValues()]).toEqual([{}, {name: 'required'}])

  type('again', 'a')
  expect(errors()).toEqual({name: 'required', again: 'different'})
  await act(() => result.current.handleSubmit())
  expect(onSubmit).not.toHaveBeenCalled()
  type('name', 'a')
  expect(errors()).toEqual({})

  act(() => {
    void result.current.handleSubmit()
    void result.current.handleSubmit()
  })
  expect([onSubmit.mock.calls, result.current.isSubmitting]).toEqual([[[{name: 'a', again: 'a'}]], true])
  await act(async () => finish())
  act(() => result.current.setFieldError('name', 'taken'))
  expect([errors(), result.current.isSubmitting]).toEqual([{name: 'taken'}, false])
  type('name', 'a')
  expect(errors()).toEqual({})
})

it.each([
  [{errors: {password: '', confirmPassword: 'x'}}, 1],
  [{password: 'x'}, 1],
  [{}, 0],
])('counts the messages of %j', (form, count) => expect(getFormikErrorsCount(form)).toBe(count))

it('takes the focus from the inputs that are there', () => {
  const input = {current: {blur: vi.fn()}}
  const {result} = renderHook(() => useInputBlurOnTouchaway([{current: null}, input]))
  result.current.onTouchInputAway()
  expect(input.current.blur).toHaveBeenCalledTimes(1)
})
