import {atomByMMKV} from '@/core/foundation/storage/atomByMMKV'

export type ThemeMode = 'light' | 'dark' | 'system'
export type BinaryMode = 'light' | 'dark'

/** In the order in which a toggle goes through them. */
export const AppColorSchemes = ['light', 'dark', 'system'] as const satisfies readonly ThemeMode[]

/** When false, everything is light and the settings offer no choice. */
export const SHOULD_SUPPORT_DARK_MODE: boolean = true

export const themeModeAtom = atomByMMKV<ThemeMode>('@AppTheme', 'light')

export function nextThemeMode(mode: ThemeMode): ThemeMode {
  return AppColorSchemes[(AppColorSchemes.indexOf(mode) + 1) % AppColorSchemes.length] ?? 'light'
}

export function resolveBinaryMode(mode: ThemeMode, deviceScheme: string | null | undefined): BinaryMode {
  if (!SHOULD_SUPPORT_DARK_MODE) return 'light'
  return (mode === 'system' ? deviceScheme : mode) === 'dark' ? 'dark' : 'light'
}
