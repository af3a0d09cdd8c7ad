/*
 * Registers four weights of the typeface with Expo, each under the family name that the caller
 * gives it.
 */
import {loadAsync} from 'expo-font'
import type {FontFamilies} from './FontFamilies'

export type {FontFamilies} from './FontFamilies'

export async function loadFonts({regular, medium, bold, heavy}: FontFamilies): Promise<void> {
  // The catch turns a failed load into a finished one, so whoever awaits it goes on.
  await loadAsync({
    [regular]: require('@expo-google-fonts/nunito/400Regular/Nunito_400Regular.ttf'),
    [medium]: require('@expo-google-fonts/nunito/500Medium/Nunito_500Medium.ttf'),
    [bold]: require('@expo-google-fonts/nunito/700Bold/Nunito_700Bold.ttf'),
    [heavy]: require('@expo-google-fonts/nunito/900Black/Nunito_900Black.ttf'),
  }).catch(() => {})
}

/** Every phone has fonts for these scripts, and falls back to them by itself. */
export async function loadScriptFonts(_families: FontFamilies, _language: string): Promise<void> {}
