/*
 * Builds a 1inch quote that matches its request, alters parts of it and checks the verdict of
 * verifySdk. The base values pass every check, so a refusal comes from what a case changes. Two
 * further tests look at the router and spender checks directly and at the size of the trusted
 * tables.
 */
import {encodeFunctionData, ethAddress, zeroAddress} from 'viem'
import {expect, it} from 'vitest'
import {DEX_ENUM} from '@/core/trade/dexes'
import type {QuoteResult} from '../quotes/getQuote'
import {DEX_ROUTER_WHITELIST, DEX_SPENDER_WHITELIST, WrapTokenAddressMap} from '../whitelists'
import {oneInchAbi} from './routerAbis'
import {verifyRouterAndSpender, verifySdk} from './verifyQuote'

const PAYER = '0x1000000000000000000000000000000000000001'
const PAY = '0x2000000000000000000000000000000000000002'
const BUY = '0x3000000000000000000000000000000000000003'
const THIEF = '0xbad0000000000000000000000000000000000001'
/**
 * Has to be the trusted 1inch router on ETH. It serves as spender too, since 1inch has the same
 * address in both tables.
 */
const ROUTER = '0x111111125421ca6dc452d289314280a0f8842a65'

/**
 * Each part overrides one side: the encoded swap, the transaction, the reply, or what the person
 * asked for. Where tx brings its own data, call has no effect.
 */
interface Changes {
  call?: object
  tx?: Partial<QuoteResult['tx']>
  quote?: Partial<QuoteResult>
  asked?: Partial<Parameters<typeof verifySdk>[0]>
}

/** 12500 are promised at a slippage of 20 %: at least 10000. */
function passes({call, tx, quote, asked}: Changes) {
  const tokens = {srcToken: PAY, dstToken: BUY, srcReceiver: zeroAddress, dstReceiver: PAYER} as const
  const swap = {...tokens, amount: 500n, minReturnAmount: 10_000n, flags: 0n, ...call}
  const data = {
    tx: {
      from: PAYER,
      to: ROUTER,
      value: '0',
      data: encodeFunctionData({abi: oneInchAbi, args: [zeroAddress, swap, '0x']}),
      ...tx,
    },
    fromToken: PAY,
    fromTokenAmount: '500',
    toToken: BUY,
    toTokenAmount: '12500',
    toTokenDecimals: 6,
    spender: ROUTER,
    ...quote,
  }
  // Kept apart from the reply, so a case can make the reply name other tokens than the person
  // chose.
  const pair = {payToken: {id: PAY}, receiveToken: {id: BUY, decimals: 6}}
  return verifySdk({chain: 'ETH', dexId: DEX_ENUM.ONEINCH, slippage: '20', data, ...pair, ...asked}).isSdkDataPass
}

// The tolerance is 5 % of 10000, so a deviation of exactly 500 still passes. Paying with the coin
// needs no approval, which is why the spender does not count there.
it.each<[string, Changes]>([
  ['a router in capital letters', {tx: {to: ROUTER.toUpperCase()}}],
  ['a minimum 5 % below', {call: {minReturnAmount: 9500n}}],
  ['a minimum 5 % above', {call: {minReturnAmount: 10_500n}}],
  ['call data that cannot be read', {tx: {data: '0x12345678'}}],
  [
    'any spender where the coin is paid',
    {asked: {payToken: {id: 'eth'}}, call: {srcToken: ethAddress}, tx: {value: '500'}, quote: {spender: THIEF}},
  ],
])('accepts %s', (_, changes) => {
  expect(passes(changes)).toBe(true)
})

// With 9499 the deviation is 501, just over the limit. Where nothing is promised, a minimum of 0
// deviates by 0 and would pass, so the separate check for an amount above zero has to refuse it.
// Data of '0x' likewise passes as unreadable and fails only for want of a selector.
it.each<[string, Changes]>([
  ['another router', {tx: {to: THIEF}}],
  ['a chain where the router is not trusted', {asked: {chain: 'FTM'}}],
  ['another spender', {quote: {spender: THIEF}}],
  ['one unit more', {call: {amount: 501n}}],
  ['a minimum 5.01 % below', {call: {minReturnAmount: 9499n}}],
  ['a minimum 5.01 % above', {call: {minReturnAmount: 10_501n}}],
  ['nothing in return', {call: {minReturnAmount: 0n}, quote: {toTokenAmount: '0'}}],
  ['nothing in return, by call data that cannot be read', {tx: {data: '0x12345678'}, quote: {toTokenAmount: '0'}}],
  ['coins paid to the router without a call', {asked: {payToken: {id: 'eth'}}, tx: {data: '0x', value: '500'}}],
  ['another receiver', {call: {dstReceiver: THIEF}}],
  ['another pay token, though the reply names it', {call: {srcToken: THIEF}, quote: {fromToken: THIEF}}],
  ['another receive token, though the reply names it', {call: {dstToken: THIEF}, quote: {toToken: THIEF}}],
  ['coins sent along with a token', {tx: {value: '500'}}],
  ['decimals that make the amount look larger', {quote: {toTokenDecimals: 3}}],
])('refuses %s', (_, changes) => {
  expect(passes(changes)).toBe(false)
})

it('keeps the router of ParaSwap v5 and its spender apart', () => {
  const router = '0xdef171fe48cf0115b1d80b88dc8eab59176fee57'
  const verify = (spender: string) => verifyRouterAndSpender('ETH', DEX_ENUM.PARASWAP, router, spender, PAY, BUY)
  expect(verify('0x216b4b4ba9f3e719726886d34a177484278bfcae')).toEqual([true, true])
  expect(verify(router)).toEqual([true, false])
})

// A chain listed twice for one aggregator would overwrite its first address and lower the count.
// The totals have to follow each change of the tables. Spenders count one more because ParaSwap v5
// lists an extra chain there.
it('loses no chain of the trusted tables to a repeated address or enum', () => {
  // Counts the keys two levels down. The wrap table has one level less, hence the array around it.
  const count = (table: object) => Object.values(table).flatMap(Object.keys).length
  expect([DEX_ROUTER_WHITELIST, DEX_SPENDER_WHITELIST, [WrapTokenAddressMap]].map(count)).toEqual([119, 120, 28])
})
