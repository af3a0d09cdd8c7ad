import type {ShownAccount} from '@/core/accounts/list/fetchAllAccounts'
import type {BalanceAccount} from '@/core/portfolio/balances/balanceAccounts'
import type {Change} from '@/core/portfolio/curves/ChartPoint'
import {getChangeData} from '@/core/portfolio/curves/chartData'
import type {AddressCurveState} from '@/core/portfolio/curves/multiCurves'

export interface AddressRow {
  account: ShownAccount
  /** Over the last day. Absent when the address has no curve worth showing. */
  change?: Change
}

export function addressRow(
  account: ShownAccount,
  balances: readonly BalanceAccount[],
  curves: Partial<Record<string, AddressCurveState>>,
  balanceFitsCurve: boolean,
): AddressRow {
  const owner = account.address.toLowerCase()
  const entry = balances.find(({address}) => address === owner)
  const points = curves[owner]?.data ?? []
  const hasChange = entry?.status === 'success' && points.some(({usd_value}) => usd_value)
  return {
    account,
    // The curve leaves app chains out. Against the whole balance they would count as the day's gain.
    change: hasChange ? getChangeData(points, balanceFitsCurve ? entry.evmBalance : undefined) : undefined,
  }
}
