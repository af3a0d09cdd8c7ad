import {BigNumber} from 'bignumber.js'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import {formatUsdValue} from '@/core/foundation/format/amounts'

type Priced = Pick<TokenItem, 'price'> | undefined
type Amount = string | number | undefined

interface PriceImpact {
  /** The trade loses enough of its value to warn of it. */
  showLoss: boolean
  /** The change in percent, without its sign. */
  diff: string
  lossUsd: string
  fromUsd: string
  toUsd: string
}

const WARNED_CHANGE = -5

/** How the dollar value changes in a trade. Nothing when an amount is no number, unknown when a token has no price. */
export function tokenPriceImpact(
  fromToken: Priced,
  toToken: Priced,
  fromAmount: Amount,
  toAmount: Amount,
): PriceImpact | 'unknown' | undefined {
  if (hasNoPrice(fromToken, fromAmount) || hasNoPrice(toToken, toAmount)) return 'unknown'
  const paid = usdOf(fromToken, fromAmount)
  const received = usdOf(toToken, toAmount)
  if (paid.isNaN() || received.isNaN()) return undefined
  const difference = received.minus(paid)
  const change = difference.div(paid).times(100)
  return {
    showLoss: change.lte(WARNED_CHANGE),
    diff: change.abs().toFixed(2, BigNumber.ROUND_HALF_UP),
    lossUsd: formatUsdValue(difference.abs()),
    fromUsd: formatUsdValue(paid),
    toUsd: formatUsdValue(received),
  }
}

/** The loss as "-12.34%", for a trade that should warn of it. */
export function lossText(...trade: Parameters<typeof tokenPriceImpact>): string | undefined {
  const impact = tokenPriceImpact(...trade)
  return impact && impact !== 'unknown' && impact.showLoss ? `-${impact.diff}%` : undefined
}

/** Nothing has a price of zero: it is not known. */
export function hasNoPrice(token: Priced, amount: Amount): boolean {
  return token !== undefined && !token.price && Number(amount) > 0
}

function usdOf(token: Priced, amount: Amount): BigNumber {
  return new BigNumber(amount === '' ? 0 : (amount ?? 0)).times(token?.price ?? 0)
}
