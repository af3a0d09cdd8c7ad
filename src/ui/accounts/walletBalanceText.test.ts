import {expect, it} from 'vitest'
import {walletBalanceText} from './walletBalanceText'

it.each([
  {balance: undefined, text: '$-'},
  {balance: 0, text: '$0'},
  {balance: 9.5, text: '$9.50'},
  {balance: 10.5, text: '$11'},
])('shows a balance of $balance as $text', ({balance, text}) => {
  expect(walletBalanceText(balance)).toBe(text)
})
