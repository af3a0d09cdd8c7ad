import {APP_FEATURE_SWITCH} from '@/core/foundation/config/constants'
import {naviPush} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import type {RouteParams, ScreenAfterPassword} from '@/core/foundation/navigation/RouteParams'
import {t} from '@/i18n'
import {shouldAskSetPassword} from '../apisLock'
import {usePasswordStatus} from './appLockState'

interface Before {
  /** Screen of the address stack that follows. */
  screen?: ScreenAfterPassword
  /** What the settings do next. */
  onSettingsAction?: 'setBiometrics' | 'setAutoLockTime'
}

interface Before2024 {
  backScreen?: RouteParams['SetPassword2024']['finishGoToScreen']
  /** Lets an import wait for the password, and gives its handle. */
  holdImport?: () => string
  restoresBackup?: boolean
  /** Of the screen or sheet that asks: whoever has left it is sent nowhere. */
  visit?: AbortSignal
}

/**
 * For actions that need a password of the person's own. Each check tells whether the person was sent to choose one,
 * or has left meanwhile; the caller goes on only when not.
 */
export function useSetPasswordFirst() {
  const {isUseCustomPwd} = usePasswordStatus()

  function shouldRedirectToSetPasswordBefore({screen, onSettingsAction}: Before): boolean {
    if (!APP_FEATURE_SWITCH.customizePassword || isUseCustomPwd) return false
    if (!screen && !onSettingsAction) return false
    const params: RouteParams['SetPassword'] = screen
      ? {actionAfterSetup: 'backScreen', replaceStack: RootNames.StackAddress, replaceScreen: screen}
      : {actionAfterSetup: 'testkits:fromSettings', actionType: onSettingsAction}
    naviPush(RootNames.StackSettings, {screen: RootNames.SetPassword, params})
    return true
  }

  return {shouldRedirectToSetPasswordBefore, shouldRedirectToSetPasswordBefore2024}
}

async function shouldRedirectToSetPasswordBefore2024({backScreen, holdImport, restoresBackup, visit}: Before2024) {
  if (!APP_FEATURE_SWITCH.customizePassword || !backScreen) return false
  const isMissing = await shouldAskSetPassword()
  if (visit?.aborted) return true
  if (!isMissing) return false
  naviPush(RootNames.StackAddress, {
    screen: RootNames.SetPassword2024,
    params: {
      title: t('page.createPassword.title'),
      hideProgress: true,
      finishGoToScreen: backScreen,
      waitingImport: holdImport?.(),
      hideBackIcon: Boolean(holdImport),
      restoresBackup,
    },
  })
  return true
}
