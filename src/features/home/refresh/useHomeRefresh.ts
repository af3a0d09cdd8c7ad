import {useAtomValue} from 'jotai'
import {useEffect, useState} from 'react'
import {useAccountInfo} from '@/core/accounts/list/useAccountInfo'
import {useRecovery} from '@/core/foundation/connectivity/useRecovery'
import {historyFailedAtom} from '@/core/history/historyAtoms'
import {useSyncHistoryDB} from '@/core/history/useSyncHistoryDB'
import {useAccountsBalance} from '@/core/portfolio/balances/useAccountsBalance'
import {fetchCurves, multiTimeStampAtom} from '@/core/portfolio/curves/multiCurves'
import {useSyncAssetsDB} from '@/core/portfolio/sync/useSyncAssetsDB'
import {useApprovalAlertCounts} from '@/core/revoke/approvalAlerts'
import {reportError} from '@/platform/crashReports'
import {useWhileInFront} from '@/ui/navigation/useWhileInFront'

const APPROVALS_AGE_MS = 600_000

/** Renews what is out of date whenever a person looks at the home. `refresh` renews everything. */
export function useHomeRefresh() {
  const {list, top10Addresses} = useAccountInfo()
  const balances = useAccountsBalance()
  const approvals = useApprovalAlertCounts(APPROVALS_AGE_MS)
  const {syncTop10Assets, hasFailed: lacksAssets} = useSyncAssetsDB(list)
  const {syncTop10History, syncMultiAddressesHistory} = useSyncHistoryDB(top10Addresses)

  // The first balances of a wallet decide which addresses lead, and which hold anything worth reading.
  const leading = [...top10Addresses].sort().join()
  const fundedCount = list.filter(({balance}) => balance).length

  const isDrawn = useIsDrawn()
  useWhileSeen(isDrawn, () => balances.triggerUpdate(), list.length)
  useWhileSeen(isDrawn, () => approvals.triggerUpdate(), list.length)
  useWhileSeen(isDrawn, () => syncTop10Assets(), `${leading} ${fundedCount}`)
  useWhileSeen(isDrawn, () => syncTop10History().catch(reportError), leading)
  useWhileSeen(isDrawn, () => fetchCurves(top10Addresses), leading)

  const curves = useAtomValue(multiTimeStampAtom)
  const lacksCurve = top10Addresses.some(address => curves[address]?.hasFailed)
  const failedHistories = useAtomValue(historyFailedAtom)
  const lackHistory = top10Addresses.filter(address => failedHistories[address])
  // Each reads only what has failed. The balances and the counts of approvals recover by themselves.
  useRecovery(lacksCurve, () => fetchCurves(top10Addresses))
  useRecovery(lacksAssets, () => syncTop10Assets())
  useRecovery(lackHistory.length > 0, () => syncMultiAddressesHistory(lackHistory).catch(reportError))

  async function refreshAll() {
    balances.triggerUpdate(true)
    // What the home shows comes first, and the long lists after it.
    await fetchCurves(top10Addresses, true)
    approvals.forceUpdate()
    await Promise.all([syncTop10Assets(true), syncTop10History(true)])
  }
  return {refresh: () => void refreshAll().catch(reportError), dangerousApprovals: approvals.alertInfo.total}
}

/** Whether the first frame has been drawn. Signing and sending the requests of ten addresses would hold it back. */
function useIsDrawn(): boolean {
  const [isDrawn, setIsDrawn] = useState(false)
  useEffect(() => {
    const frame = requestAnimationFrame(() => setIsDrawn(true))
    return () => cancelAnimationFrame(frame)
  }, [])
  return isDrawn
}

/** Like `useWhileInFront`, but only from the first frame on. */
function useWhileSeen(isDrawn: boolean, action: () => unknown, subject: string | number) {
  useWhileInFront(() => isDrawn && action(), isDrawn && subject)
}
