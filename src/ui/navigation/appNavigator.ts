/*
 * Fulfils the navigation port through the shared container ref. Each action is built first, then
 * addressed by forNavigatorOf to the navigator that lists the route, and dispatched; if none is
 * found, it goes out without an address.
 */
import {CommonActions, StackActions} from '@react-navigation/native'
import type {Navigator} from '@/core/foundation/navigation/navigationPort'
import {forNavigatorOf, navigationRef} from './navigationRef'

/** The navigator as code without a screen sees it. The app's start connects it. */
export const appNavigator: Navigator = {
  isReady: () => navigationRef.isReady(),
  currentRouteName: () => navigationRef.getCurrentRoute()?.name,
  navigate: (name, params) => navigationRef.dispatch(forNavigatorOf(name, CommonActions.navigate(name, params))),
  push: (name, params) => navigationRef.dispatch(forNavigatorOf(name, StackActions.push(name, params))),
  replace: (name, params) => navigationRef.dispatch(forNavigatorOf(name, StackActions.replace(name, params))),
  // The reset reaches only the navigator that mounts the route: its routes shrink to this one,
  // while the navigators around it keep theirs.
  replaceToFirst: (name, params) =>
    navigationRef.dispatch(forNavigatorOf(name, CommonActions.reset({index: 0, routes: [{name, params}]}))),
}
