import {useIsFocused} from '@react-navigation/native'
import {useSyncExternalStore} from 'react'
import {appState, onAppState} from '@/platform/appState'

/** Whether the person can see the screen. Putting the phone away ends it, and coming back begins it again. */
export function useIsInFront(): boolean {
  const isFocused = useIsFocused()
  // An "inactive" app lies under a prompt of the phone, such as the one for a finger, and can still be seen.
  const isAppSeen = useSyncExternalStore(onAppState, appState) !== 'background'
  return isFocused && isAppSeen
}
