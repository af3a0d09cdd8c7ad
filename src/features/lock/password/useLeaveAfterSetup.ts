/*
 * Returns a function that leaves the password screen as its route parameters ask: back to the
 * settings, on to a given screen, or to Home.
 */
import {naviReplace} from '@/core/foundation/navigation/navigationPort'
import {sheetModalRefsNeedLock} from '@/core/lock/autoLock/sheetModalRefsNeedLock'
import {resetNavigationTo} from '@/ui/navigation/resetNavigationTo'
import {useFernoAppNavigation} from '@/ui/navigation/useFernoAppNavigation'
import {useRouteParams} from '@/ui/navigation/useRouteParams'

/** Goes on with what had to wait for the password. */
export function useLeaveAfterSetup() {
  const navigation = useFernoAppNavigation()
  const {actionAfterSetup, actionType, replaceStack, replaceScreen} = useRouteParams<'SetPassword'>()

  // Any other `actionType` just goes back. A sheet that is not mounted is skipped.
  function returnToSettings() {
    // The settings screen is still there, below this one.
    if (actionType === 'setBiometrics') sheetModalRefsNeedLock.switchBiometricsRef.current?.toggle()
    if (actionType === 'setAutoLockTime') sheetModalRefsNeedLock.selectAutolockTimeRef.current?.present()
    if (navigation.canGoBack()) navigation.goBack()
  }

  // The first match wins, so the settings come before a replacement. A replacement needs both the
  // stack and the screen; with only one of them the way leads to Home.
  return function leaveAfterSetup() {
    if (actionAfterSetup === 'testkits:fromSettings') returnToSettings()
    else if (replaceStack && replaceScreen) naviReplace(replaceStack, {screen: replaceScreen})
    else resetNavigationTo(navigation, 'Home')
  }
}
