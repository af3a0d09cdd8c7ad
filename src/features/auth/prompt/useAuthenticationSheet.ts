import {useEffect, useRef, useState} from 'react'
import {APP_TEST_PWD} from '@/core/foundation/config/constants'
import {toError} from '@/core/foundation/errors'
import {sleep} from '@/core/foundation/sleep'
import {apisLock} from '@/core/lock/apisLock'
import {useBiometricsComputed} from '@/core/lock/hooks/biometricsState'
import {useLoadLockInfo} from '@/core/lock/hooks/useLoadLockInfo'
import {requestKeychainPassword} from '@/core/lock/keychain/requestKeychainPassword'
import {PasswordStatus} from '@/core/lock/password/PasswordStatus'
import {useRefState} from '@/ui/hooks/useRefState'
import {type AuthenticationResult, type AuthType, filterAuthTypes} from '../authTypes'

export interface AuthenticationModalProps {
  title?: string
  description?: string
  /** Statements that must all be ticked. */
  checklist?: readonly string[]
  /** What the caller accepts, in order of preference. */
  authType?: readonly AuthType[]
  /** Refuses a password by an error, whose message is shown. */
  validationHandler?: (password: string) => unknown
  /** Runs at most once. */
  onFinished?: (result: AuthenticationResult) => void
  /** Of the classic sheet's field. */
  placeholder?: string
  /** What the sheet was created with. */
  $createParams?: {onCancel?: () => void}
}

/** The system's question comes a moment after the press, so that the press is seen. */
const BIOMETRICS_DELAY = 100

/** The thinking of the authentication sheet, for both of its designs. */
export function useAuthenticationSheet({
  checklist = [],
  authType = ['biometrics', 'password'],
  validationHandler = apisLock.throwErrorIfInvalidPwd,
  onFinished,
  $createParams,
}: AuthenticationModalProps) {
  const {lockInfo, isUseCustomPwd} = useLoadLockInfo({autoFetch: true})
  const {isBiometricsEnabled} = useBiometricsComputed()
  const {availableAuthTypes, disableValidation} = filterAuthTypes(authType, {isBiometricsEnabled, isUseCustomPwd})
  const [hasBiometricsFailed, setHasBiometricsFailed] = useState(false)
  const [ticked, setTicked] = useState<readonly number[]>([])
  const [password, setPassword] = useState(APP_TEST_PWD)
  const [errorText, setErrorText] = useState('')
  const {state: isBusy, stateRef: busyRef, setRefState: setIsBusy} = useRefState(false)
  const isShown = useIsShown()

  const currentAuthType = hasBiometricsFailed ? 'password' : availableAuthTypes[0]
  const isComplete = checklist.every((_, index) => ticked.includes(index))
  // Until then a wallet with a password would look like one that has none to ask for.
  const isModeKnown = lockInfo.pwdStatus !== PasswordStatus.Unknown

  async function checkTypedPassword() {
    if (disableValidation) return password
    await validationHandler(password)
    await apisLock.updateUnlockTime()
    return password
  }

  async function checkBiometrics() {
    await sleep(BIOMETRICS_DELAY)
    return requestKeychainPassword(validationHandler)
  }

  function showFailure(error: unknown) {
    if (currentAuthType === 'biometrics') setHasBiometricsFailed(true)
    else setErrorText(toError(error).message)
  }

  async function confirm() {
    // Over a locked wallet it would take guesses that nobody counts.
    if (!isComplete || !isModeKnown || busyRef.current || !apisLock.isUnlocked()) return
    setIsBusy(true)
    const isByBiometrics = currentAuthType === 'biometrics'
    let validated: string
    try {
      validated = await (isByBiometrics ? checkBiometrics() : checkTypedPassword())
    } catch (error) {
      showFailure(error)
      setIsBusy(false)
      return
    }
    // Whoever closed the sheet or locked the wallet meanwhile has taken the confirmation back.
    if (!isShown.current || !apisLock.isUnlocked()) return
    onFinished?.({
      hasSetupCustomPassword: isUseCustomPwd,
      authType: isByBiometrics ? 'biometrics' : 'password',
      getValidatedPassword: () => validated,
    })
  }

  return {
    currentAuthType,
    hasPasswordField: currentAuthType === 'password' && !disableValidation,
    checks: checklist.map((label, index) => ({
      label,
      checked: ticked.includes(index),
      toggle: () => setTicked(ticked.includes(index) ? ticked.filter(other => other !== index) : [...ticked, index]),
    })),
    password,
    errorText,
    changePassword(text: string) {
      setPassword(text)
      setErrorText('')
    },
    isConfirmDisabled: !isComplete,
    isWaiting: isBusy || !isModeKnown,
    confirm,
    cancel: () => $createParams?.onCancel?.(),
  }
}

function useIsShown() {
  const isShown = useRef(false)
  useEffect(() => {
    isShown.current = true
    return () => {
      isShown.current = false
    }
  }, [])
  return isShown
}
