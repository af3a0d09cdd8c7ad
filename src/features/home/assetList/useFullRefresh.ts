import {useAccountInfo} from '@/core/accounts/list/useAccountInfo'
import {useAccountsBalance} from '@/core/portfolio/balances/useAccountsBalance'
import {fetchCurves} from '@/core/portfolio/curves/multiCurves'
import {checkIsExpireAndUpdate} from '@/core/portfolio/multi/loadAssets'
import {reportError} from '@/platform/crashReports'

/** Gives the function that loads the balances, curves and assets of the leading addresses anew. */
export function useFullRefresh() {
  const {top10Addresses} = useAccountInfo()
  const {triggerUpdate} = useAccountsBalance()
  return () => {
    triggerUpdate(true)
    const options = {disableNFT: true, realTimeAddresses: top10Addresses}
    // Each load shows a failure of the network in its own state.
    Promise.all([fetchCurves(top10Addresses, true), checkIsExpireAndUpdate(true, options)]).catch(reportError)
  }
}
