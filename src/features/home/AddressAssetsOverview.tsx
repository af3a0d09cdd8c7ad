import {useEffect, useState} from 'react'
import {loadBalanceAccounts} from '@/core/portfolio/balances/balanceAccounts'
import {AddressListScreenContainer} from '@/features/accounts/AddressListScreenContainer'
import {reportError} from '@/platform/crashReports'
import {TrendBackdrop} from '@/ui/components/TrendBackdrop'
import {useSafeSizes} from '@/ui/layout/useSafeSizes'
import {useFernoAppNavigation} from '@/ui/navigation/useFernoAppNavigation'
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

  // The home may have been left before it had asked for a balance. Known ones are not asked for again.
  useEffect(() => void loadBalanceAccounts({fromApi: false}).catch(reportError), [])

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
