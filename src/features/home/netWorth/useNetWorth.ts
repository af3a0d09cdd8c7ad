import {useAtomValue} from 'jotai'
import type {ListStatus} from '@/core/accounts/list/loadedListAtom'
import {useAccountInfo} from '@/core/accounts/list/useAccountInfo'
import {formatSmallUsdValue} from '@/core/foundation/format/amounts'
import {unixNow} from '@/core/foundation/unixNow'
import type {BalanceAccount} from '@/core/portfolio/balances/balanceAccounts'
import {useAccountsBalance} from '@/core/portfolio/balances/useAccountsBalance'
import type {ChartData} from '@/core/portfolio/curves/chartData'
import {type AddressCurveState, multiTimeStampAtom} from '@/core/portfolio/curves/multiCurves'
import {useMultiCurve} from '@/core/portfolio/curves/useMultiCurve'
import {UNKNOWN_BALANCE} from '@/ui/accounts/walletBalanceText'

/** How many seconds ago a curve of the last day may begin. */
const OLDEST_START = 26 * 3600

/** What the leading addresses are worth together, as far as it is known. */
export interface NetWorth {
  /** Absent while the first balances load. */
  total?: string
  /** Of the balances. With "error" the total lacks at least one of them. */
  status: ListStatus
  /** A balance in the total could not be renewed. */
  isOutdated: boolean
  /** The last day. Absent while it loads, and when there is none. */
  curve?: ChartData
  isCurveLoading: boolean
  /** What is known tells no day's change: the curve of an address could not be read, or a balance that it ends at. */
  hasCurveFailed: boolean
}

/** The total never waits for the curves, which the caller fetches. */
export function useNetWorth(): NetWorth {
  const accounts = useAccountInfo()
  const {top10Addresses} = accounts
  const {balanceAccounts, getTotalBalance} = useAccountsBalance()
  const balances = balanceAccounts.filter(({address}) => top10Addresses.includes(address))
  // The curve ends at the total. If it counted an address that the total lacks, that address would look like a loss.
  const counted = top10Addresses.filter(address => balances.some(entry => entry.address === address))
  const {total, totalEvm} = getTotalBalance(counted)
  const curves = useAtomValue(multiTimeStampAtom)
  // One that was never used has no curve and adds nothing to the total. The others' curves may end at it all the same.
  const isUnused = (address: string) =>
    curves[address]?.data?.length === 0 && !balances.find(entry => entry.address === address)?.evmBalance
  const charted = counted.filter(address => !isUnused(address))
  const {combineData, isLoadingNew} = useMultiCurve(charted, total, totalEvm)

  const status = statusOf(accounts, balances)
  const lacksCurve = (address: string) => !curves[address]?.data && curves[address]?.loading !== false
  const isCurveLoading = status === 'pending' || (status === 'success' && counted.some(lacksCurve))

  return {
    total: totalText(total, status),
    status,
    isOutdated: balances.some(entry => entry.isOutdated),
    // The curve ends at the total, so a missing balance would look like a loss.
    curve: status === 'success' && !isCurveLoading && !isLoadingNew ? combineData : undefined,
    isCurveLoading,
    hasCurveFailed: status === 'error' || counted.some(address => lacksDay(curves[address])),
  }
}

/** A curve that could not be renewed still tells the day's change, until it begins long before the day. */
function lacksDay({hasFailed, data}: AddressCurveState = {loading: false}): boolean {
  const start = data?.[0]?.timestamp
  const isKnown = data && (start === undefined || unixNow() - start < OLDEST_START)
  return Boolean(hasFailed && !isKnown)
}

/** Balances that could not be read must not look like an empty wallet. */
function totalText(known: number, status: ListStatus): string | undefined {
  if (known > 0 || status === 'success') return formatSmallUsdValue(known)
  return status === 'error' ? UNKNOWN_BALANCE : undefined
}

function statusOf(accounts: ReturnType<typeof useAccountInfo>, balances: readonly BalanceAccount[]): ListStatus {
  if (!accounts.list.length) {
    if (accounts.notMatterAccounts.length) return 'success'
    return accounts.status === 'error' ? 'error' : 'pending'
  }
  if (!balances.length || balances.some(({status}) => status === 'pending')) return 'pending'
  return balances.some(({status}) => status === 'error') ? 'error' : 'success'
}
