import {useState} from 'react'
import {usePasswordStatus} from '@/core/lock/hooks/appLockState'
import {useBiometricsComputed} from '@/core/lock/hooks/biometricsState'
import {requestKeychainPassword} from '@/core/lock/keychain/requestKeychainPassword'
import {useRefState} from '@/ui/hooks/useRefState'
import {type AuthenticationResult, type AuthType, BioAuthStage, coerceAuthType, filterAuthTypes} from '../authTypes'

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
  const {state: stage, stateRef: stageRef, setRefState: setStage} = useRefState(BioAuthStage.idle)

  function updateAuthType(authType: AuthType) {
    setChosenType(coerceAuthType(authType, availableAuthTypes))
  }

  /** Never rejects. After a failure the password is asked for. */
  async function handleAuthWithBiometrics(): Promise<BiometricsResult> {
    const answer = (password = ''): BiometricsResult => ({
      hasSetupCustomPassword: isUseCustomPwd,
      authType: 'biometrics',
      success: Boolean(password),
      getValidatedPassword: () => password,
    })
    if (stageRef.current === BioAuthStage.authenticating) return answer()
    setStage(BioAuthStage.authenticating)
    try {
      return answer(disableValidation ? undefined : await requestKeychainPassword())
    } catch {
      updateAuthType('password')
      return answer()
    } finally {
      setStage(BioAuthStage.idle)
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
