import {useTranslation} from 'react-i18next'
import {isUnlocked, updateUnlockTime} from '@/core/lock/apisLock'
import {isConfirmedByBiometrics} from '@/core/lock/keychain/isConfirmedByBiometrics'
import {Button, type ButtonProps} from '@/ui/components/Button'
import {useVisitAction} from '@/ui/hooks/useVisitAction'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {AuthenticationModal2024} from './AuthenticationModal2024'
import {RcIconPasswordCC} from './keychainIcons'
import {BiometricsIcon} from './prompt/BiometricsIcon'
import {useBiometrics} from './useBiometrics'

export interface AuthButtonProps extends ButtonProps {
  /** The action. Disable the button while it runs. */
  onFinished?: () => void
  /** Runs first on every press. */
  onBeforeAuth?: () => void
  /** A press has ended without the action, whichever way the person took out of it. */
  onCancel?: () => void
  /** Title of the password sheet. */
  authTitle?: string
  /** The action needs a fresh authentication, as signing does. */
  syncUnlockTime?: boolean
}

/** Runs its action once the person has proved to be the owner: by biometrics, or else with the password. */
export function AuthButton({
  onFinished,
  onBeforeAuth,
  onCancel,
  authTitle,
  syncUnlockTime = false,
  ...button
}: AuthButtonProps) {
  const iconColor = useTheme2024().colors2024['neutral-InvertHighlight']
  const {t} = useTranslation()
  const {isBiometricsEnabled} = useBiometrics({autoFetch: true}).computed

  async function finish(visit: AbortSignal) {
    if (syncUnlockTime) await updateUnlockTime()
    if (visit.aborted) onCancel?.()
    else onFinished?.()
  }

  function askForPassword(visit: AbortSignal) {
    void AuthenticationModal2024.show({
      title: authTitle || t('page.addressDetail.add-to-whitelist'),
      authType: ['password'],
      onFinished: () => void finish(visit),
      onCancel,
      bottomSheetModalProps: {enableDynamicSizing: true, onDismiss: onCancel},
    })
  }

  const {run: authenticate} = useVisitAction(async visit => {
    onBeforeAuth?.()
    const isConfirmed = isBiometricsEnabled && (await isConfirmedByBiometrics())
    // The wallet may have locked under the system's question.
    if (visit.aborted || !isUnlocked()) onCancel?.()
    else if (isConfirmed) await finish(visit)
    else askForPassword(visit)
  })

  return (
    <Button
      icon={
        isBiometricsEnabled ? (
          <BiometricsIcon size={22} color={iconColor} />
        ) : (
          <RcIconPasswordCC width={22} height={22} color={iconColor} />
        )
      }
      onPress={authenticate}
      {...button}
    />
  )
}
