/*
 * Runs the gas sheet's form through typing and choosing cards, and checks what Confirm would
 * report. Each step returns a new form, so the tests can share one opened form.
 */
import {expect, it} from 'vitest'
import {toGasChange} from './fees'
import {chooseCard, feeText, gasChangeOf, openGasForm, typeCustomGas, typeFee} from './gasForm'
import {fast, GWEI, gasMarket, normal, slow} from './testGas'

const opened = openGasForm(gasMarket(), toGasChange(normal))

it('has nothing to confirm while the custom card has no price', () => {
  expect(gasChangeOf(opened)).toBeUndefined()
  expect(feeText(opened)).toBe('')
  expect(gasChangeOf(typeCustomGas(typeCustomGas(opened, '3'), ''))).toBeUndefined()
  expect(gasChangeOf(chooseCard(opened, fast))).toEqual({...fast, maxPriorityFee: 2 * GWEI})
})

// Fractions of a wei are rounded: 1.6 becomes 2. Refused text leaves the earlier 7 in place.
it.each([
  ['1.1', 1_100_000_000],
  ['1,5', 1_500_000_000],
  ['.5', 500_000_000],
  ['05.', 5 * GWEI],
  ['0.0000000016', 2],
  ...['00', '1.2.3', '-1', '1e5', '1,234'].map((refused): [string, number] => [refused, 7 * GWEI]),
])('typing %s over 7 confirms %d wei', (typed, price) => {
  const form = typeCustomGas(typeCustomGas(opened, '7'), typed)
  expect(gasChangeOf(form)).toMatchObject({level: 'custom', price, maxPriorityFee: Math.min(price, GWEI)})
})

it('keeps a typed tip, but never above the price', () => {
  const form = typeFee(chooseCard(opened, normal), '3')
  expect(feeText(chooseCard(form, fast))).toBe('3')
  // The slow price of 2 Gwei limits the tip only in the result. The typed 3 stays in the form.
  expect(gasChangeOf(chooseCard(form, slow))?.maxPriorityFee).toBe(2 * GWEI)
  expect(feeText(typeFee(form, '-1'))).toBe('3')
  expect(gasChangeOf(typeFee(form, ''))?.maxPriorityFee).toBe(0)

  // A tip cut to the price is not kept, so the next card shows its own tip of 2.
  const capped = typeFee(form, '9')
  expect(feeText(capped)).toBe('5')
  expect(feeText(chooseCard(capped, fast))).toBe('2')
})

it('opens again with what was confirmed', () => {
  const confirmed = gasChangeOf(typeFee(typeCustomGas(opened, '6.5'), '4'))
  expect(confirmed).toMatchObject({price: 6.5 * GWEI, maxPriorityFee: 4 * GWEI})
  expect(confirmed && gasChangeOf(openGasForm(gasMarket(), confirmed))).toEqual(confirmed)
})
