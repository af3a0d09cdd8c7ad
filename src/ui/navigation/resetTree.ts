import type {PlainRouteOf} from '@/core/foundation/navigation/ParamsOf'
import {RootNames, type StackName} from '@/core/foundation/navigation/RootNames'
import {navigationRef} from './navigationRef'

/** Leaves everything, the browser too: the whole tree then holds only this screen of a stack of the main stack. */
export function resetTree<Stack extends StackName>(stack: Stack, screen: PlainRouteOf<Stack>) {
  if (!navigationRef.isReady()) return
  const inStack = {index: 0, routes: [{name: screen}]}
  const inMain = {index: 0, routes: [{name: stack, state: inStack}]}
  navigationRef.resetRoot({index: 0, routes: [{name: RootNames.StackMain, state: inMain}]})
}
