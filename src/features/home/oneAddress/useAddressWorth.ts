import {formatSmallUsdValue} from '@/core/foundation/format/amounts'
import {useCurrentBalance} from '@/core/portfolio/balances/useCurrentBalance'
import {useCurve} from '@/core/portfolio/curves/useCurve'
import {UNKNOWN_BALANCE} from '@/ui/accounts/walletBalanceText'
import {useIsInFront} from '@/ui/navigation/useIsInFront'

export type AddressWorth = ReturnType<typeof useAddressWorth>

/** What an address is worth, and the curve of its last day. The total does not wait for the curve. */
export function useAddressWorth(address: string) {
  const isInFront = useIsInFront()
  const {balance, evmBalance, balanceLoading, success} = useCurrentBalance(address, {update: isInFront})
  const {result, isLoading, hasNoData, hasFailed, refresh} = useCurve(address, isInFront, evmBalance, balance)
  const isLoadingCurve = isLoading || balanceLoading
  const unknown = success ? undefined : UNKNOWN_BALANCE
  return {
    /** Absent while it loads. */
    netWorth: balance === null ? unknown : formatSmallUsdValue(balance),
    /** Absent while it loads, and when it has no points. */
    curveData: isLoadingCurve || hasNoData ? undefined : result,
    isLoadingCurve,
    hasNoCurve: hasNoData,
    hasCurveFailed: hasFailed,
    /** The balance could not be loaded. The last known one is shown, if there is one. */
    isOutdated: !success,
    refreshCurve: refresh,
  }
}
