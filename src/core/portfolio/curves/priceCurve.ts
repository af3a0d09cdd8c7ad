import {formatPrice} from '@/core/foundation/format/amounts'
import {type Change, type ChartPoint, changeSince, clockTime} from './ChartPoint'
import type {TimedPrice} from './patchCurveData'
import type {TimeRange, TimeTabKey} from './timeTabs'

interface PriceCurve {
  list: ChartPoint[]
  isLoss: boolean
  isEmptyAssets: boolean
}

const priceText = (value: number) => `$${formatPrice(value)}`

/** The points inside the range, as the worth of `multiplier` tokens. */
export function formatTokenDateCurve([from, to]: TimeRange, points: readonly TimedPrice[], multiplier = 1): PriceCurve {
  const kept = points.filter(({timestamp}) => timestamp >= from * 1000 && timestamp < (to + 1) * 1000)
  const worthOf = (price = 0) => price * multiplier || 0
  const base = worthOf(kept[0]?.price)
  const list = kept.map(({timestamp, price}): ChartPoint => {
    const value = worthOf(price)
    return {
      value,
      netWorth: priceText(value),
      change: priceText(Math.abs(value - base)),
      ...changeSince(base, value),
      timestamp,
      clockTimeString: clockTime(timestamp),
    }
  })
  return {list, isLoss: list.at(-1)?.isLoss ?? false, isEmptyAssets: list.length === 0}
}

/**
 * The change that stands above a price chart. For 24 hours it is the token's own figure, a fraction, so that it agrees
 * with the token lists. That figure also serves while there is no curve, and the curve serves where it is missing.
 */
export function periodChange(tab: TimeTabKey, list: readonly ChartPoint[], dayChange?: number | null): Change {
  const [first, last] = [list[0], list.at(-1)]
  const ofDay = changeOfFraction(dayChange || 0)
  if (!first || !last) return dayChange ? ofDay : {isLoss: false, changePercent: ''}
  if (tab === '24h' && dayChange !== undefined) return ofDay
  const grewFromNothing = first.value === 0 && last.value !== 0
  return {isLoss: last.isLoss, changePercent: grewFromNothing ? '100%' : last.changePercent}
}

function changeOfFraction(fraction: number): Change {
  return {isLoss: fraction < 0, changePercent: `${Math.abs(fraction * 100).toFixed(2)}%`}
}
