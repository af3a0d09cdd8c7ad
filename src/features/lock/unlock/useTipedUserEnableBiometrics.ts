/*
 * Splits the offer in two, because the answer comes before the password is proven: one function
 * asks, the other switches biometrics on. Both share isOfferAnsweredAtom, and once it is true the
 * question is not put again. The caller keeps the answer in between.
 */
import {useAtom} from 'jotai'
import {useTranslation} from 'react-i18next'
import {isOfferAnsweredAtom} from '@/core/lock/hooks/biometricsState'
import {useBiometrics} from '@/features/auth/useBiometrics'
import {showAlert} from '@/platform/alerts'

/** Offers biometric unlock once, where the device can do it. */
export function useTipedUserEnableBiometrics() {
  const [isAnswered, setIsAnswered] = useAtom(isOfferAnsweredAtom)
  const {computed, toggleBiometrics} = useBiometrics()
  const {t} = useTranslation()
  const {couldSetupBiometrics, settingsAuthEnabled, defaultTypeLabel: bioType} = computed

  /** A "yes" counts for nothing until `enableTipedBiometrics` gets a password that has unlocked the wallet. */
  async function tipEnableBiometrics() {
    const needAlert = !isAnswered && couldSetupBiometrics && !settingsAuthEnabled
    if (!needAlert) return {needAlert, isAccepted: false}
    const isAccepted = await showAlert({
      title: t('page.unlock.biometrics.enableBiometricAlert.title', {bioType}),
      message: t('page.unlock.biometrics.enableBiometricAlert.content', {bioType}),
      confirm: t('page.unlock.biometrics.enableBiometricAlert.yes'),
      cancel: t('page.unlock.biometrics.enableBiometricAlert.no'),
    })
    // Only a "no" is kept here. After a "yes" with a wrong password nothing is stored, so the next
    // submit asks again.
    if (!isAccepted) setIsAnswered(true)
    return {needAlert, isAccepted}
  }

  async function enableTipedBiometrics(validatedPassword: string) {
    // Set before the switch, so the offer counts as answered even if toggleBiometrics fails.
    setIsAnswered(true)
    await toggleBiometrics(true, {validatedPassword})
  }

  return {tipEnableBiometrics, enableTipedBiometrics}
}
