import {BigNumber} from 'bignumber.js'

/** A sorted copy, the most valuable first. Equal values keep their order. */
export function bestFirst<Quote>(quotes: readonly Quote[], worthOf: (quote: Quote) => BigNumber): Quote[] {
  return [...quotes].sort((a, b) => worthOf(b).comparedTo(worthOf(a)) ?? 0)
}

/** How far a quote is from the best one, as "-1.23%". Nothing when the best is worth nothing. */
export function gapToBest(worth: BigNumber, best: BigNumber): string | undefined {
  const percent = worth.minus(best).div(best).times(100).abs()
  return percent.isFinite() ? `-${percent.toFixed(2, BigNumber.ROUND_DOWN)}%` : undefined
}
