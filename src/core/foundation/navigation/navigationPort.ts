import type {RootName} from './RootNames'

export type RouteParams = Record<string, unknown>

/** What code without a screen needs of the app's navigator. */
export interface Navigator {
  isReady(): boolean
  /** The route in front, down to the screen itself. */
  currentRouteName(): string | undefined
  navigate(name: RootName, params?: RouteParams): void
  /** The stack that mounts the route pushes it. */
  push(name: RootName, params?: RouteParams): void
  /** The stack that mounts the route shows it in place of its current one. */
  replace(name: RootName, params?: RouteParams): void
  /** The navigator that has the route then holds only this one. */
  replaceToFirst(name: RootName, params?: RouteParams): void
}

let connected: Navigator | null = null

/** The app shell calls this once, before the navigator is ready. */
export function connectNavigator(navigator: Navigator | null) {
  connected = navigator
}

// Before the navigator is ready these do nothing: a screen that nobody has reached yet cannot be left.

export function navigate(name: RootName, params?: RouteParams) {
  readyNavigator()?.navigate(name, params)
}

export function naviPush(name: RootName, params?: RouteParams) {
  readyNavigator()?.push(name, params)
}

export function naviReplace(name: RootName, params?: RouteParams) {
  readyNavigator()?.replace(name, params)
}

export function replaceToFirst(name: RootName, params?: RouteParams) {
  readyNavigator()?.replaceToFirst(name, params)
}

export function getLatestNavigationName(): string | undefined {
  return readyNavigator()?.currentRouteName()
}

function readyNavigator(): Navigator | null {
  return connected?.isReady() ? connected : null
}
