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

it.each([
  {price: 0.1, received: 0.95, showLoss: true},
  {price: 0.1, received: 0.9501, showLoss: false},
  {price: 0.1, received: 2, showLoss: false},
  {price: 0, received: 1, showLoss: false},
  {price: 0.1, received: Number.NaN, showLoss: undefined},
])('ten tokens of $price for $received dollars: the warning is $showLoss', ({price, received, showLoss}) => {
  expect(tokenPriceImpact({price}, {price: 1}, '10', received)?.showLoss).toBe(showLoss)
})
