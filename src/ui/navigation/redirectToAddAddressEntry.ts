import {getLatestNavigationName, navigate, naviReplace} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import {resetTree} from './resetTree'

type Action = 'classical:push' | 'classical:replace' | 'classical:resetTo' | 'push' | 'replace' | 'resetTo'

interface Options {
  action?: Action
  /**
   * Leads on only from this screen, or from the list of ways, to which an empty list of addresses leads by itself. Whoever
   * has left them may be adding a wallet already.
   */
  from?: string
}

/** Leads to where a wallet is added: the list of ways to add one, or (without "classical:") the very first screen. */
export function redirectToAddAddressEntry({action = 'classical:push', from}: Options = {}) {
  const inFront = getLatestNavigationName()
  if (from && inFront !== from && inFront !== RootNames.ImportNewAddress) return
  const toList = action.startsWith('classical:')
  if (action.endsWith('resetTo')) {
    if (toList) resetTree(RootNames.StackAddress, RootNames.ImportNewAddress)
    else resetTree(RootNames.StackGetStarted, RootNames.GetStartedScreen2024)
    return
  }
  const go = action.endsWith('replace') ? naviReplace : navigate
  if (toList) go(RootNames.StackAddress, {screen: RootNames.ImportNewAddress})
  else go(RootNames.StackGetStarted, {screen: RootNames.GetStartedScreen2024})
}
