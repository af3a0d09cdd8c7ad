import {expect, it} from 'vitest'
import {sampleBalanceChange} from '@/core/actions/samples/explainSample'
import {tokenOf} from '@/core/foundation/tokens/testToken'
import {isAsShown} from './shownOutcome'

const coin = (amount: number) => tokenOf('eth', {amount, price: 2000})
const usd = (amount: number) => tokenOf('0xAb', {amount})
const unpriced = tokenOf('0xcd', {amount: 0.001, price: 0})
const piece = {...sampleBalanceChange(), send_nft_list: [{} as never]}

it.each([
  {case: 'the payment, rounded by the server', sent: [usd(100.00001)], keeps: true},
  {case: 'a fee in coins within the quoted one', sent: [usd(100), coin(0.001)], keeps: true},
  {case: 'a fee beyond it', sent: [usd(100), coin(0.002)], keeps: false},
  {case: 'more of the token than was entered', sent: [usd(104)], keeps: false},
  {case: 'a token of unknown worth', sent: [usd(100), unpriced], keeps: false},
])('a transfer that takes $case is as shown: $keeps', ({sent, keeps}) => {
  const shown = {pays: {tokenId: '0xab', amount: '100'}, feeUsd: 3}
  const change = {...sampleBalanceChange(), send_token_list: sent}
  expect(isAsShown(shown, [sampleBalanceChange(), change])).toBe(keeps)
  expect(isAsShown(shown, [change, piece])).toBe(false)
})

it('a swap must deliver the least that was promised', () => {
  const shown = {pays: {tokenId: '0xab', amount: 100}, receives: {tokenId: 'eth', amount: 0.05}}
  const delivering = (...tokens: ReturnType<typeof coin>[]) => [sampleBalanceChange(tokens)]
  expect(isAsShown(shown, delivering(coin(0.05)))).toBe(true)
  expect(isAsShown(shown, delivering(coin(0.049), usd(5)))).toBe(false)
  expect(isAsShown(shown, delivering())).toBe(false)
})
