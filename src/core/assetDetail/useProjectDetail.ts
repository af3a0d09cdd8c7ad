import {useMyAccounts} from '@/core/accounts/list/useAccounts'
import {useFallbackAccount} from '@/core/accounts/list/useFallbackAccount'
import {formatNetworth} from '@/core/foundation/format/numbers'
import type {RouteParams} from '@/core/foundation/navigation/RouteParams'
import {useUserTokenSettings} from '@/core/portfolio/display/useUserTokenSettings'
import {usePortfolios} from '@/core/portfolio/single/usePortfolios'
import {sumOf} from '@/core/portfolio/sumOf'
import {sectionOfOne, sectionsOfAll} from './holders'
import {withProjectTags} from './presentTags'
import {ONLY, useCachedAssets} from './useCachedAssets'

/** A DeFi project with the positions of one account, or of all own ones. */
export function useProjectDetail({data, isSingleAddress, account: given}: RouteParams['DeFiDetail']) {
  const fallback = useFallbackAccount()
  const account = given ?? fallback
  const {accounts} = useMyAccounts({disableAutoFetch: true})
  const ofOne = usePortfolios(account?.address, false)
  const ofAll = useCachedAssets('portfolios')
  const {userTokenSettings} = useUserTokenSettings()

  const project = withProjectTags(ofOne.data.find(({id}) => id === data.id) ?? data, userTokenSettings)
  const single = isSingleAddress ? account : null
  const sections = single ? [sectionOfOne(single, project)] : sectionsOfAll(ofAll.assetsMap, accounts, project)
  return {
    project,
    sections,
    total: formatNetworth(sumOf(sections, section => section.totalUsdValue).toNumber()),
    /** The last load failed, so the positions may be out of date. */
    isOutdated: (single ? ofOne.status : ofAll.statuses.portfolios) === 'error',
    refresh: () => (single ? ofOne.updateData(true) : ofAll.checkIsExpireAndUpdate(true, ONLY.portfolios)),
  }
}
