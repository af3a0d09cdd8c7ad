import {BigNumber} from 'bignumber.js'

/** Adds in decimal arithmetic. What is missing or no number counts as 0. */
export function sumOf<Item>(items: readonly Item[], sizeOf: (item: Item) => BigNumber | number | undefined): BigNumber {
  return items.reduce((sum, item) => sum.plus(sizeOf(item) || 0), new BigNumber(0))
}
