/*
 * Lays the home out as a coloured backdrop with a scrolling column above it. A single `netWorth`
 * feeds the backdrop, the header and the rating guide, so the three can't disagree. A single
 * `refresh` likewise serves both the pull and the header, while the approvals that come with it go
 * to the services grid.
 */
import {ScrollView} from 'react-native'
import {RateGuide} from '@/features/settings/RateGuide'
import {PullToRefresh} from '@/platform/pullToRefresh'
import {UNKNOWN_BALANCE} from '@/ui/accounts/walletBalanceText'
import {NormalScreenContainer2024} from '@/ui/components/NormalScreenContainer2024'
import {TrendBackdrop} from '@/ui/components/TrendBackdrop'
import {useSafeSizes} from '@/ui/layout/useSafeSizes'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {MultiAddressHomeHeader} from './netWorth/MultiAddressHomeHeader'
import {useNetWorth} from './netWorth/useNetWorth'
import {FoundYourWalletGuide} from './notices/FoundYourWalletGuide'
import {OfflineChainNotify} from './notices/OfflineChainNotify'
import {useIsWalletUnused} from './notices/useIsWalletUnused'
import {useHomeChores} from './refresh/useHomeChores'
import {useHomeRefresh} from './refresh/useHomeRefresh'
import {ServicesGrid} from './services/ServicesGrid'

/**
 * Counted from below the safe area: with a `safeTop` of 44 the backdrop is 304 high.
 */
const BACKDROP_HEIGHT = 260

/** The first screen of an open wallet: what all its addresses are worth, and the way to every action. */
export function MultiAddressHome() {
  const {styles, colors2024, isLight} = useTheme2024({getStyle})
  const {safeTop, safeOffBottom} = useSafeSizes()
  // Its parts may be absent: without a curve the backdrop is drawn as for no loss, and without a
  // total the guide gets `UNKNOWN_BALANCE`.
  const netWorth = useNetWorth()
  const isUnused = useIsWalletUnused()
  const {refresh, dangerousApprovals} = useHomeRefresh()
  useHomeChores()

  // In the light theme the ground fades to the second colour within the top 26% of the gradient;
  // otherwise both stops are equal and it is flat.
  const top = colors2024['neutral-bg-1']
  return (
    <NormalScreenContainer2024
      noHeader
      linearProp={{colors: [top, isLight ? colors2024['neutral-bg-2'] : top], locations: [0, 0.26]}}
    >
      <TrendBackdrop isLoss={netWorth.curve?.isLoss ?? false} height={safeTop + BACKDROP_HEIGHT} />
      <ScrollView
        showsVerticalScrollIndicator={false}
        refreshControl={<PullToRefresh onRefresh={refresh} />}
        contentContainerStyle={[styles.content, {paddingBottom: safeOffBottom + 16}]}
      >
        <MultiAddressHomeHeader data={netWorth} onRefresh={refresh} />
        <OfflineChainNotify />
        {isUnused && <FoundYourWalletGuide />}
        <RateGuide totalBalanceText={netWorth.total ?? UNKNOWN_BALANCE} />
        <ServicesGrid dangerousApprovals={dangerousApprovals} />
      </ScrollView>
    </NormalScreenContainer2024>
  )
}

/**
 * The gap applies only between children that are drawn, so a notice that is left out leaves no
 * hole.
 */
const getStyle = createGetStyles2024(() => ({content: {gap: 12, paddingHorizontal: 16}}))
