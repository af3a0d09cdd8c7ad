import {getDefaultStore} from 'jotai'
import {useOnBalancesRenewed} from '../balances/renewBalances'
import {multiTimeStampAtom, renewCurves} from './multiCurves'
import {useBalanceFitsCurve} from './useBalanceFitsCurve'

/**
 * Reads the day curves again whose address has paid or been paid, where a new balance cannot end the old curve. Together
 * the balances end no curve either that lacks an address, such as one that was just paid for the first time.
 */
export function useRenewedCurves(addresses: readonly string[]) {
  const balanceFitsCurve = useBalanceFitsCurve()
  useOnBalancesRenewed(renewed => {
    const curves = getDefaultStore().get(multiTimeStampAtom)
    const isWhole = addresses.every(address => curves[address]?.data?.length)
    if (!balanceFitsCurve || !isWhole) void renewCurves(addresses.filter(address => renewed.includes(address)))
  })
}
