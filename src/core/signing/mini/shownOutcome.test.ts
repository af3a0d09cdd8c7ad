import {expect, it} from 'vitest'
import {sampleBalanceChange} from '@/core/actions/samples/explainSample'
import {CHAINS} from '@/core/foundation/chains/chainTable'
import {tokenOf} from '@/core/foundation/tokens/testToken'
import {fitsTyped, isAsShown} from './shownOutcome'

const coin = (amount: number) => tokenOf('eth', {amount, price: 2000})
const usd = (amount: number) => tokenOf('0xAb', {amount})
const simulated = (changes: Partial<ReturnType<typeof sampleBalanceChange>> = {}, support_balance_change = true) => ({
  balance_change: {...sampleBalanceChange(), ...changes},
  support_balance_change,
})
const CALL = {chainId: 1, from: '0x1', data: '0xa9059cbb'}
const piece = simulated({send_nft_list: [{} as never]})

it.each([
  {case: 'the payment, rounded by the server', sent: [usd(100.00001)], keeps: true},
  {case: 'coins besides', sent: [usd(100), coin(0.001)], keeps: false},
  {case: 'more of the token than was entered', sent: [usd(104)], keeps: false},
  {case: 'less of it', sent: [usd(99)], keeps: false},
  {case: 'nothing', sent: [], keeps: false},
])('a transfer that takes $case is as shown: $keeps', ({sent, keeps}) => {
  const shown = {pays: {tokenId: '0xab', amount: '100'}}
  const transfer = simulated({send_token_list: sent})
  expect(isAsShown(shown, [CALL], [simulated(), transfer])).toBe(keeps)
  expect(isAsShown(shown, [CALL], [transfer, piece])).toBe(false)
  expect(isAsShown(shown, [CALL], [transfer, simulated({}, false)])).toBe(false)
  expect(isAsShown({}, [CALL], [transfer])).toBe(!sent.length)
})

it('a swap must deliver the least that was promised', () => {
  const shown = {pays: {tokenId: '0xab', amount: 100}, receives: {tokenId: 'eth', amount: 0.05}}
  const delivering = (...received: ReturnType<typeof coin>[]) => [
    simulated({send_token_list: [usd(100)], receive_token_list: received}),
  ]
  expect(isAsShown(shown, [CALL], delivering(coin(0.05)))).toBe(true)
  expect(isAsShown(shown, [CALL], delivering(coin(0.049), usd(5)))).toBe(false)
  expect(isAsShown(shown, [CALL], delivering())).toBe(false)
})

it.each([
  {pays: 'eth', value: '0x16345785d8a0000', fits: true},
  {pays: 'eth', value: '0x2c68af0bb140000', fits: false},
  {pays: '0xab', value: '0x1', fits: false},
])('$value wei for 0.1 $pays may go: $fits', ({pays, value, fits}) => {
  const txs = [
    {chainId: 1, from: '0x1'},
    {chainId: 1, from: '0x1', value},
  ]
  expect(fitsTyped({pays: {tokenId: pays, amount: '0.1'}}, txs, CHAINS.ETH)).toBe(fits)
})

it('coins that go without a call need no simulation that can tell balances', () => {
  const shown = {pays: {tokenId: 'eth', amount: 1}}
  expect(isAsShown(shown, [{chainId: 1, from: '0x1', value: '0x1'}], [simulated({}, false)])).toBe(true)
  expect(isAsShown(shown, [CALL], [simulated({}, false)])).toBe(false)
})

it('coins go to the one who was named, and to nobody else', () => {
  const [approval, payment] = [
    {chainId: 1, from: '0x1', to: '0xcd'},
    {chainId: 1, from: '0x1', to: '0xab', value: '0x1'},
  ]
  const fits = (payee: string) => fitsTyped({pays: {tokenId: 'eth', amount: 1}, payee}, [approval, payment], CHAINS.ETH)
  expect([fits('0xAB'), fits('0xcd'), fits('')]).toEqual([true, false, false])
})
