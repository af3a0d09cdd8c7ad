/*
 * Runs the form that sets the wallet's password. A submit takes one of two ways: it puts the
 * password aside and opens the backup choice, or it sets the password at once and then goes on to
 * a waiting import or to the screen named in the route. Leaving the screen drops the waiting
 * import.
 */
import {useEffect} from 'react'
import {useTranslation} from 'react-i18next'
import {preferenceService} from '@/core/container'
import {APP_FEATURE_SWITCH} from '@/core/foundation/config/constants'
import {naviReplace} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import type {RouteParams} from '@/core/foundation/navigation/RouteParams'
import {REPORT_TIMEOUT_ACTION_KEY} from '@/core/foundation/reports/actionTiming'
import {newPasswordSchema} from '@/features/auth/newPasswordSchema'
import {getFormikErrorsCount} from '@/ui/forms/getFormikErrorsCount'
import {useAppFormik} from '@/ui/forms/useAppFormik'
import {useVisit} from '@/ui/hooks/useVisit'
import {useFernoAppNavigation} from '@/ui/navigation/useFernoAppNavigation'
import {toast, toastIndicator} from '@/ui/toast/toast'
import {useCreateAddressProc} from '../procedure/useCreateAddressProc'
import {useFirstPassword} from '../procedure/useFirstPassword'
import {waitingImports} from '../procedure/waitingImports'

type SetupPasswordFormOptions = RouteParams['SetPassword2024'] & {isBiometricsEnabled: boolean}

export function useSetupPasswordForm(options: SetupPasswordFormOptions) {
  const {isBiometricsEnabled, finishGoToScreen, delaySetPassword, waitingImport} = options
  const {t} = useTranslation()
  const {storePassword} = useCreateAddressProc()
  const navigation = useFernoAppNavigation()
  const getVisit = useVisit()
  const setFirstPassword = useFirstPassword()

  // An import that waits for the password holds its secret.
  useEffect(() => () => waitingImports.drop(waitingImport), [waitingImport])

  // Runs once the password is set. A waiting import comes before finishGoToScreen; with neither of
  // them, or with ImportSuccess2024 as the target, there is no navigation from here.
  async function goOn(visit: AbortSignal) {
    toast.success(t('page.createPassword.setUpSuccess'))
    if (waitingImport) {
      await waitingImports.get(waitingImport)?.(visit)
      // There is no other way back, and this screen covers what an import has to say when it has not led on.
      if (navigation.isFocused()) navigation.goBack()
    } else if (finishGoToScreen && finishGoToScreen !== RootNames.ImportSuccess2024) {
      naviReplace(RootNames.StackAddress, {screen: finishGoToScreen})
    }
  }

  const form = useAppFormik({
    initialValues: {password: '', confirmPassword: '', switch: isBiometricsEnabled, checked: true},
    validationSchema: newPasswordSchema(t, 'page.nextComponent.createNewAddress.passwordMin'),
    // The very long duration leaves it to the returned function to take the indicator down when
    // the work ends.
    whileBusy() {
      const hideToast = toastIndicator(t('page.createPassword.settingUp'), {duration: 1_000_000})
      return () => {
        hideToast()
        preferenceService.setReportActionTs(REPORT_TIMEOUT_ACTION_KEY.SET_PASSWORD_DONE)
      }
    },
    async onSubmit({password, confirmPassword, switch: enableBiometrics}) {
      // A waiting import rules out the delay, because it can go on only after the password has
      // been set.
      if (delaySetPassword && !waitingImport) {
        storePassword({password, confirmPassword, enableBiometrics})
        naviReplace(RootNames.StackAddress, {screen: RootNames.CreateChooseBackup, params: {delaySetPassword: true}})
        return
      }
      // Fetched before the wait and handed to both setFirstPassword and goOn, so that the two
      // steps work under the same signal.
      const visit = getVisit()
      const biometricsFailed = t('page.createPassword.biometricsFail')
      // A falsy result ends the submit here, so neither the success toast nor the waiting import
      // follows a password that was not set.
      if (await setFirstPassword({password, enableBiometrics, biometricsFailed}, visit)) await goOn(visit)
    },
  })

  // Worked out again on each render from the current values, so the button does not depend on
  // which errors the form has recorded so far.
  const isValid = getFormikErrorsCount(form.validateFormValues()) === 0
  return {form, shouldDisabled: !isValid || !APP_FEATURE_SWITCH.customizePassword}
}
