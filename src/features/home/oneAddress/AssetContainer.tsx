/*
 * Gathers the assets, worth, connection state and chain filter of an address, and turns them into
 * rows for AddressAssets. The chain chosen in the filter goes into useAssetRows, so the rows
 * follow it. A refresh starts three loads without waiting between them: the balance through
 * onRefresh, the curve and the positions. When offline with nothing to show, an error page takes
 * the place of the list.
 */
import {useEffect} from 'react'
import {StyleSheet} from 'react-native'
import type {Account} from '@/core/accounts/Account'
import {useGlobalStatus} from '@/core/foundation/connectivity/useGlobalStatus'
import {useQueryProjects} from '@/core/portfolio/single/useQueryProjects'
import {useSortToken} from '@/core/portfolio/tokens/useSortToken'
import {reportError} from '@/platform/crashReports'
import {useWhileInFront} from '@/ui/navigation/useWhileInFront'
import {NetWorkError} from '../assetList/NetWorkError'
import {useAssetRows} from '../assetList/useAssetRows'
import {AddressAssets} from './AddressAssets'
import {HomeTopArea} from './HomeTopArea'
import {useAddressWorth} from './useAddressWorth'
import {useChainFilter} from './useChainFilter'

interface AssetContainerProps {
  account: Account
  /** Loads the balance again, as a part of every refresh. */
  onRefresh: () => void
  /** Hears whether the day is one of loss, once that is known. */
  onUpdateIsDecrease: (isLoss: boolean) => void
  onReachTopStatusChange: (isAtTop: boolean) => void
}

/** Loads everything about one address, and shows it. */
export function AssetContainer({account, onRefresh, onUpdateIsDecrease, onReachTopStatusChange}: AssetContainerProps) {
  const assets = useQueryProjects(account.address)
  const worth = useAddressWorth(account.address)
  const {isDisConnnect} = useGlobalStatus()
  const filter = useChainFilter(assets.chainsInfo.chainAssets)
  const {rows, groups, isOutdated} = useAssetRows({
    tokens: useSortToken(assets.tokens, account),
    portfolios: assets.portfolios,
    nfts: assets.nftList,
    statuses: assets.statuses,
    chain: filter.chainServerId,
  })

  const isLoss = worth.curveData?.isLoss
  // isLoss is undefined while there is no curve, and then the caller keeps the value it had.
  useEffect(() => {
    if (isLoss !== undefined) onUpdateIsDecrease(isLoss)
  }, [isLoss, onUpdateIsDecrease])

  function refresh(keepsCurve: boolean) {
    onRefresh()
    void worth.refreshCurve(keepsCurve)
    void assets.refreshPositions(true)
  }

  const isLoading = Object.values(assets.statuses).includes('pending')
  // While any status is pending the callback returns true and renewExpired is not called.
  // Otherwise a failure of the renewal is reported and does not reject.
  useWhileInFront(() => isLoading || assets.renewExpired().catch(reportError))
  // All four must hold. Assets from an earlier load, a load still running or a known curve are
  // each enough to keep the normal view, where the top area warns of the outage instead.
  const knowsNothing = isDisConnnect && !assets.hasAssets && !isLoading && worth.hasNoCurve
  const topArea = (
    <HomeTopArea
      currentAccount={account}
      worth={worth}
      isDisConnnect={isDisConnnect}
      isOutdated={isOutdated || worth.isOutdated}
      onRefresh={() => refresh(true)}
    />
  )
  if (knowsNothing) return <NetWorkError onRefresh={() => refresh(true)} style={styles.offline} />
  return (
    <AddressAssets
      account={account}
      topArea={topArea}
      rows={rows}
      groups={groups}
      filter={filter}
      onRefresh={() => refresh(false)}
      onReachTopStatusChange={onReachTopStatusChange}
    />
  )
}

const styles = StyleSheet.create({
  offline: {flex: 1, paddingBottom: 120},
})
