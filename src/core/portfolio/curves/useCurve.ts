import {atom, useSetAtom} from 'jotai'
import {useEffect, useEffectEvent, useRef, useState} from 'react'
import type {CurvePoint} from '@/core/foundation/api/records/balances'
import {useRecovery} from '@/core/foundation/connectivity/useRecovery'
import {devLog} from '@/core/foundation/reports/devLog'
import {useOnBalancesRenewed} from '../balances/renewBalances'
import {type ChartData, formChartData} from './chartData'
import {loadNetCurve} from './netCurve'
import {useBalanceFitsCurve} from './useBalanceFitsCurve'

/** Whether the curve of `useCurve` is loading, for the header of its screen. */
export const loadingCurveAtom = atom(true)

interface LoadedCurve {
  address: string
  points: CurvePoint[]
  isLoading: boolean
  hasFailed: boolean
}

const NO_CURVE: LoadedCurve = {address: '', points: [], isLoading: true, hasFailed: false}

/**
 * The day's net-worth curve of one address, up to `realtimeValue` if that fits. An old one is loaded again each time its
 * screen comes to the front.
 */
export function useCurve(
  givenAddress: string | undefined,
  isInFront: boolean,
  realtimeValue: number | null | undefined,
  netWorthOverride?: number | null,
) {
  const address = givenAddress?.toLowerCase() ?? ''
  const [loaded, setLoaded] = useState(NO_CURVE)
  const lastLoad = useRef(0)
  const balanceFitsCurve = useBalanceFitsCurve()
  const endValue = balanceFitsCurve ? realtimeValue : undefined
  const {points, isLoading, hasFailed} = loaded.address === address ? loaded : NO_CURVE

  async function load(force: boolean, silent?: boolean) {
    if (!address) return
    lastLoad.current += 1
    const thisLoad = lastLoad.current
    const change = (fields: Partial<LoadedCurve>) =>
      setLoaded(before => ({...(before.address === address ? before : NO_CURVE), ...fields, address}))
    if (!silent) change({isLoading: true})
    const fresh = await loadNetCurve(address, force).catch(error => devLog('curve not read', error))
    if (thisLoad === lastLoad.current) change({...(fresh && {points: fresh}), isLoading: false, hasFailed: !fresh})
  }

  const loadIfOld = useEffectEvent((_address: string) => void load(false, points.length > 0))
  useEffect(() => {
    if (isInFront) loadIfOld(address)
  }, [address, isInFront])

  // Where the balance does not end the curve, only a new curve shows a payment.
  useOnBalancesRenewed(() => balanceFitsCurve || load(true, true), address)

  useRecovery(hasFailed, () => load(false, true))

  const setSharedLoading = useSetAtom(loadingCurveAtom)
  useEffect(() => setSharedLoading(isLoading), [isLoading, setSharedLoading])

  return {
    result: isLoading ? undefined : liveChart(points, endValue, netWorthOverride),
    isLoading,
    /** The curve is empty or could not be loaded. The result then holds the present point alone. */
    hasNoData: !isLoading && points.length === 0,
    hasFailed,
    refresh: (silent?: boolean) => load(true, silent),
  }
}

/** Without a value the curve ends where it stands. It does not fall to zero. */
function liveChart(points: readonly CurvePoint[], value?: number | null, netWorthOverride?: number | null): ChartData {
  const realtimeValue = value ?? points.at(-1)?.usd_value
  return formChartData(points, {realtimeValue, realtimeAt: Date.now(), netWorthOverride})
}
