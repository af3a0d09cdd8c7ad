/*
 * Takes the password form from submit to departure. A submit first settles the biometrics offer,
 * then unlocks through the state shared in useUnlockApp, and at last calls checkUnlocked, which
 * leaves only if the wallet is open. A rejected password ends as a field error and a toast, and
 * the form stays.
 */
import {useTranslation} from 'react-i18next'
import {reportError} from '@/platform/crashReports'
import {useAppFormik} from '@/ui/forms/useAppFormik'
import {toastPasswordFailed, toastUnlocking} from './unlockToasts'
import {useLeaveUnlocked} from './useLeaveUnlocked'
import {useTipedUserEnableBiometrics} from './useTipedUserEnableBiometrics'
import {useUnlockApp} from './useUnlockApp'

export function useUnlockForm(navigation: Parameters<typeof useLeaveUnlocked>[0]) {
  const {t} = useTranslation()
  const {isUnlocking, unlockApp} = useUnlockApp()
  const {checkUnlocked} = useLeaveUnlocked(navigation)
  const {tipEnableBiometrics, enableTipedBiometrics} = useTipedUserEnableBiometrics()

  // It uses `form`, which is declared below. That works because it runs only from onSubmit, when
  // the constant has its value.
  async function unlock(password: string): Promise<boolean> {
    const {error, formFieldError, toastError} = await unlockApp(password)
    if (!error) return true
    form.setFieldError('password', formFieldError || t('page.unlock.password.error'))
    toastPasswordFailed(toastError || error)
    return false
  }

  const form = useAppFormik({
    initialValues: {password: ''},
    validationSchema: {password: password => (password ? undefined : t('page.unlock.password.required'))},
    async onSubmit({password}) {
      const {needAlert, isAccepted} = await tipEnableBiometrics()
      const hideToast = needAlert ? undefined : toastUnlocking()
      const isOpened = await unlock(password).catch(reportError)
      // Not awaited, so leaving the screen does not wait until biometrics are set up.
      if (isOpened && isAccepted) void enableTipedBiometrics(password)
      // Also after an error: the wallet may be open, and only what came after that went wrong.
      await checkUnlocked().catch(reportError)
      hideToast?.()
    },
  })

  return {form, isUnlocking, shouldDisabled: !form.values.password, checkUnlocked}
}
