/** What the person's copied buys are worth. Only what is still held of what was bought counts. */

import type {CopyTradingItem} from '@/core/database/entities/CopyTradingBuyItemEntity'
import {groupBy, largestFirst} from '@/core/foundation/lists'
import {sumOf} from '@/core/portfolio/sumOf'
import {tokenKey} from './TradingToken'

/** One token over all addresses. Its record and its owner are those of the address that holds most. */
export interface CopyTradingProfitItem extends CopyTradingItem {
  /** US dollars, as the two below. */
  cost: number
  /** Absent while nobody prices the token, or what was paid for it: that is neither a loss nor a gain. */
  profit: number | undefined
}

export interface CopyTradingProfitData {
  /** The largest holding first. */
  itemData: CopyTradingProfitItem[]
  /** Absent unless the profit of every token is known. */
  totalProfit: number | undefined
  totalHoldValue: number
  /** The total value then lacks those that nobody prices. */
  hasUnpriced: boolean
}

/** Prices that are newer than the cached ones, by `tokenKey`. */
export type Prices = Readonly<Record<string, number>>

export function profitDataOf(held: readonly CopyTradingItem[], prices: Prices): CopyTradingProfitData {
  const items = [...groupBy(held, tokenKey)].map(([key, holdings]) => profitItemOf(holdings, prices[key]))
  return {
    itemData: largestFirst(items, item => item.holdingUsdValue),
    totalProfit: items.some(item => item.profit === undefined)
      ? undefined
      : sumOf(items, item => item.profit).toNumber(),
    totalHoldValue: sumOf(items, item => item.holdingUsdValue).toNumber(),
    hasUnpriced: items.some(item => !item.price),
  }
}

export const profitRatio = ({profit = 0, cost}: CopyTradingProfitItem) => (cost > 0 ? profit / cost : 0)

function profitItemOf(holdings: readonly CopyTradingItem[], freshPrice: number | undefined): CopyTradingProfitItem {
  const largest = holdings.reduce((best, holding) => (holding.amount > best.amount ? holding : best))
  const price = freshPrice ?? largest.price
  const realAmount = sumOf(holdings, holding => holding.realAmount).toNumber()
  const cost = sumOf(holdings, holding => holding.realAmount * (holding.buy_price ?? 0)).toNumber()
  const holdingUsdValue = realAmount * price
  const buy_price = realAmount > 0 ? cost / realAmount : 0
  const isKnown = price > 0 && holdings.every(holding => holding.buy_price)
  const profit = isKnown ? holdingUsdValue - cost : undefined
  return {...largest, price, realAmount, buy_price, holdingUsdValue, cost, profit}
}
