import {useAtomValue} from 'jotai'
import {useEffect} from 'react'
import {isWalletEmpty} from '@/core/accounts/apisAccount'
import {accountsAtom} from '@/core/accounts/list/accountsAtom'
import {useAccountInfo} from '@/core/accounts/list/useAccountInfo'
import {useFollowTransfers} from '@/core/bridge/bridgeHistory'
import {deleteLongTimeCurveCache} from '@/core/database/balance/curveCache'
import {matomoRequestEvent} from '@/core/foundation/reports/analytics'
import {useFollowOrders} from '@/core/history/buy/buyOrders'
import {useBalanceRecovery} from '@/core/portfolio/balances/useBalanceRecovery'
import {useRenewAfterOutage} from '@/core/portfolio/balances/useRenewAfterOutage'
import {useRenewedCurves} from '@/core/portfolio/curves/useRenewedCurves'
import {useInitDetectDBAssets} from '@/core/portfolio/multi/useInitDetectDBAssets'
import {useRenewWhenMined} from '@/core/portfolio/sync/useRenewWhenMined'
import {useCexSupportList} from '@/core/recipients/exchanges'
import {useFetchCexInfo} from '@/core/recipients/useFetchCexInfo'
import {useDeliverLate} from '@/core/safe/hooks/safeQueries'
import {reportError} from '@/platform/crashReports'
import {resetNavigationTo} from '@/ui/navigation/resetNavigationTo'
import {useFernoAppNavigation} from '@/ui/navigation/useFernoAppNavigation'
import {useWhileInFront} from '@/ui/navigation/useWhileInFront'
import {useAppThemeConfig} from '@/ui/theme/useAppThemeConfig'

/** What the home does for the whole app, because it stays mounted under the other screens. */
export function useHomeChores() {
  const {top10Addresses} = useAccountInfo()
  useCexSupportList()
  useFetchCexInfo()
  useInitDetectDBAssets()
  useRenewWhenMined()
  useBalanceRecovery()
  useRenewAfterOutage(top10Addresses)
  useFollowTransfers()
  useFollowOrders(top10Addresses)
  useDeliverLate()
  useRenewedCurves(top10Addresses)
  useLeaveEmptyWallet()

  useEffect(() => {
    const timer = setTimeout(deleteLongTimeCurveCache, 0)
    return () => clearTimeout(timer)
  }, [])

  const theme = useAppThemeConfig()
  useEffect(() => void matomoRequestEvent({category: 'ThemeMode', action: `ThemeMode_${theme}`}), [theme])
}

function useLeaveEmptyWallet() {
  const navigation = useFernoAppNavigation()
  const accounts = useAtomValue(accountsAtom)

  async function leaveIfEmpty() {
    if (await isWalletEmpty()) resetNavigationTo(navigation, 'GetStarted2024')
  }
  useWhileInFront(() => leaveIfEmpty().catch(reportError), accounts)
}
