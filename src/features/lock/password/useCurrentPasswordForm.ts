import {useSetAtom} from 'jotai'
import {useTranslation} from 'react-i18next'
import {isOfferAnsweredAtom} from '@/core/lock/hooks/biometricsState'
import {checkPasswordField} from '@/features/auth/newPasswordSchema'
import {useBiometrics} from '@/features/auth/useBiometrics'
import {toast, toastIndicator} from '@/ui/classic/toast'
import {getFormikErrorsCount} from '@/ui/forms/getFormikErrorsCount'
import {useAppFormik} from '@/ui/forms/useAppFormik'

interface CurrentPasswordFormOptions {
  /** Shown while `run` works, and after it has succeeded. */
  texts: {busy: string; done: string}
  /** `error` is what went wrong with the vault. The copy in the keychain is deleted in any case, or should be. */
  run: (currentPassword: string) => Promise<{error: string; isCopyDeleted: boolean}>
  onDone: () => void
}

/** For sheets that take the person's password away and ask for it first. */
export function useCurrentPasswordForm({texts, run, onDone}: CurrentPasswordFormOptions) {
  const {t} = useTranslation()
  const {fetchBiometrics} = useBiometrics()
  const setIsOfferAnswered = useSetAtom(isOfferAnsweredAtom)

  const form = useAppFormik({
    initialValues: {currentPassword: ''},
    validationSchema: {currentPassword: password => checkPasswordField(password, t)},
    whileBusy: () => toastIndicator(texts.busy, {duration: 1_000_000}),
    async onSubmit({currentPassword}) {
      const {error, isCopyDeleted} = await run(currentPassword)
      void fetchBiometrics()
      if (!isCopyDeleted) toast.show(t('page.setting.turnOffBiometricsFailed'))
      if (error) {
        toast.show(error)
        return
      }
      toast.success(texts.done)
      setIsOfferAnswered(false)
      form.resetForm()
      onDone()
    },
  })

  return {form, shouldDisabled: getFormikErrorsCount(form) > 0}
}
