import {DarkTheme, DefaultTheme, NavigationContainer, type Theme} from '@react-navigation/native'
import {useEffect, useState} from 'react'
import {initializeAppDataSource} from '@/core/database/dataSource'
import {connectNavigator} from '@/core/foundation/navigation/navigationPort'
import {useNavigationReady} from '@/core/foundation/navigation/navigationReady'
import {ForAppNav} from '@/features/auth/autoLock/ForAppNav'
import {reportError} from '@/platform/crashReports'
import {appNavigator} from '@/ui/navigation/appNavigator'
import {navigationRef} from '@/ui/navigation/navigationRef'
import {AppStatusBar} from '@/ui/statusBar/AppStatusBar'
import {FontNames} from '@/ui/theme/FontNames'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {preloadDetailScreens, preloadSettingsScreen} from '../screenOf'
import {getLinkingConfig} from './linking'
import {Overlays} from './Overlays'
import {RootTabs} from './RootTabs'
import {useDetermineExitAppOnPressBack} from './useDetermineExitAppOnPressBack'
import {useRouteTracking} from './useRouteTracking'

/** The first screen is on the glass by then. */
const PRELOAD_AFTER_MS = 200

const fonts: Theme['fonts'] = {
  regular: {fontFamily: FontNames.sf_pro, fontWeight: '400'},
  medium: {fontFamily: FontNames.sf_pro, fontWeight: '500'},
  bold: {fontFamily: FontNames.sf_pro, fontWeight: '600'},
  heavy: {fontFamily: FontNames.sf_pro, fontWeight: '700'},
}
const themes = {light: {...DefaultTheme, fonts}, dark: {...DarkTheme, fonts}}

connectNavigator(appNavigator)

/** Every screen, and what lies over them. */
export function AppNavigation({startsLocked}: {startsLocked: boolean}) {
  const {colors, appThemeMode} = useTheme2024()
  const [linking] = useState(() => getLinkingConfig())
  const {onReady, onStateChange} = useRouteTracking()
  const {appNavigationReady} = useNavigationReady()
  useDetermineExitAppOnPressBack()

  useEffect(() => {
    if (!appNavigationReady) return
    const preload = () =>
      void Promise.all([initializeAppDataSource(), preloadSettingsScreen(), preloadDetailScreens()]).catch(reportError)
    const timer = setTimeout(preload, PRELOAD_AFTER_MS)
    return () => clearTimeout(timer)
  }, [appNavigationReady])

  return (
    <ForAppNav style={{flex: 1, backgroundColor: colors['neutral-bg-2']}}>
      <AppStatusBar __isTop__ />
      <NavigationContainer
        ref={navigationRef}
        linking={linking}
        theme={themes[appThemeMode]}
        documentTitle={{enabled: false}}
        onReady={onReady}
        onStateChange={onStateChange}
      >
        <RootTabs startsLocked={startsLocked} />
        {appNavigationReady && <Overlays />}
      </NavigationContainer>
    </ForAppNav>
  )
}
