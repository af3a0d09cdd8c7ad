import type {ParamsArgument} from './ParamsOf'
import type {RootName} from './RootNames'

/** What code without a screen needs of the app's navigator. */
export interface Navigator {
  isReady(): boolean
  /** The route in front, down to the screen itself. */
  currentRouteName(): string | undefined
  navigate(name: RootName, params?: object): void
  /** The stack that mounts the route pushes it. */
  push(name: RootName, params?: object): void
  /** The stack that mounts the route shows it in place of its current one. */
  replace(name: RootName, params?: object): void
  /** The navigator that has the route then holds only this one. */
  replaceToFirst(name: RootName, params?: object): void
}

let connected: Navigator | null = null

/** The app shell calls this once, before the navigator is ready. */
export function connectNavigator(navigator: Navigator | null) {
  connected = navigator
}

// Before the navigator is ready these do nothing: a screen that nobody has reached yet cannot be left.

export function navigate<Name extends RootName>(name: Name, ...[params]: ParamsArgument<Name>) {
  readyNavigator()?.navigate(name, params)
}

export function naviPush<Name extends RootName>(name: Name, ...[params]: ParamsArgument<Name>) {
  readyNavigator()?.push(name, params)
}

export function naviReplace<Name extends RootName>(name: Name, ...[params]: ParamsArgument<Name>) {
  readyNavigator()?.replace(name, params)
}

export function replaceToFirst<Name extends RootName>(name: Name, ...[params]: ParamsArgument<Name>) {
  readyNavigator()?.replaceToFirst(name, params)
}

export function getLatestNavigationName(): string | undefined {
  return readyNavigator()?.currentRouteName()
}

function readyNavigator(): Navigator | null {
  return connected?.isReady() ? connected : null
}
