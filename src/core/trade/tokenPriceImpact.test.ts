/*
 * Checks the dollar figures, the warning threshold and the two results that carry no figures, with
 * trades small enough to work out by hand.
 */
import {expect, it} from 'vitest'
import {tokenPriceImpact} from './tokenPriceImpact'

it('tells the loss in dollars and in percent', () => {
  expect(tokenPriceImpact({price: 2500}, {price: 1}, '2', 4400)).toEqual({
    showLoss: true,
    diff: '12.00',
    lossUsd: '$600.00',
    fromUsd: '$5,000.00',
    toUsd: '$4,400.00',
  })
})

// Ten tokens at 0.1 are worth $1. Receiving 0.95 is a change of exactly -5 %, which still warns;
// 0.9501 is -4.99 % and does not.
it.each([
  {price: 0.1, received: 0.95, showLoss: true},
  {price: 0.1, received: 0.9501, showLoss: false},
  {price: 0.1, received: 2, showLoss: false},
])('ten tokens of $price for $received dollars: the warning is $showLoss', ({price, received, showLoss}) => {
  expect(tokenPriceImpact({price}, {price: 1}, '10', received)).toMatchObject({showLoss})
})

it('tells no loss without both amounts, and cannot tell it without both prices', () => {
  expect(tokenPriceImpact({price: 1}, {price: 1}, '10', Number.NaN)).toBeUndefined()
  expect(tokenPriceImpact({price: 0}, {price: 1}, '10', 1)).toBe('unknown')
  expect(tokenPriceImpact({price: 1}, {price: 0}, '10', 1)).toBe('unknown')
  // An empty amount counts as zero, so the missing price does not matter. The change is then 0 /
  // 0, which is NaN and never passes the threshold.
  expect(tokenPriceImpact({price: 0}, {price: 1}, '', 0)).toMatchObject({showLoss: false})
})
