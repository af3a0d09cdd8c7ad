/*
 * Reads the account from the route, and shows its assets under a header of its own with a coloured
 * glow behind. Without an address only the background is drawn. AddressHome holds two facts that
 * AssetContainer reports from below, loss and scroll position, and gives them to the backdrop: one
 * chooses its look, the other hides it once the list has left the top.
 */
import {useLayoutEffect, useState} from 'react'
import {useWindowDimensions, View} from 'react-native'
import type {Account} from '@/core/accounts/Account'
import {renewBalances} from '@/core/portfolio/balances/renewBalances'
import {useRenewAfterOutage} from '@/core/portfolio/balances/useRenewAfterOutage'
import {TrendBackdrop} from '@/ui/components/TrendBackdrop'
import {useSafeSizes} from '@/ui/layout/useSafeSizes'
import {HeaderBackButton} from '@/ui/navigation/HeaderBackButton'
import {useFernoAppNavigation} from '@/ui/navigation/useFernoAppNavigation'
import {useRouteParams} from '@/ui/navigation/useRouteParams'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {AssetContainer} from './AssetContainer'
import {HomeHeaderArea} from './HomeHeaderArea'
import {RightArea} from './RightArea'

/** How far the glow reaches below the header. */
const BACKDROP_DEPTH = 150
/** On a narrower phone a centred title has no room for a shortened address. */
const CENTRED_TITLE_FROM = 390

/** The screen of one address. */
export function HomeScreen() {
  const {account} = useRouteParams<'SingleAddressHome'>()
  const {colors2024} = useTheme2024()
  return (
    <View style={{flex: 1, backgroundColor: colors2024['neutral-bg-gray']}}>
      {account?.address ? <AddressHome key={account.address} account={account} /> : null}
    </View>
  )
}

/**
 * HomeScreen keys this by address, so another address mounts it afresh, and the loss and scroll
 * state do not carry over.
 */
function AddressHome({account}: {account: Account}) {
  const navigation = useFernoAppNavigation()
  const backColor = useTheme2024().colors2024['neutral-title-1']
  const {safeOffHeader} = useSafeSizes()
  // Stays false until a curve is known, so the glow begins as it would for a gain.
  const [isLoss, setIsLoss] = useState(false)
  const [isAtTop, setIsAtTop] = useState(true)
  const isCentred = useWindowDimensions().width >= CENTRED_TITLE_FROM
  // The home renews only the addresses in its total.
  useRenewAfterOutage([account.address])

  // A layout effect hands over the header before the browser-like paint step, not after it. Its
  // dependencies must cover what the header functions close over, or they would go on showing an
  // old account or colour.
  useLayoutEffect(() => {
    navigation.setOptions({
      // The usual reach of the back button would cover the first tab.
      headerLeft: () => <HeaderBackButton color={backColor} hitSlop={0} />,
      headerTitleAlign: isCentred ? 'center' : 'left',
      headerTitle: () => <HomeHeaderArea account={account} isCentred={isCentred} />,
      headerRight: () => <RightArea account={account} />,
    })
  }, [navigation, account, backColor, isCentred])

  return (
    <>
      <TrendBackdrop isLoss={isLoss} height={safeOffHeader + BACKDROP_DEPTH} isHidden={!isAtTop} />
      <View style={{flex: 1, marginTop: safeOffHeader}}>
        <AssetContainer
          account={account}
          onRefresh={() => renewBalances([account.address])}
          onUpdateIsDecrease={setIsLoss}
          onReachTopStatusChange={setIsAtTop}
        />
      </View>
    </>
  )
}
