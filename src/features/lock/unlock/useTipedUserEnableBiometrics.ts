import {useAtom, useSetAtom} from 'jotai'
import {useTranslation} from 'react-i18next'
import {atomByMMKV} from '@/core/foundation/storage/atomByMMKV'
import {useBiometrics} from '@/features/auth/useBiometrics'
import {showAlert} from '@/platform/alerts'

/** The person has answered the offer. */
const hasTipedAtom = atomByMMKV('@hasTipedUserEnableBiometrics', false)

/** Offers biometric unlock once, where the device can do it. */
export function useTipedUserEnableBiometrics() {
  const [hasTiped, setHasTiped] = useAtom(hasTipedAtom)
  const {computed, toggleBiometrics} = useBiometrics()
  const {t} = useTranslation()
  const {couldSetupBiometrics, settingsAuthEnabled, defaultTypeLabel: bioType} = computed

  /** A "yes" counts for nothing until `enableTipedBiometrics` gets a password that has unlocked the wallet. */
  async function tipEnableBiometrics() {
    const needAlert = !hasTiped && couldSetupBiometrics && !settingsAuthEnabled
    if (!needAlert) return {needAlert, isAccepted: false}
    const isAccepted = await showAlert({
      title: t('page.unlock.biometrics.enableBiometricAlert.title', {bioType}),
      message: t('page.unlock.biometrics.enableBiometricAlert.content', {bioType}),
      confirm: t('page.unlock.biometrics.enableBiometricAlert.yes'),
      cancel: t('page.unlock.biometrics.enableBiometricAlert.no'),
    })
    if (!isAccepted) setHasTiped(true)
    return {needAlert, isAccepted}
  }

  async function enableTipedBiometrics(validatedPassword: string) {
    setHasTiped(true)
    await toggleBiometrics(true, {validatedPassword})
  }

  return {tipEnableBiometrics, enableTipedBiometrics}
}

/** After the password was taken away, the next one brings the offer again. */
export function useResetHasTipedUserEnableBiometrics() {
  const setHasTiped = useSetAtom(hasTipedAtom)
  return {resetHasTipedUserEnableBiometrics: () => setHasTiped(false)}
}
