/*
 * Sets up the container that the screens live in and ties it to links, theme, route tracking and
 * the way back after an unlock. Loading the module connects the navigator, before anything is
 * rendered; once navigation is ready, a timer starts the data source.
 */
import {DarkTheme, DefaultTheme, NavigationContainer, type Theme} from '@react-navigation/native'
import {type PropsWithChildren, useEffect, useState} from 'react'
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
import {PRELOAD_AFTER_MS} from '../laterCode'
import {getLinkingConfig} from './linking'
import {RootTabs} from './RootTabs'
import {useDetermineExitAppOnPressBack} from './useDetermineExitAppOnPressBack'
import {useReturnAfterUnlock} from './useReturnAfterUnlock'
import {useRouteTracking} from './useRouteTracking'

const fonts: Theme['fonts'] = {
  regular: {fontFamily: FontNames.sf_pro, fontWeight: '400'},
  medium: {fontFamily: FontNames.sf_pro, fontWeight: '500'},
  bold: {fontFamily: FontNames.sf_pro, fontWeight: '600'},
  heavy: {fontFamily: FontNames.sf_pro, fontWeight: '700'},
}
/**
 * Built once, so the container gets the same theme object until the mode changes.
 */
const themes = {light: {...DefaultTheme, fonts}, dark: {...DarkTheme, fonts}}

connectNavigator(appNavigator)

/** Every screen, and the children, which lie over them. */
export function AppNavigation({startsLocked, children}: PropsWithChildren<{startsLocked: boolean}>) {
  const {colors, appThemeMode} = useTheme2024()
  const returnAfterUnlock = useReturnAfterUnlock()
  // The initializer runs on the first render only: the links keep one config, made with the
  // returnAfterUnlock of that render.
  const [linking] = useState(() => getLinkingConfig(returnAfterUnlock))
  const {onReady, onStateChange} = useRouteTracking()
  const {appNavigationReady} = useNavigationReady()
  useDetermineExitAppOnPressBack()

  useEffect(() => {
    if (!appNavigationReady) return
    // Waits the same 200 ms as the prefetch of the later code. A failure is reported, not thrown,
    // so the screens stay up.
    const timer = setTimeout(() => void initializeAppDataSource().catch(reportError), PRELOAD_AFTER_MS)
    return () => clearTimeout(timer)
  }, [appNavigationReady])

  // The children come after the tabs, which puts them on top, and inside the container, whose
  // context they can use.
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
        {children}
      </NavigationContainer>
    </ForAppNav>
  )
}
