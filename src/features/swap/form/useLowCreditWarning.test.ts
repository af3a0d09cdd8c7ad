// @vitest-environment happy-dom
import {act, renderHook} from '@testing-library/react'
import {expect, it} from 'vitest'
import type {SwapParams} from '@/core/foundation/navigation/RouteParams'
import {dollarToken} from '@/core/swap/quotes/testQuotes'
import {useLowCreditWarning} from './useLowCreditWarning'

const risky = dollarToken({low_credit_score: true})
const named = {chainEnum: 'ETH', tokenId: risky.id}

it.each<[SwapParams, boolean, boolean]>([
  [{}, true, true],
  [{...named, type: 'Buy'}, true, true],
  [{type: 'Buy', tokenId: '0xother'}, false, true],
  [{type: 'Sell'}, false, true],
  [{...named, type: 'Buy', isFromCopyTrading: true}, false, false],
])('opened with %o it warns at each focus: %o, and of the choice: %o', (params, atFocus, atChoice) => {
  const {result, rerender} = renderHook(isFocused => useLowCreditWarning(risky, params, isFocused), {
    initialProps: true,
  })
  for (let visit = 0; visit < 2; visit++) {
    expect(result.current.modal.visible).toBe(atFocus)
    act(() => result.current.modal.onCancel())
    expect(result.current.modal.visible).toBe(false)
    rerender(false)
    rerender(true)
  }
  act(() => result.current.modal.onCancel())
  act(() => result.current.warnOf(risky))
  expect(result.current.modal.visible).toBe(atChoice)
})
