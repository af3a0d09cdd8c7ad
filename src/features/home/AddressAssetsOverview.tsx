import {useEffect, useState} from 'react'
import {useAccountInfo} from '@/core/accounts/list/useAccountInfo'
import {loadBalanceAccounts} from '@/core/portfolio/balances/balanceAccounts'
import {fetchCurves} from '@/core/portfolio/curves/multiCurves'
import {AddressListScreenContainer} from '@/features/accounts/AddressListScreenContainer'
import {reportError} from '@/platform/crashReports'
import {TrendBackdrop} from '@/ui/components/TrendBackdrop'
import {useSafeSizes} from '@/ui/layout/useSafeSizes'
import {useFernoAppNavigation} from '@/ui/navigation/useFernoAppNavigation'
import {useWhileInFront} from '@/ui/navigation/useWhileInFront'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {useNetWorth} from './netWorth/useNetWorth'
import {HeaderTitle, RefreshSign} from './overview/HeaderTitle'
import {MultiAssets} from './overview/MultiAssets'

const LEAST_TOP = 80
/** How far the picture reaches down behind the chart. */
const BACKDROP_BELOW_HEADER = 150

/** Behind the home's total: its curve, the addresses that make it up, and what they hold together. */
export function AddressAssetsOverview() {
  const {colors2024} = useTheme2024()
  const navigation = useFernoAppNavigation()
  const paddingTop = Math.max(useSafeSizes().safeOffHeader, LEAST_TOP)
  const netWorth = useNetWorth()
  const [isChartInView, setIsChartInView] = useState(true)
  useFreshWorth()

  useEffect(() => {
    const Title = isChartInView ? RefreshSign : HeaderTitle
    navigation.setOptions({headerTitleAlign: 'left', headerTitle: () => <Title />})
  }, [isChartInView, navigation])

  const backgroundColor = colors2024['neutral-bg-0'] ?? colors2024['neutral-bg-1']
  return (
    <AddressListScreenContainer style={{paddingTop, backgroundColor}}>
      <TrendBackdrop
        isLoss={netWorth.curve?.isLoss ?? false}
        height={paddingTop + BACKDROP_BELOW_HEADER}
        isHidden={!isChartInView}
      />
      <MultiAssets netWorth={netWorth} backgroundColor={backgroundColor} onReachTopStatusChange={setIsChartInView} />
    </AddressListScreenContainer>
  )
}

/** The home may have been left before it had asked, and the phone may be put away here. What is fresh is not asked for. */
function useFreshWorth() {
  const {top10Addresses} = useAccountInfo()
  useWhileInFront(() => loadBalanceAccounts({fromApi: false}).catch(reportError))
  // Their order follows the balances, and a new order needs no new read.
  useWhileInFront(() => fetchCurves(top10Addresses), [...top10Addresses].sort().join())
}
