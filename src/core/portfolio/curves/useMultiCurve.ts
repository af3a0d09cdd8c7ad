import {useAtomValue} from 'jotai'
import type {CurvePoint} from '@/core/foundation/api/records/balances'
import {type ChartData, formChartData} from './chartData'
import {fetchCurves, loadingMultiCurveAtom, multiTimeStampAtom} from './multiCurves'
import {combineMulitCurve} from './netCurve'
import {useBalanceFitsCurve} from './useBalanceFitsCurve'

/**
 * The day's net-worth curve of several addresses together. They are in lower case, and the totals are their sums. The
 * screen says when to `fetch`.
 */
export function useMultiCurve(addresses: readonly string[], total?: number, totalEvm?: number) {
  const multiTimeStamp = useAtomValue(multiTimeStampAtom)
  const loading = useAtomValue(loadingMultiCurveAtom)
  const endValue = useBalanceFitsCurve() ? totalEvm : undefined

  const curves = addresses.map(address => multiTimeStamp[address]?.data ?? [])
  const isLoadingNew = curves.every(curve => curve.length === 0)
  return {
    combineData: combinedChart(curves, total, endValue),
    /** No address has a point, whatever the reason. */
    isLoadingNew,
    /** No address has a point, and none is waiting for one. */
    hasNoData: isLoadingNew && addresses.every(address => multiTimeStamp[address]?.loading === false),
    loading,
    fetch: fetchCurves,
    refresh: (force?: boolean) => fetchCurves(addresses, force),
  }
}

function combinedChart(curves: readonly CurvePoint[][], total?: number, endValue?: number): ChartData {
  const known = curves.filter(curve => curve.length > 0)
  const points = combineMulitCurve(known)
  // The present total counts every address. After a curve that lacks one, it would look like a gain.
  const fittingEnd = known.length === curves.length ? endValue : undefined
  // Without it the chart ends where the curves do: their last half hour may hold a payment.
  const realtimeValue = fittingEnd ?? points.at(-1)?.usd_value
  const realtimeAt = realtimeValue === undefined ? undefined : Date.now()
  return formChartData(points, {realtimeValue, realtimeAt, netWorthOverride: total})
}
