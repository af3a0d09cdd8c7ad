import {StatusBar} from 'expo-status-bar'

/** The system bars of screens that do not ask for their own look. Only the one at the top of the app draws them. */
export function AppStatusBar({__isTop__ = false}: {__isTop__?: boolean}) {
  return __isTop__ ? <StatusBar style="auto" /> : null
}
