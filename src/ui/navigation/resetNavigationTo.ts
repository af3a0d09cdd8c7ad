/*
 * Empties a navigator down to one of three destinations. The reset is addressed to the navigator
 * that mounts the destination's route, so navigators above it stay as they are, and unlocking from
 * the browser takes a second action.
 */
import {CommonActions, type NavigationAction, TabActions} from '@react-navigation/native'
import {getLatestNavigationName} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import {forNavigatorOf} from './navigationRef'

const DESTINATIONS = {
  Home: {name: RootNames.StackRoot, params: {screen: RootNames.Home}},
  Unlock: {name: RootNames.Unlock, params: {}},
  GetStarted2024: {name: RootNames.StackGetStarted, params: {screen: RootNames.GetStartedScreen2024}},
}

const BROWSER_ROUTES: readonly (string | undefined)[] = [RootNames.BrowserScreen, RootNames.BrowserManageScreen]

/** Leaves everything: the main stack then holds only the destination. */
export function resetNavigationTo(
  navigation: {dispatch: (action: NavigationAction) => void},
  destination: keyof typeof DESTINATIONS = 'Home',
) {
  const route = DESTINATIONS[destination]
  // Read before the reset, since the dispatch can change which route is in front.
  const isInBrowser = BROWSER_ROUTES.includes(getLatestNavigationName())
  navigation.dispatch(forNavigatorOf(route.name, CommonActions.reset({index: 0, routes: [route]})))
  if (destination === 'Unlock' && isInBrowser) {
    // The reset does not switch tabs by itself, so this brings the main stack with the Unlock
    // screen to the front.
    navigation.dispatch(forNavigatorOf(RootNames.StackMain, TabActions.jumpTo(RootNames.StackMain)))
  }
}
