import {resetPasswordOnUI} from '@/core/lock/apisLock'
import {useBiometrics} from '@/features/auth/useBiometrics'
import {t} from '@/i18n'
import {toast} from '@/ui/toast/toast'

interface FirstPassword {
  password: string
  enableBiometrics: boolean
  /** Shown when only that went wrong. The password is set then. */
  biometricsFailed: string
}

/**
 * Sets the wallet's first password, then the choice about biometrics. False when nothing may follow, which the person was
 * told: something failed, or they have left meanwhile.
 */
export function useFirstPassword() {
  const {toggleBiometrics} = useBiometrics()
  return async function setFirstPassword(
    {password, enableBiometrics, biometricsFailed}: FirstPassword,
    visit: AbortSignal,
  ): Promise<boolean> {
    const {error} = await resetPasswordOnUI(password)
    if (error) {
      if (!visit.aborted) toast.show(error)
      return false
    }
    try {
      // Another password may be on its way by then.
      if (!visit.aborted) await toggleBiometrics(enableBiometrics, {validatedPassword: password})
    } catch {
      toast.show(biometricsFailed)
      return false
    }
    if (visit.aborted) toast.success(t('page.createPassword.setUpSuccess'))
    return !visit.aborted
  }
}
