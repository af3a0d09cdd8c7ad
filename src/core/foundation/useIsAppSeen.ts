import {useSyncExternalStore} from 'react'
import {appState, onAppState} from '@/platform/appState'

/**
 * Whether the app is not put away. An "inactive" one lies under a prompt of the phone, such as the one for a finger, and
 * can still be seen.
 */
export function useIsAppSeen(): boolean {
  return useSyncExternalStore(onAppState, appState) !== 'background'
}
