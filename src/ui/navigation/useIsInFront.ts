import {useIsFocused} from '@react-navigation/native'
import {useIsAppSeen} from '@/core/foundation/useIsAppSeen'

/** Whether the person can see the screen. Putting the phone away ends it, and coming back begins it again. */
export function useIsInFront(): boolean {
  const isFocused = useIsFocused()
  const isAppSeen = useIsAppSeen()
  return isFocused && isAppSeen
}
