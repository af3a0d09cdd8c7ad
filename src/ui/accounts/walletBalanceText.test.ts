import {expect, it} from 'vitest'
import {walletBalanceText} from './walletBalanceText'

it.each([
  {balance: undefined, text: '$-'},
  {balance: 0, text: '$0.00'},
  {balance: 9.999, text: '$10.00'},
  {balance: 10, text: '$10.00'},
  {balance: 10.01, text: '$10'},
  {balance: 1_000_000.5, text: '$1,000,000'},
])('shows a balance of $balance as $text', ({balance, text}) => {
  expect(walletBalanceText(balance)).toBe(text)
})
