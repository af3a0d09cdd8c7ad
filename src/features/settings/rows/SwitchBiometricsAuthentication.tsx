/*
 * Shows a switch for biometrics whose value comes from `useBiometrics` and isn't stored here. A
 * touch on the switch and a `toggle` call through the ref take the same path: an authentication
 * modal, then the change itself.
 */
import {type Ref, useImperativeHandle} from 'react'
import {useTranslation} from 'react-i18next'
import {StyleSheet} from 'react-native'
import {useWalletPasswordInfo} from '@/core/lock/hooks/useWalletPasswordInfo'
import {AuthenticationModal} from '@/features/auth/AuthenticationModal'
import {useBiometrics} from '@/features/auth/useBiometrics'
import {AppSwitch2024} from '@/ui/components/AppSwitch2024'
import {useAction} from '@/ui/hooks/useAction'

/** Shows what the keychain holds. A touch only asks for the change. */
export function SwitchBiometricsAuthentication({ref}: {ref: Ref<{toggle: (value?: boolean) => void}>}) {
  const {hasSetupCustomPassword} = useWalletPasswordInfo()
  const {isBiometricsEnabled, couldSetupBiometrics, bioType, requestToggleBiometricsEnabled} =
    useToggleBiometricsEnabled()
  // An explicit `false` is kept, as `??` replaces only a missing value. Without a dependency list
  // the handle is renewed on each render; otherwise it could flip an outdated state.
  useImperativeHandle(ref, () => ({toggle: value => requestToggleBiometricsEnabled(value ?? !isBiometricsEnabled)}))
  const disabled = !hasSetupCustomPassword || !couldSetupBiometrics
  return (
    <AppSwitch2024
      aria-label={bioType}
      circleSize={20}
      value={isBiometricsEnabled}
      disabled={disabled}
      style={disabled && styles.passesTouches}
      onValueChange={requestToggleBiometricsEnabled}
    />
  )
}

function useToggleBiometricsEnabled() {
  const {t} = useTranslation()
  const {computed, toggleBiometrics} = useBiometrics()
  const {isBiometricsEnabled, couldSetupBiometrics, defaultTypeLabel: bioType} = computed
  const toggle = useAction(toggleBiometrics)

  // Nothing changes before the modal finishes, so until then the switch keeps its old position.
  function requestToggleBiometricsEnabled(enable: boolean) {
    void AuthenticationModal.show({
      title: t(`component.AuthenticationModals.biometrics.${enable ? 'enable' : 'disable'}`, {bioType}),
      authType: [enable ? 'password' : 'none'],
      // The password is read only once authentication is over. Switching on asks for it, switching
      // off uses the type 'none'.
      onFinished: ({getValidatedPassword}) => void toggle.run(enable, {validatedPassword: getValidatedPassword()}),
    })
  }

  return {isBiometricsEnabled, couldSetupBiometrics, bioType, requestToggleBiometricsEnabled}
}

// The row beneath leads to the password that is missing.
const styles = StyleSheet.create({passesTouches: {pointerEvents: 'none'}})
