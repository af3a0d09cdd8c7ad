import {type ComponentType, createElement} from 'react'
import type {RootName} from '@/core/foundation/navigation/RootNames'
import {firstScreens} from './firstScreens'
import {registerAppScreen} from './registerAppScreen'

const components = new Map<RootName, ComponentType>()

/** The component of a route: the same one each time, or the navigator would draw the screen anew. */
export function screenOf(name: RootName): ComponentType {
  const component = components.get(name) ?? makeScreen(name)
  components.set(name, component)
  return component
}

function makeScreen(name: RootName): ComponentType {
  const first = firstScreens[name]
  if (first) return () => createElement(first())
  return registerAppScreen(({screens}) => (screens[name] ?? screens.NotFound)?.())
}
