import {naviPush} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import {useFernoAppNavigation} from '@/ui/navigation/useFernoAppNavigation'

/** Gives the function that leaves every screen of the send, and asks for its recipient again. */
export function useReturnToRecipientPicker() {
  const navigation = useFernoAppNavigation()
  return () => {
    navigation.popToTop()
    naviPush(RootNames.StackTransaction, {screen: RootNames.SendTo})
  }
}
