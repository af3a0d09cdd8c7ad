import {keyringService} from '@/core/container'
import {resetNavigationTo} from '@/ui/navigation/resetNavigationTo'
import {useFernoAppNavigation} from '@/ui/navigation/useFernoAppNavigation'

/** For the end of a request. Locking the wallet ends one too, and then the way home must not pass the unlock screen. */
export function useReturnHome() {
  const navigation = useFernoAppNavigation()
  return () => {
    if (keyringService.isUnlocked() && navigation.isFocused()) resetNavigationTo(navigation, 'Home')
  }
}
