import {
  createNavigationContainerRef,
  type NavigationAction,
  type NavigationState,
  type NavigatorScreenParams,
  type PartialState,
} from '@react-navigation/native'

/** The part of the routes that links can name. */
export type LinkedRoutes = {
  StackMain: NavigatorScreenParams<{
    StackGetStarted: undefined
    StackTransaction: NavigatorScreenParams<{Buy: undefined; MultiBuy: undefined}>
    NotFound: undefined
  }>
}

/** The app's one navigation container. */
export const navigationRef = createNavigationContainerRef<LinkedRoutes>()

/** For code that has no screen of its own; null while nobody can navigate yet. */
export function getReadyNavigationInstance() {
  return navigationRef.isReady() ? navigationRef : null
}

/** Addresses the action to the navigator that mounts the route, also when another branch is in front. */
export function forNavigatorOf(routeName: string, action: NavigationAction): NavigationAction {
  const target = navigationRef.isReady() ? keyOfNavigatorWith(routeName, navigationRef.getRootState()) : undefined
  return target ? {...action, target} : action
}

function keyOfNavigatorWith(
  routeName: string,
  state: NavigationState | PartialState<NavigationState> | undefined,
): string | undefined {
  if (state?.routeNames?.includes(routeName)) return state.key
  for (const route of state?.routes ?? []) {
    const key = keyOfNavigatorWith(routeName, route.state)
    if (key) return key
  }
  return undefined
}
