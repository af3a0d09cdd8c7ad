import type {CurvePoint} from '@/core/foundation/api/records/balances'
import {formatSmallUsdValue, formatUsdValue} from '@/core/foundation/format/amounts'
import {type Change, type ChartPoint, changeSince, clockTime} from './ChartPoint'

/** A net-worth curve as it is drawn, and the summary above it. */
export interface ChartData extends Change {
  list: ChartPoint[]
  netWorth: string
  change: string
  isEmptyAssets: boolean
}

interface Present {
  /** The value of a last point, at `realtimeAt` in milliseconds. Without that time there is no such point. */
  realtimeValue?: number
  realtimeAt?: number
  /** Shown in place of the last point's value. A curve counts only EVM chains, and a net worth counts app chains too. */
  netWorthOverride?: number | null
}

/** Seconds between two drawn points, at least. */
export const POINT_SPACING = 1800

export function formChartData(
  points: readonly CurvePoint[],
  {realtimeValue = 0, realtimeAt, netWorthOverride}: Present = {},
): ChartData {
  const base = points[0]?.usd_value || 0
  const live = realtimeAt ? [{timestamp: Math.floor(realtimeAt / 1000), usd_value: realtimeValue}] : []
  const list = [...spaced(points), ...live].map(point => chartPoint(point, base))
  const last = list.at(-1)?.value ?? 0
  return {
    list,
    netWorth: formatSmallUsdValue(netWorthOverride ?? last),
    change: formatUsdValue(Math.abs(last - base)),
    ...changeSince(base, last),
    isEmptyAssets: last === 0 && base === 0,
  }
}

/** From the first point to the present value if there is one, otherwise to the last point. */
export function getChangeData(points: readonly CurvePoint[], present = points.at(-1)?.usd_value): Change {
  return changeSince(points[0]?.usd_value || 0, present || 0)
}

function spaced(points: readonly CurvePoint[]): CurvePoint[] {
  const kept: CurvePoint[] = []
  for (const point of points) {
    const previous = kept.at(-1)
    if (!previous || point.timestamp - previous.timestamp >= POINT_SPACING) kept.push(point)
  }
  return kept
}

function chartPoint({timestamp, usd_value}: CurvePoint, base: number): ChartPoint {
  const value = usd_value || 0
  return {
    value,
    netWorth: formatSmallUsdValue(value),
    change: formatUsdValue(Math.abs(value - base)),
    ...changeSince(base, value),
    timestamp,
    clockTimeString: clockTime(timestamp * 1000),
  }
}
