import {useAtom} from 'jotai'
import {useEffect, useEffectEvent} from 'react'
import {View} from 'react-native'
import {useAccountInfo} from '@/core/accounts/list/useAccountInfo'
import {useGlobalStatus} from '@/core/foundation/connectivity/useGlobalStatus'
import {useRecovery} from '@/core/foundation/connectivity/useRecovery'
import {useOnBalancesRenewed} from '@/core/portfolio/balances/renewBalances'
import {checkIsExpireAndUpdate, getCacheTop10Assets, renewExpiredAssets} from '@/core/portfolio/multi/loadAssets'
import {useAssets} from '@/core/portfolio/multi/useAssets'
import {useIsInFront} from '@/ui/navigation/useIsInFront'
import {triggerUpdateAtom} from '../triggerUpdateAtom'
import {AssetList} from './AssetList'
import type {ListScrolling} from './ListScrolling'
import {OutdatedWarning} from './OutdatedWarning'
import {useAssetRows} from './useAssetRows'
import {useFullRefresh} from './useFullRefresh'

/** The tab with the tokens and DeFi projects that the leading addresses hold together. */
export function Portfolios({isFocused, ...scrolling}: ListScrolling & {isFocused: boolean}) {
  const {tokens, portfolios, statuses} = useAssets()
  const {rows, groups, isOutdated} = useAssetRows({tokens, portfolios, statuses})
  const {isDisConnnect} = useGlobalStatus()
  const refresh = useFullRefresh()
  useLeadingAssets(isFocused, Object.values(statuses).includes('error'))
  useRefreshRequests(refresh)

  // Without a connection the screen's header has a warning already.
  const header = (
    <View style={{paddingTop: 16}}>{isOutdated && !isDisConnnect && <OutdatedWarning onRefresh={refresh} />}</View>
  )
  return <AssetList {...scrolling} rows={rows} groups={groups} header={header} onRefresh={refresh} />
}

/** Both loads wait a moment, so that the screen and the tab slide in smoothly. */
const CACHE_DELAY = 100
const CHECK_DELAY = 200

/**
 * Reads the cache at once, and asks the remote API for what has expired whenever the tab comes to the front, and after
 * each payment that is mined meanwhile. What has failed is asked for once the server answers again.
 */
function useLeadingAssets(isTabFocused: boolean, hasFailed: boolean) {
  const {top10Addresses, status} = useAccountInfo()
  // Their order follows the balances, and a new order needs no new load.
  const key = status === 'success' ? [...top10Addresses].sort().join() : undefined
  const isInFront = useIsInFront() && isTabFocused
  const options = {disableNFT: true, realTimeAddresses: top10Addresses}
  useRecovery(hasFailed, () => checkIsExpireAndUpdate(false, options))
  useOnBalancesRenewed(() => isInFront && renewExpiredAssets(top10Addresses))
  const fill = useEffectEvent(() => void getCacheTop10Assets(options))
  const check = useEffectEvent(() => void renewExpiredAssets(top10Addresses))

  useEffect(() => {
    if (key === undefined) return
    const timer = setTimeout(() => fill(), CACHE_DELAY)
    return () => clearTimeout(timer)
  }, [key])

  useEffect(() => {
    if (key === undefined || !isInFront) return
    const timer = setTimeout(() => check(), CHECK_DELAY)
    return () => clearTimeout(timer)
  }, [key, isInFront])
}

function useRefreshRequests(refresh: () => void) {
  const [isAsked, setIsAsked] = useAtom(triggerUpdateAtom)
  const onAsked = useEffectEvent(refresh)
  useEffect(() => {
    if (!isAsked) return
    onAsked()
    setIsAsked(false)
  }, [isAsked, setIsAsked])
}
