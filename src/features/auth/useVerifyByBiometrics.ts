/*
 * Fetches the wallet password from the system keychain after a biometric check, has it validated
 * and hands it to the screen that asked. One module-level atom holds the status and the callbacks
 * of that screen, so the screen and the dialog see the same run. A screen starts with
 * `startBiometricsVerification`, which stores its callbacks and shows the dialog;
 * `verifyByBiometrics` then does the run. Aborting only sets the status to idle, which the run
 * looks at after its awaits.
 */
import {atom, useAtomValue, useSetAtom} from 'jotai'
import {useTranslation} from 'react-i18next'
import {parseValidationBehavior} from '@/core/lock/apisLock'
import {useBiometricsComputed} from '@/core/lock/hooks/biometricsState'
import {parseKeychainError} from '@/core/lock/keychain/parseKeychainError'
import {requestKeychainPassword} from '@/core/lock/keychain/requestKeychainPassword'
import type {ValidationHandler} from '@/core/lock/password/makePasswordChecks'
import {vibrate} from '@/platform/haptics'
import {toast} from '@/ui/toast/toast'

interface StubBehaviors {
  /** Refuses the password by an error. */
  validationHandler?: ValidationHandler
  onFinished?: (result: {getValidatedPassword: () => string}) => void
}

interface Verification {
  status: 'idle' | 'preparing' | 'processing' | 'success' | 'failed'
  /** Of the screen that started the last verification. */
  lastStubBehaviors: StubBehaviors
}

const verificationAtom = atom<Verification>({status: 'idle', lastStubBehaviors: {}})

const SHOW_SUCCESS_MS = 250

/** One run from the press on the icon to the answer. `onRefused` hears why the system released no password. */
const verifyAtom = atom(
  null,
  async (get, set, given: StubBehaviors | undefined, onRefused: (error: unknown) => void) => {
    const getStatus = () => get(verificationAtom).status
    const setStatus = (status: Verification['status']) => set(verificationAtom, state => ({...state, status}))
    // A second press during a run is dropped. This works because the status is set to processing
    // before the first await.
    if (getStatus() === 'processing') return
    setStatus('processing')
    // Without an argument the run uses the callbacks stored by the last start, so the dialog needs
    // to know nothing of the screen behind it.
    const behaviors = given ?? get(verificationAtom).lastStubBehaviors
    const {validationHandler} = parseValidationBehavior({validationHandler: behaviors.validationHandler})
    try {
      // Only a refusal by the keychain is reported through `onRefused`. A password that
      // `validationHandler` rejects goes straight to the outer catch, which marks the run as
      // failed without a toast.
      const password = await requestKeychainPassword().catch(error => {
        onRefused(error)
        throw error
      })
      await validationHandler(password)
      // The person may have closed the dialog meanwhile.
      if (getStatus() !== 'processing') return
      // With `onFinished` the status stays at success until the caller aborts or starts anew.
      // Without it the dialog closes itself after 250 ms, unless the status has changed by then.
      setStatus('success')
      if (behaviors.onFinished) behaviors.onFinished({getValidatedPassword: () => password})
      else setTimeout(() => getStatus() === 'success' && setStatus('idle'), SHOW_SUCCESS_MS)
    } catch {
      // Idle means that the dialog was closed during the run, and a late failure must not bring it
      // back.
      if (getStatus() !== 'idle') setStatus('failed')
    }
  },
)

/** Operates the biometrics dialog (`BiometricsStubModal`) from any screen. */
export function useVerifyByBiometrics() {
  const {status} = useAtomValue(verificationAtom)
  const setVerification = useSetAtom(verificationAtom)
  const verify = useSetAtom(verifyAtom)
  const {isBiometricsEnabled} = useBiometricsComputed()
  const {t} = useTranslation()

  function showRefusal(error: unknown) {
    const {isCancelledByUser, sysMessage} = parseKeychainError(error)
    toast.info(isCancelledByUser ? sysMessage : t('component.AuthenticationModals.processBiometrics.authFailed'))
    vibrate(100)
  }

  return {
    isProcessBiometrics: status === 'processing',
    shouldShowStubModal: status !== 'idle',
    async verifyByBiometrics(behaviors?: StubBehaviors) {
      if (isBiometricsEnabled) await verify(behaviors, showRefusal)
      else toast.info(t('component.AuthenticationModals.processBiometrics.notEnabled'))
    },
    // Replaces the whole state, so no callback of an earlier screen is left over.
    startBiometricsVerification: (behaviors: StubBehaviors) =>
      setVerification({status: 'preparing', lastStubBehaviors: {...behaviors}}),
    abortBiometricsVerification: () => setVerification(state => ({...state, status: 'idle'})),
  }
}
