/*
 * Holds the form for a new wallet password and carries out the setup. A submit sets the password,
 * reloads the lock info and then leaves the screen; an error is shown as a toast and ends the
 * submit there.
 */
import {useTranslation} from 'react-i18next'
import {APP_FEATURE_SWITCH} from '@/core/foundation/config/constants'
import {setupWalletPassword} from '@/core/lock/apisLock'
import {useLoadLockInfo} from '@/core/lock/hooks/useLoadLockInfo'
import {newPasswordSchema} from '@/features/auth/newPasswordSchema'
import {toast, toastIndicator} from '@/ui/classic/toast'
import {getFormikErrorsCount} from '@/ui/forms/getFormikErrorsCount'
import {useAppFormik} from '@/ui/forms/useAppFormik'
import {useVisit} from '@/ui/hooks/useVisit'
import {useLeaveAfterSetup} from './useLeaveAfterSetup'

export function useSetupPasswordForm() {
  const {t} = useTranslation()
  const {fetchLockInfo} = useLoadLockInfo()
  const leaveAfterSetup = useLeaveAfterSetup()
  const getVisit = useVisit()

  const form = useAppFormik({
    initialValues: {password: '', confirmPassword: '', checked: true},
    validationSchema: newPasswordSchema(t),
    whileBusy: () => toastIndicator(t('page.createPassword.settingUp'), {duration: 1_000_000}),
    async onSubmit({password}) {
      // Taken before the first `await`, so it stands for the visit in which the submit began. If
      // that visit is over by the end, a toast reports the success and no navigation takes place.
      const visit = getVisit()
      const {error} = await setupWalletPassword(password)
      if (error) {
        toast.show(error)
        return
      }
      await fetchLockInfo()
      if (visit.aborted) toast.success(t('page.createPassword.setUpSuccess'))
      else leaveAfterSetup()
    },
  })

  // Computed from the current values on each render, so the button does not depend on errors
  // already being shown.
  const isValid = getFormikErrorsCount(form.validateFormValues()) === 0
  return {form, shouldDisabled: !isValid || !APP_FEATURE_SWITCH.customizePassword}
}
