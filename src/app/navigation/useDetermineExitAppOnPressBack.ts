/*
 * Ties Android's back button to makeBackHandler while the calling component is mounted; on other
 * systems the effect does nothing.
 */
import {useEffect} from 'react'
import {t} from '@/i18n'
import {onBackButton} from '@/platform/backButton'
import {reportError} from '@/platform/crashReports'
import {exitApp} from '@/platform/exit'
import {osName} from '@/platform/os'
import {getReadyNavigationInstance} from '@/ui/navigation/navigationRef'
import {toast} from '@/ui/toast/toast'
import {makeBackHandler} from './makeBackHandler'

export function useDetermineExitAppOnPressBack() {
  useEffect(() => {
    if (osName() !== 'android') return
    const pressBack = makeBackHandler({
      goBack() {
        const navigation = getReadyNavigationInstance()
        // Before the navigation is ready, a press counts as having gone back, so it neither shows
        // the hint nor ends the app.
        const canGoBack = navigation?.canGoBack() ?? true
        if (canGoBack) navigation?.goBack()
        return canGoBack
      },
      showHint: () => toast.info(t('global.pressBackToExit')),
      exit: exitApp,
    })
    return onBackButton(() => {
      try {
        pressBack()
        return true
      } catch (error) {
        // An Error often turns into {} as JSON, so the error itself goes along as the cause.
        reportError(new Error(`exit app failed, ${JSON.stringify(error)}`, {cause: error}))
        return false
      }
    })
  }, [])
}
