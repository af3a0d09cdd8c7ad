import {CurveDayType} from '@/core/database/balance/CurveDayType'
import {getCurveCache, getNetCurve} from '@/core/database/balance/curveCache'
import type {CurvePoint} from '@/core/foundation/api/records/balances'
import {POINT_SPACING} from './chartData'
import {patchRecentCurve} from './patchCurveData'

/** Half hours of a day. */
const BUCKETS = 48

/** That of the last day. */
export async function loadNetCurve(address: string, force: boolean): Promise<CurvePoint[]> {
  return patched(await getNetCurve(address, CurveDayType.DAY, force))
}

/** The same, if the cache holds a fresh one. */
export function freshNetCurve(address: string): CurvePoint[] | undefined {
  const cached = getCurveCache(address)
  return cached?.data && !cached.isExpired ? patched(cached.data) : undefined
}

/** The sum of several addresses' day curves, none of them empty, with a point for each half hour. */
export function combineMulitCurve(curves: readonly (readonly CurvePoint[])[]): CurvePoint[] {
  const start = curves[0]?.[0]?.timestamp
  if (start === undefined) return []
  const timeOf = (bucket: number) => start + bucket * POINT_SPACING
  const sum = (pick: (curve: readonly CurvePoint[]) => CurvePoint | undefined) =>
    curves.reduce((total, curve) => total + (pick(curve)?.usd_value || 0), 0)

  return Array.from({length: BUCKETS}, (_, bucket) => {
    if (bucket === 0) return {timestamp: start, usd_value: sum(curve => curve[0])}
    if (bucket === BUCKETS - 1) return {timestamp: timeOf(bucket), usd_value: sum(curve => curve.at(-1))}
    const end = timeOf(bucket + 1)
    return {timestamp: end, usd_value: sum(curve => latestBefore(curve, end))}
  })
}

/** An address keeps its value through a half hour without a point. Counting it as 0 would draw a crash. */
function latestBefore(curve: readonly CurvePoint[], time: number): CurvePoint | undefined {
  return curve.filter(({timestamp}) => timestamp < time).at(-1) ?? curve[0]
}

function patched(curve: readonly CurvePoint[]): CurvePoint[] {
  const points = curve.map(({timestamp, usd_value}) => ({timestamp: timestamp * 1000, price: usd_value}))
  return patchRecentCurve(points, CurveDayType.DAY).map(({timestamp, price}) => ({
    timestamp: Math.floor(timestamp / 1000),
    usd_value: price,
  }))
}
