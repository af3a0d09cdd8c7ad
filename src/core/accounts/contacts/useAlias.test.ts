// @vitest-environment happy-dom
import {act, renderHook} from '@testing-library/react'
import {expect, it} from 'vitest'
import {useAlias, useAliasName} from './useAlias'

it('renames an address wherever its name shows', () => {
  // The two hooks differ in letter case and are rendered apart, so the new name reaches the first
  // only through the rename event.
  const {result: shown} = renderHook(() => useAliasName('0xABC'))
  const {result: editor} = renderHook(() => useAlias('0xabc'))
  act(() => editor.current[1]('Savings'))
  expect([shown.current, editor.current[0]]).toEqual(['Savings', 'Savings'])
})
