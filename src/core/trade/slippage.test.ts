// @vitest-environment happy-dom
import {act, renderHook} from '@testing-library/react'
import {expect, it} from 'vitest'
import {swapService} from '@/core/container'
import {chooseSlippage, typedSlippage} from './slippage'
import {useBridgeSlippage, useSlippage} from './useSlippage'

const HOOKS = {swap: useSlippage, bridge: useBridgeSlippage}

it('shares the slippage of swaps between screens and stores it, while each bridge form has its own', () => {
  const [first, second, bridge] = [renderHook(useSlippage), renderHook(useSlippage), renderHook(useBridgeSlippage)]
  act(() => chooseSlippage(first.result.current, '5'))
  act(() => chooseSlippage(bridge.result.current, '0.7'))

  expect(second.result.current).toMatchObject({slippage: '5', autoSlippage: false, isCustomSlippage: false})
  expect([swapService.getSlippage(), swapService.getAutoSlippage()]).toEqual(['5', false])
  expect(bridge.result.current).toMatchObject({slippage: '0.7', isCustomSlippage: true})
  expect(renderHook(useBridgeSlippage).result.current).toMatchObject({slippage: '1', autoSlippage: true})
})

it.each([
  ['swap', '', '0.1', 'fine'],
  ['swap', '.', '0.1', 'fine'],
  ['swap', '0', '0', 'low'],
  ['swap', '0.1', '0.1', 'fine'],
  ['swap', '10', '10', 'fine'],
  ['swap', '10.01', '10.01', 'high'],
  ['bridge', '.', '1', 'fine'],
  ['bridge', '0.19', '0.19', 'low'],
  ['bridge', '3.01', '3.01', 'high'],
] as const)('in a %s "%s" counts as %s and is %s', (type, text, slippage, verdict) => {
  const {result} = renderHook(HOOKS[type])
  act(() => result.current.setSlippage(text))
  const warnings = {isSlippageLow: verdict === 'low', isSlippageHigh: verdict === 'high'}
  expect(result.current).toMatchObject({slippageState: text, slippage, ...warnings})
})

it('never has more than the limit in effect, whatever an earlier release has stored', () => {
  const {result} = renderHook(useSlippage)
  act(() => result.current.setSlippage('100'))
  expect(result.current).toMatchObject({slippage: '50', slippageState: '50', isSlippageHigh: true})
})

it.each([
  ['swap', '60', '50'],
  ['bridge', '12', '10'],
  ['swap', '1,5', '1.5'],
  ['swap', '.', '.'],
  ['swap', '1.2.', undefined],
  ['swap', '-1', undefined],
] as const)('typed into a %s, "%s" becomes %s', (type, typed, held) => {
  expect(typedSlippage(type, typed)).toBe(held)
})
