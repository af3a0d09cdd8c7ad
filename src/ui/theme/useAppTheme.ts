import {useAtom} from 'jotai'
import {useEffect} from 'react'
import {overrideAppearance} from '@/platform/appearance'
import {nextThemeMode, type ThemeMode, themeModeAtom} from './themeMode'
import {useGetBinaryMode} from './useGetBinaryMode'

/**
 * Reads and changes the theme. One component at the top of the app passes `isAppTop`: it also hands the stored mode
 * to the system at start-up.
 */
export function useAppTheme({isAppTop = false}: {isAppTop?: boolean} = {}) {
  const [appTheme, setAppTheme] = useAtom(themeModeAtom)
  const binaryTheme = useGetBinaryMode()

  useEffect(() => {
    if (isAppTop) overrideAppearance(appTheme)
  }, [isAppTop, appTheme])

  function toggleThemeMode(mode?: ThemeMode) {
    const next = mode || nextThemeMode(appTheme)
    setAppTheme(next)
    overrideAppearance(next)
  }

  return {appTheme, binaryTheme, toggleThemeMode}
}
