import {useState} from 'react'
import type {AuthenticationResult, AuthType} from '@/core/lock/AuthenticationPrompt'
import {usePasswordStatus} from '@/core/lock/hooks/appLockState'
import {useBiometricsComputed} from '@/core/lock/hooks/biometricsState'
import {requestKeychainPassword} from '@/core/lock/keychain/requestKeychainPassword'
import {useAction} from '@/ui/hooks/useAction'
import {BioAuthStage, coerceAuthType, filterAuthTypes} from '../authTypes'

interface BiometricsResult extends AuthenticationResult {
  success: boolean
}

/** For screens that ask for the password in a place of their own instead of the authentication sheet. */
export function useAuthenticationModal({authTypes}: {authTypes: readonly AuthType[]}) {
  const {isUseBuiltinPwd, isUseCustomPwd} = usePasswordStatus()
  const {isBiometricsEnabled} = useBiometricsComputed()
  // Until it is known that there is no password to ask for, one is asked for.
  const means = {isBiometricsEnabled, isUseCustomPwd: !isUseBuiltinPwd}
  const {availableAuthTypes, disableValidation} = filterAuthTypes(authTypes, means)
  const [chosenType, setChosenType] = useState<AuthType>()
  const [stage, setStage] = useState(BioAuthStage.idle)

  function updateAuthType(authType: AuthType) {
    setChosenType(coerceAuthType(authType, availableAuthTypes))
  }

  const readPassword = useAction(() => (disableValidation ? undefined : requestKeychainPassword()), {
    onError: () => updateAuthType('password'),
    whileBusy() {
      setStage(BioAuthStage.authenticating)
      return () => setStage(BioAuthStage.idle)
    },
  })

  /** Never rejects. After a failure the password is asked for. */
  async function handleAuthWithBiometrics(): Promise<BiometricsResult> {
    const password = (await readPassword.run()) ?? ''
    return {
      hasSetupCustomPassword: isUseCustomPwd,
      authType: 'biometrics',
      success: Boolean(password),
      getValidatedPassword: () => password,
    }
  }

  return {
    currentAuthType: coerceAuthType(chosenType, availableAuthTypes),
    updateAuthType,
    disableValidation,
    prepareBioAuth: () => setStage(BioAuthStage.prepare),
    isBiometricsActive: stage !== BioAuthStage.idle,
    handleAuthWithBiometrics,
  }
}
