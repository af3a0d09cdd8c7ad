/*
 * Sets the form's choice against the order of the list, using offers that differ in amount, gas
 * and verification. The form must pass over a quote that failed verification while the balance
 * suffices, and the list must put one with unknown costs last.
 */
import {expect, it} from 'vitest'
import {DEX_ENUM} from '@/core/trade/dexes'
import {bestQuote, gapInList, providerOf, sortForList} from './rankQuotes'
import {dollarToken, entryOf} from './testQuotes'

const {ONEINCH: A, KYBERSWAP: B, ODOS: C} = DEX_ENUM
/**
 * Delivers more than the next offer but is worth less after gas: 101 - 5 = 96 dollars against 100
 * - 2 = 98.
 */
const more = entryOf(A, 101, {gas: 5})
const cheaper = entryOf(B, 100, {gas: 2})
const forged = entryOf(C, 200, {isSdkPass: false})

// Without a price, 110 - 5 = 105 still beats 98. With a short balance gas is left out, so 101
// beats 100. In the last case 98 without gas equals 100 - 2, and the earlier entry stays in front.
it.each([
  {why: 'the most after gas', entries: [more, cheaper], best: B},
  {
    why: 'as if a token without a price cost a dollar',
    entries: [cheaper, entryOf(A, 110, {gas: 5})],
    price: 0,
    best: A,
  },
  {why: 'the most, when the balance is short', entries: [cheaper, more], inSufficient: true, best: A},
  {why: 'never what failed verification', entries: [forged, more], best: A},
  {why: 'the earlier of equals', entries: [entryOf(C, 98), cheaper], best: C},
])('the form chooses $why', ({entries, price = 1, inSufficient = false, best}) => {
  expect(bestQuote(entries, {receiveToken: dollarToken({price}), inSufficient})?.name).toBe(best)
})

it('nothing can be signed that failed verification or whose allowance is unknown', () => {
  expect(providerOf(forged, dollarToken())).toBeUndefined()
  expect(providerOf({...more, preExecResult: undefined}, dollarToken())).toBeUndefined()
  expect(providerOf(more, dollarToken())?.actualReceiveAmount).toBe('101')
})

// The gaps are 2 of 98 dollars after gas, and 1 of 101 without gas. At a price of 0 the order
// follows gas alone, -2 before -5, while the gap is taken from the amounts, 1 of 100.
it.each([
  {sortIncludeGasFee: true, price: 1, best: cheaper, second: more, gap: '-2.04%'},
  {sortIncludeGasFee: false, price: 1, best: more, second: cheaper, gap: '-0.99%'},
  {sortIncludeGasFee: true, price: 0, best: cheaper, second: more, gap: '-1.00%'},
])('the list with gas $sortIncludeGasFee at a price of $price shows $gap', ({price, best, second, gap, ...sort}) => {
  const order = {...sort, receiveToken: dollarToken({price}), inSufficient: false}
  // The largest amount of all, yet it goes last, because its costs are unknown although the
  // balance suffices.
  const unsimulated = {...entryOf(C, 500), preExecResult: undefined}
  expect(sortForList([unsimulated, more, cheaper], order)).toEqual([best, second, unsimulated])
  expect(gapInList(second, best, order)).toBe(gap)
})
