import {type ComponentType, createElement} from 'react'
import {registerPart} from '../registerAppScreen'

/** Parts of headers and what their headers give them. */
export interface HeaderParts {
  AddressListScreenButton: {type?: 'address' | 'watch-address' | 'safe-address'}
  CloudBackupButton: object
  ImportMoreAddressScreenButton: {tintColor?: string}
  ScreenHeaderAccountSwitcher: {
    titleText: string
    forScene: 'MakeTransactionAbout' | 'MultiHistory' | 'History'
    disableSwitch?: boolean
  }
}

export type HeaderPartViews = {[Name in keyof HeaderParts]?: () => ComponentType<HeaderParts[Name]>}

function register<Name extends keyof HeaderParts>(name: Name) {
  // A name that headerParts has no entry for gives undefined, and registerPart then draws nothing
  // in that place.
  return registerPart<HeaderParts[Name]>(({headerParts}) => headerParts[name]?.())
}

/**
 * Made once for the module: a component type made anew while drawing would have React mount the
 * part again and lose its state.
 */
const parts: {[Name in keyof HeaderParts]: ComponentType<HeaderParts[Name]>} = {
  AddressListScreenButton: register('AddressListScreenButton'),
  CloudBackupButton: register('CloudBackupButton'),
  ImportMoreAddressScreenButton: register('ImportMoreAddressScreenButton'),
  ScreenHeaderAccountSwitcher: register('ScreenHeaderAccountSwitcher'),
}

/** Draws the part with properties made from what the header gives. */
export function headerPart<Name extends keyof HeaderParts, Given>(
  name: Name,
  propsOf: (given: Given) => HeaderParts[Name],
) {
  return (given: Given) => createElement(parts[name], propsOf(given))
}
