/*
 * Shows the active dapp in a web view, or just a back button when there is none. The outer screen
 * decides how to leave, while the inner component ties the web view to the store of opened dapps.
 * It reports the page in front while mounted, and on unmounting it hands the last address back to
 * that store. Since it is keyed by origin, a switch to another dapp unmounts the old view and
 * stores its address as well.
 */
import {useIsFocused} from '@react-navigation/native'
import {useEffectEvent, useLayoutEffect, useRef} from 'react'
import {StyleSheet, View} from 'react-native'
import type {OpenedDappRecord} from '@/core/browser/opened/OpenedDapps'
import {useDappWebViewScreen} from '@/core/browser/opened/useDappWebViewScreen'
import {usePageInFront} from '@/core/browser/usePageInFront'
import {naviReplace} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import {ScreenContent} from '@/ui/components/ScreenContent'
import {useSafeSizes} from '@/ui/layout/useSafeSizes'
import {useFernoAppNavigation} from '@/ui/navigation/useFernoAppNavigation'
import {useRouteParams} from '@/ui/navigation/useRouteParams'
import {useThemeColors} from '@/ui/theme/useThemeColors'
import {DappWebViewControl, type DappWebViewControlHandle} from '../DappWebViewControl'
import {BackButton} from '../header/BackButton'
import {DappAccountButton} from '../header/DappAccountButton'

/** The dapp that was chosen on the dapps home. */
export function OpenedDappScreen() {
  const navigation = useFernoAppNavigation()
  // The route to return to when there is no history; the dapps home unless the caller names
  // another.
  const {dappsWebViewFromRoute = RootNames.Dapps} = useRouteParams<'DappWebViewStubOnHome'>()
  const {activeDapp} = useDappWebViewScreen()
  const colors = useThemeColors()
  const {safeOffBottom} = useSafeSizes()

  // Without a screen to go back to, this one is replaced, so it does not stay in the stack behind
  // the next.
  function leave() {
    if (navigation.canGoBack()) navigation.goBack()
    else naviReplace(RootNames.StackDapps, {screen: dappsWebViewFromRoute})
  }

  return (
    <ScreenContent backgroundColor={colors['neutral-bg-1']} noHeader style={{paddingBottom: safeOffBottom}}>
      {activeDapp ? (
        <OpenedDapp key={activeDapp.origin} dapp={activeDapp} onLeave={leave} />
      ) : (
        <BackButton onPress={leave} />
      )}
    </ScreenContent>
  )
}

/**
 * Only a starting address of the same origin takes effect, because the web view control falls back
 * to the dapp's origin otherwise. The account button gets the origin of the page in sight, which
 * may differ from the chosen dapp after a link was followed.
 */
function OpenedDapp({dapp: {origin, dappTabId, $openParams}, onLeave}: {dapp: OpenedDappRecord; onLeave(): void}) {
  const {collapseDappWebViewScreen} = useDappWebViewScreen()
  // Read when the view is taken down, to learn the address that the page has reached by then.
  const view = useRef<DappWebViewControlHandle>(null)
  const isFocused = useIsFocused()
  usePageInFront({dappOrigin: origin, tabId: dappTabId}, isFocused)

  // An effect event sees the latest props without being a dependency, so the cleanup below runs on
  // unmount and not on every render. A passive effect would come too late, as the handle is
  // cleared by then. If there is no handle, latestUrl is undefined.
  const collapse = useEffectEvent(() =>
    collapseDappWebViewScreen({
      dappOrigin: origin,
      webviewId: dappTabId,
      latestUrl: view.current?.getWebViewState().url,
    }),
  )
  // At this moment the view still knows where it is.
  useLayoutEffect(() => () => collapse(), [])

  return (
    <DappWebViewControl
      ref={view}
      dappOrigin={origin}
      dappTabId={dappTabId}
      initialUrl={$openParams?.initialUrl}
      isInSight={isFocused}
      style={styles.view}
      headerLeft={({shownOrigin}) => (
        <View style={styles.buttons}>
          <BackButton onPress={onLeave} />
          <DappAccountButton origin={shownOrigin} />
        </View>
      )}
    />
  )
}

/**
 * Takes away the vertical padding of 10 that the web view control has by default.
 */
const styles = StyleSheet.create({
  view: {paddingVertical: 0},
  buttons: {flexDirection: 'row', marginLeft: -6},
})
