import {type ComponentType, createElement} from 'react'
import type {ScreenName} from '@/core/foundation/navigation/RootNames'
import {DrawingBoundary} from '@/ui/components/DrawingBoundary'
import {firstScreens, isFirstScreen} from './firstScreens'
import {registerAppScreen} from './registerAppScreen'

const components = new Map<ScreenName, ComponentType>()

/** The component of a route: the same one each time, or the navigator would draw the screen anew. */
export function screenOf(name: ScreenName): ComponentType {
  const component = components.get(name) ?? makeScreen(name)
  components.set(name, component)
  return component
}

function makeScreen(name: ScreenName): ComponentType {
  if (isFirstScreen(name)) return () => createElement(DrawingBoundary, null, createElement(firstScreens[name]()))
  return registerAppScreen(({screens}) => screens[name]())
}
