import {apisLock} from '@/core/lock/apisLock'
import {useBiometrics} from '@/features/auth/useBiometrics'
import {toast} from '@/ui/toast/toast'

interface FirstPassword {
  password: string
  enableBiometrics: boolean
  /** Shown when only that went wrong. The password is set then. */
  biometricsFailed: string
}

/** Sets the wallet's first password, then the choice about biometrics. False when the person was told what failed. */
export function useFirstPassword() {
  const {toggleBiometrics} = useBiometrics()
  return async function setFirstPassword({password, enableBiometrics, biometricsFailed}: FirstPassword) {
    const {error} = await apisLock.resetPasswordOnUI(password)
    if (error) {
      toast.show(error)
      return false
    }
    try {
      await toggleBiometrics(enableBiometrics, {validatedPassword: password})
      return true
    } catch {
      toast.show(biometricsFailed)
      return false
    }
  }
}
