/*
 * Sets the short and the exact text of the same balance side by side.
 */
import {expect, it} from 'vitest'
import {exactBalanceText, walletBalanceText} from './walletBalanceText'

// Exactly 10 still keeps its cents. Above that a row cuts them off without rounding: 1234.56 gives
// `$1,234`, not `$1,235`.
it.each([
  {balance: undefined, row: '$-', detail: '$-'},
  {balance: 0, row: '$0.00', detail: '$0.00'},
  {balance: 9.999, row: '$10.00', detail: '$10.00'},
  {balance: 10, row: '$10.00', detail: '$10.00'},
  {balance: 1234.56, row: '$1,234', detail: '$1,234.56'},
  {balance: 1_000_000.5, row: '$1,000,000', detail: '$1,000,000.50'},
])('shows a balance of $balance as $row in a row, and as $detail in a detail', ({balance, row, detail}) => {
  expect([walletBalanceText(balance), exactBalanceText(balance)]).toEqual([row, detail])
})
