import {useOnBalancesRenewed} from '../balances/renewBalances'
import {renewCurves} from './multiCurves'
import {useBalanceFitsCurve} from './useBalanceFitsCurve'

/** Reads the day curves again whose address has paid or been paid, where a new balance cannot end the old curve. */
export function useRenewedCurves(addresses: readonly string[]) {
  const balanceFitsCurve = useBalanceFitsCurve()
  useOnBalancesRenewed(renewed => {
    if (!balanceFitsCurve) void renewCurves(addresses.filter(address => renewed.includes(address)))
  })
}
