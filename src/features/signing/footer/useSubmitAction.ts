import {useSyncExternalStore} from 'react'
import {useTranslation} from 'react-i18next'
import {isUnlocked, unlockTimeEvent, updateUnlockTime} from '@/core/lock/apisLock'
import {usePasswordStatus} from '@/core/lock/hooks/appLockState'
import {useBiometricsComputed} from '@/core/lock/hooks/biometricsState'
import {isConfirmedByBiometrics} from '@/core/lock/keychain/isConfirmedByBiometrics'
import {isAuthenticationStale} from '@/core/signing/footer/isAuthenticationStale'
import {AuthenticationModal} from '@/features/auth/AuthenticationModal'
import {RcIconKeychainFaceIdCC, RcIconKeychainFingerprintCC, RcIconPasswordCC} from '@/features/auth/keychainIcons'

/** The last step before a signature: the owner proves who they are, unless they did so a short while ago. */
export function useSubmitAction() {
  const {t} = useTranslation()
  const {isUseBuiltinPwd} = usePasswordStatus()
  const {isBiometricsEnabled, isFaceID} = useBiometricsComputed()
  // Until it is known that there is no password to ask for, one is asked for.
  const isProtected = !isUseBuiltinPwd || isBiometricsEnabled
  const looksDue = useSyncExternalStore(followAuthentications, isAuthenticationStale) && isProtected
  const BiometryIcon = isFaceID ? RcIconKeychainFaceIdCC : RcIconKeychainFingerprintCC
  const MeansIcon = isBiometricsEnabled ? BiometryIcon : RcIconPasswordCC

  /** Tells whether the person may sign. It looks at the clock anew: the button may have been drawn long ago. */
  async function onPress(): Promise<boolean> {
    if (!isProtected || !isAuthenticationStale()) return true
    const isRecognised = isBiometricsEnabled && (await isConfirmedByBiometrics())
    // The wallet may have locked under the system's question.
    if (!isUnlocked()) return false
    if (!isRecognised) return askForPassword(t('page.signFooterBar.confirmWithPassword'))
    await updateUnlockTime()
    return true
  }

  return {
    submitText: t(`page.signFooterBar.${looksDue && !isBiometricsEnabled ? 'confirmWithPassword' : 'confirm'}`),
    SubmitIcon: looksDue ? MeansIcon : undefined,
    onPress,
  }
}

function followAuthentications(onChange: () => void) {
  unlockTimeEvent.on('authenticated', onChange)
  return () => void unlockTimeEvent.off('authenticated', onChange)
}

/** The sheet itself notes the time of a right password. */
function askForPassword(title: string): Promise<boolean> {
  return new Promise(resolve => {
    const giveUp = () => resolve(false)
    void AuthenticationModal.show({
      title,
      authType: ['password'],
      onFinished: () => resolve(true),
      onCancel: giveUp,
      bottomSheetModalProps: {enableDynamicSizing: true, onDismiss: giveUp},
    })
  })
}
