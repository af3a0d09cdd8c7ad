import {useAtomValue} from 'jotai'
import {apiBalance} from '@/core/database/balance/apiBalance'
import {balancesAtom} from '@/core/database/balance/balanceCache'
import {useRecovery} from '@/core/foundation/connectivity/useRecovery'
import {reportError} from '@/platform/crashReports'

/** Once the server answers again, reads the totals that have failed. One screen mounts it for all. */
export function useBalanceRecovery() {
  const balances = useAtomValue(balancesAtom)
  const failed = Object.keys(balances).filter(address => balances[address]?.hasFailed)
  useRecovery(failed.length > 0, () => apiBalance.renew(failed).catch(reportError))
}
