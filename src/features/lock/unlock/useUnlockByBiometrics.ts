import {useEffect, useEffectEvent, useState} from 'react'
import {useTranslation} from 'react-i18next'
import {isAuthenticatedByBiometrics} from '@/core/lock/apisKeychain'
import {requestKeychainPassword} from '@/core/lock/keychain/requestKeychainPassword'
import {useBiometrics} from '@/features/auth/useBiometrics'
import {useAction} from '@/ui/hooks/useAction'
import {hideUnlockFailure, toastBiometricsFailed, toastUnlocking} from './unlockToasts'
import {useUnlockApp} from './useUnlockApp'

/** The screen is seen before the system's question covers it. */
const OFFER_DELAY = 500

/** Asks for biometrics when the screen opens, and whenever its button is pressed. After a failure the password is up. */
export function useUnlockByBiometrics(checkUnlocked: () => Promise<void>) {
  const {t} = useTranslation()
  const {computed, fetchBiometrics} = useBiometrics({autoFetch: true})
  const {isBiometricsEnabled, isFaceID} = computed
  const {unlockApp} = useUnlockApp()
  // Not the other way round: the screen is first drawn before the sensor has answered.
  const [prefersPassword, setPrefersPassword] = useState(false)

  async function unlock(password: string) {
    const {error} = await unlockApp(password)
    if (error) throw new Error(error)
  }

  const {run: tryBiometrics} = useAction(async () => {
    hideUnlockFailure()
    const hideToast = isFaceID ? undefined : toastUnlocking()
    try {
      await requestKeychainPassword(unlock)
    } catch {
      setPrefersPassword(true)
      // Whoever has lost them has just been told so.
      if (isAuthenticatedByBiometrics()) toastBiometricsFailed(t('page.unlock.biometrics.usePassword'))
    }
    hideToast?.()
    await checkUnlocked()
  })

  const offer = useEffectEvent(tryBiometrics)
  useEffect(() => {
    if (!isBiometricsEnabled) return
    const timer = setTimeout(() => offer(), OFFER_DELAY)
    return () => clearTimeout(timer)
  }, [isBiometricsEnabled])

  return {
    isBiometricsEnabled,
    isFaceID,
    fetchBiometrics,
    showsBiometrics: isBiometricsEnabled && !prefersPassword,
    switchView: () => setPrefersPassword(!prefersPassword),
    tryBiometrics,
  }
}
