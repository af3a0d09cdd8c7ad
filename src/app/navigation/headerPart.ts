import {type ComponentType, createElement} from 'react'
import {registerAppScreen} from '../registerAppScreen'
import {type HeaderParts, headerParts} from '../screens'

function register<Name extends keyof HeaderParts>(name: Name): ComponentType<HeaderParts[Name]> | undefined {
  const loader = headerParts[name]
  return loader && registerAppScreen({loader})
}

const parts: {[Name in keyof HeaderParts]: ComponentType<HeaderParts[Name]> | undefined} = {
  AddressListScreenButton: register('AddressListScreenButton'),
  CloudBackupButton: register('CloudBackupButton'),
  ImportMoreAddressScreenButton: register('ImportMoreAddressScreenButton'),
  ScreenHeaderAccountSwitcher: register('ScreenHeaderAccountSwitcher'),
}

/** Draws the part with properties made from what the header gives. Nothing while no feature brings the part. */
export function headerPart<Name extends keyof HeaderParts, Given>(
  name: Name,
  propsOf: (given: Given) => HeaderParts[Name],
) {
  const Part = parts[name]
  return Part && ((given: Given) => createElement(Part, propsOf(given)))
}
