import {useEffect, useEffectEvent} from 'react'
import {useMyAccounts} from '@/core/accounts/list/useAccounts'
import {useFallbackAccount} from '@/core/accounts/list/useFallbackAccount'
import {formatNetworth} from '@/core/foundation/format/numbers'
import type {RouteParams} from '@/core/foundation/navigation/RouteParams'
import {useOnBalancesRenewed} from '@/core/portfolio/balances/renewBalances'
import {useUserTokenSettings} from '@/core/portfolio/display/useUserTokenSettings'
import {usePortfolios} from '@/core/portfolio/single/usePortfolios'
import {sumOf} from '@/core/portfolio/sumOf'
import {sectionOfOne, sectionsOfAll} from './holders'
import {withProjectTags} from './presentTags'
import {ONLY, useCachedAssets} from './useCachedAssets'

/**
 * A DeFi project with the positions of one account, or of all own ones. What has expired is asked for again when the
 * screen comes back to the front, since the person may have been on the project's site, and when their payment is mined.
 */
export function useProjectDetail(params: RouteParams['DeFiDetail'], isInFront: boolean) {
  const {data, isSingleAddress, account: given} = params
  const fallback = useFallbackAccount()
  const account = given ?? fallback
  const {accounts} = useMyAccounts({disableAutoFetch: true})
  const ofOne = usePortfolios(account?.address, false)
  const ofAll = useCachedAssets('portfolios')
  const {userTokenSettings} = useUserTokenSettings()

  const held = ofOne.data.find(({id}) => id === data.id)
  const project = withProjectTags(held ?? data, userTokenSettings)
  const single = isSingleAddress ? account : null
  // Until the list is known, the positions are those that the screen was opened with.
  const mayHold = held !== undefined || ofOne.status !== 'success'
  const ofSingle = single && mayHold ? [sectionOfOne(single, project)] : []
  const sections = single ? ofSingle : sectionsOfAll(ofAll.assetsMap, accounts, project)

  const load = (force: boolean) =>
    single ? ofOne.updateData(force) : ofAll.checkIsExpireAndUpdate(force, {...ONLY.portfolios, ignoreLoading: !force})
  const renew = useEffectEvent(() => void load(false))
  useEffect(() => {
    if (isInFront) renew()
  }, [isInFront])
  useOnBalancesRenewed(() => isInFront && load(false))

  return {
    project,
    sections,
    total: formatNetworth(sumOf(sections, section => section.totalUsdValue).toNumber()),
    /** The last load failed, so the positions may be out of date. */
    isOutdated: (single ? ofOne.status : ofAll.statuses.portfolios) === 'error',
    refresh: () => load(true),
  }
}
