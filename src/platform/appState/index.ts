import type {AppState} from './AppState'

export type {AppState} from './AppState'

type Listener = (state: AppState) => void

const listeners = new Set<Listener>()
let current: AppState = 'active'

export function appState(): AppState {
  return current
}

/** Returns the function that removes the listener. */
export function onAppState(listener: Listener): () => void {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

/** For tests: what the phone would report. */
export function pretendAppState(state: AppState) {
  current = state
  for (const listener of [...listeners]) listener(state)
}
