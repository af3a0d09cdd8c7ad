import {useAtomValue} from 'jotai'
import {type ThemeMode, themeModeAtom} from './themeMode'

/** The mode that the user chose. */
export function useAppThemeConfig(): ThemeMode {
  return useAtomValue(themeModeAtom)
}
