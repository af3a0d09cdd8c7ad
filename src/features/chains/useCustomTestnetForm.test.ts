// @vitest-environment happy-dom
import {act, renderHook} from '@testing-library/react'
import {expect, it, vi} from 'vitest'
import type {TestnetError} from '@/core/chains/CustomTestnetService'
import {createTestnetChain, type TestnetChainBase} from '@/core/foundation/chains/createTestnetChain'
import {useCustomTestnetForm} from './useCustomTestnetForm'

vi.mock('@react-navigation/native', () => import('@react-navigation/core'))
vi.mock('@/ui/toast/toast', () => ({toast: {error: vi.fn()}}))

const VALID = {id: 5, name: 'Five', rpcUrl: 'https://node.example', nativeTokenSymbol: 'FIV'}

function renderForm(initialValues: object, refuse?: () => Promise<TestnetError>) {
  const onSubmit = vi.fn(refuse ?? (async (network: TestnetChainBase) => createTestnetChain(network)))
  const {result} = renderHook(() => useCustomTestnetForm({initialValues, onSubmit, onSaved() {}}))
  const faulty = () => Object.entries(result.current.errors).flatMap(([field, message]) => (message ? field : []))
  return {result, onSubmit, faulty}
}

it.each([
  ['id', '0'],
  ['id', '1e3'],
  ['id', '9007199254740993'],
  ['name', '  '],
  ['name', {from: 'a page'}],
  ['rpcUrl', 'node.example'],
  ['rpcUrl', 'https://'],
  ['nativeTokenSymbol', undefined],
  ['scanLink', 'javascript://%0Aalert(1)'],
])('sends nothing when %s is %j', async (field, value) => {
  const {result, onSubmit, faulty} = renderForm({...VALID, [field]: value})
  await act(() => result.current.handleSubmit())
  expect([faulty(), onSubmit.mock.calls]).toEqual([[field], []])
})

it('shows only the faults of fields that were visited, and sends values without their blanks', async () => {
  const {result, onSubmit, faulty} = renderForm({})
  act(() => result.current.setFieldValue('id', 'x'))
  act(() => result.current.handleBlur('name')())
  expect(faulty()).toEqual(['id', 'name'])

  act(() => result.current.setFieldValue('id', '٥'))
  expect([result.current.values.id, faulty()]).toEqual(['5', ['name']])

  act(() => result.current.setValues({...VALID, id: ' 0x5', rpcUrl: ' https://node.example '}))
  await act(() => result.current.handleSubmit())
  expect(onSubmit).toHaveBeenCalledExactlyOnceWith({...VALID, scanLink: ''}, expect.anything())
})

it('shows a refusal only beside the values that were refused', async () => {
  const {result, faulty} = renderForm(VALID, async () => ({
    error: {key: 'rpcUrl', message: 'page.customTestnet.rpcMismatch'},
  }))
  await act(() => result.current.handleSubmit())
  act(() => result.current.handleBlur('rpcUrl')())
  expect(result.current.errors.rpcUrl).toBe('RPC does not match the chainID')

  await act(async () => {
    const saving = result.current.handleSubmit()
    result.current.setFieldValue('id', '6')
    await saving
  })
  expect(faulty()).toEqual([])
})
