import {useState} from 'react'
import {APP_TEST_PWD} from '@/core/foundation/config/constants'
import {toError} from '@/core/foundation/errors'
import {sleep} from '@/core/foundation/sleep'
import type {AuthenticationPrompt} from '@/core/lock/AuthenticationPrompt'
import {isUnlocked, throwErrorIfInvalidPwd, updateUnlockTime} from '@/core/lock/apisLock'
import {useBiometricsComputed} from '@/core/lock/hooks/biometricsState'
import {useLoadLockInfo} from '@/core/lock/hooks/useLoadLockInfo'
import {requestKeychainPassword} from '@/core/lock/keychain/requestKeychainPassword'
import {PasswordStatus} from '@/core/lock/password/PasswordStatus'
import {translateMessage} from '@/i18n'
import {useAction} from '@/ui/hooks/useAction'
import {useVisit} from '@/ui/hooks/useVisit'
import {filterAuthTypes} from '../authTypes'

export interface AuthenticationModalProps extends AuthenticationPrompt {
  /** What the sheet was created with. */
  $createParams?: AuthenticationPrompt
}

/** The system's question comes a moment after the press, so that the press is seen. */
const BIOMETRICS_DELAY = 100

const ALWAYS_TYPED: ReturnType<typeof filterAuthTypes> = {availableAuthTypes: ['password'], disableValidation: false}

/** The thinking of the authentication sheet, for both of its designs. */
export function useAuthenticationSheet({
  checklist = [],
  authType = ['biometrics', 'password'],
  validationHandler,
  asksOtherSecret = false,
  onFinished,
  $createParams,
}: AuthenticationModalProps) {
  const {lockInfo, isUseCustomPwd} = useLoadLockInfo({autoFetch: true})
  const {isBiometricsEnabled} = useBiometricsComputed()
  const {availableAuthTypes, disableValidation} = asksOtherSecret
    ? ALWAYS_TYPED
    : filterAuthTypes(authType, {isBiometricsEnabled, isUseCustomPwd})
  const [hasBiometricsFailed, setHasBiometricsFailed] = useState(false)
  const [ticked, setTicked] = useState<readonly number[]>([])
  const [password, setPassword] = useState(asksOtherSecret ? '' : APP_TEST_PWD)
  const [errorText, setErrorText] = useState('')
  const getVisit = useVisit()
  const validate = validationHandler ?? throwErrorIfInvalidPwd

  const currentAuthType = hasBiometricsFailed ? 'password' : availableAuthTypes[0]
  const isComplete = checklist.every((_, index) => ticked.includes(index))
  // Until then a wallet with a password would look like one that has none to ask for.
  const isModeKnown = lockInfo.pwdStatus !== PasswordStatus.Unknown

  async function checkTypedPassword() {
    if (disableValidation) return password
    await validate(password)
    await updateUnlockTime()
    return password
  }

  async function checkBiometrics() {
    await sleep(BIOMETRICS_DELAY)
    return requestKeychainPassword(validate)
  }

  function showFailure(error: unknown) {
    if (currentAuthType === 'biometrics') setHasBiometricsFailed(true)
    else setErrorText(translateMessage(toError(error).message))
  }

  const isByBiometrics = currentAuthType === 'biometrics'
  const check = useAction(isByBiometrics ? checkBiometrics : checkTypedPassword, {onError: showFailure, once: true})

  async function confirm() {
    // Over a locked wallet it would take guesses that nobody counts.
    if (!isComplete || !isModeKnown || !isUnlocked()) return
    const visit = getVisit()
    const validated = await check.run()
    if (validated === undefined) return
    // Whoever closed the sheet or locked the wallet meanwhile has taken the confirmation back.
    if (visit.aborted || !isUnlocked()) return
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
    isWaiting: check.isBusy || !isModeKnown,
    confirm,
    cancel: () => $createParams?.onCancel?.(),
  }
}
