import {navigate, naviReplace} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import {resetTree} from './resetTree'

type Action = 'classical:push' | 'classical:replace' | 'classical:resetTo' | 'push' | 'replace' | 'resetTo'

/** Leads to where a wallet is added: the list of ways to add one, or (without "classical:") the very first screen. */
export function redirectToAddAddressEntry({action = 'classical:push'}: {action?: Action} = {}) {
  const [stack, screen] = action.startsWith('classical:')
    ? ([RootNames.StackAddress, RootNames.ImportNewAddress] as const)
    : ([RootNames.StackGetStarted, RootNames.GetStartedScreen2024] as const)
  if (action.endsWith('resetTo')) resetTree(stack, screen)
  else if (action.endsWith('replace')) naviReplace(stack, {screen})
  else navigate(stack, {screen})
}
