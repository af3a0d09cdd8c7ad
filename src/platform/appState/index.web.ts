import type {AppState} from './AppState'

export type {AppState} from './AppState'

export function appState(): AppState {
  return document.visibilityState === 'visible' ? 'active' : 'background'
}

export function onAppState(listener: (state: AppState) => void): () => void {
  const tell = () => listener(appState())
  document.addEventListener('visibilitychange', tell)
  return () => document.removeEventListener('visibilitychange', tell)
}
