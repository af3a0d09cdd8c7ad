import {hide, preventAutoHideAsync} from 'expo-splash-screen'

export function keepSplash(): void {
  // Rejects when the picture is gone already, which is no fault.
  preventAutoHideAsync().catch(() => {})
}

export function hideSplash(): void {
  hide()
}
