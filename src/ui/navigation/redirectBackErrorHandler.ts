import {RootNames} from '@/core/foundation/navigation/RootNames'
import {resetTree} from './resetTree'

/** For a screen that cannot show what it was opened for. */
export function redirectBackErrorHandler(navigation: {canGoBack: () => boolean; goBack: () => void}) {
  if (navigation.canGoBack()) navigation.goBack()
  else resetTree(RootNames.StackRoot, RootNames.Home)
}
