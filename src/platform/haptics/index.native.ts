/*
 * Gives haptic feedback through Expo; when the light impact fails, a 20-millisecond vibration
 * replaces it.
 */
import {ImpactFeedbackStyle, impactAsync} from 'expo-haptics'
import {Vibration} from 'react-native'

export function lightHaptic(): void {
  impactAsync(ImpactFeedbackStyle.Light).catch(() => vibrate(20))
}

export function vibrate(milliseconds: number): void {
  Vibration.vibrate(milliseconds)
}
