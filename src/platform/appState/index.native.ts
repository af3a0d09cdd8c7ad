import {AppState as SystemState} from 'react-native'
import type {AppState} from './AppState'

export type {AppState} from './AppState'

export function appState(): AppState {
  return known(SystemState.currentState)
}

export function onAppState(listener: (state: AppState) => void): () => void {
  const subscription = SystemState.addEventListener('change', state => listener(known(state)))
  return () => subscription.remove()
}

/** iOS also reports "unknown" and "extension", which are not in front of the person. */
function known(state: string): AppState {
  return state === 'active' || state === 'inactive' ? state : 'background'
}
