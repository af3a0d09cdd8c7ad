import {useState} from 'react'
import {ScrollView} from 'react-native'
import {naviPush} from '@/core/foundation/navigation/navigationPort'
import {importPrivateKey} from '@/core/keyring/apis/apiPrivateKey'
import {secretHolder} from '@/core/keyring/secretHolder'
import type {AuthenticationResult} from '@/core/lock/AuthenticationPrompt'
import {saveAutoLockTime} from '@/core/lock/apisAutoLock'
import {requestLockWalletAndBackToUnlockScreen} from '@/core/lock/autoLock/requestLockWalletAndBackToUnlockScreen'
import {usePasswordStatus} from '@/core/lock/hooks/appLockState'
import {useToggleShowAutoLockCountdown} from '@/core/lock/hooks/floatingView'
import {PasswordStatus} from '@/core/lock/password/PasswordStatus'
import {AuthButton} from '@/features/auth/AuthButton'
import {AuthenticationModal} from '@/features/auth/AuthenticationModal'
import {AuthenticationModal2024} from '@/features/auth/AuthenticationModal2024'
import {useManagePasswordOnSettings} from '@/features/auth/managePasswordSheets'
import {useVerifyByBiometrics} from '@/features/auth/useVerifyByBiometrics'
import {ManagePasswordSheetModal} from '@/features/lock/ManagePasswordSheetModal'
import {ResetPasswordAndKeyringsSheetModal} from '@/features/lock/ResetPasswordAndKeyringsSheetModal'
import {Button} from '@/ui/components/Button'
import {Text} from '@/ui/components/Text'
import {useAppTheme} from '@/ui/theme/useAppTheme'

const PRIVATE_KEY = 'ac0974bec39a17e36ba4a6b4d238ff944bacb478cbed5efcae784d7bf4f2ff80'

/** A button for everything that asks for the password, and what came of it. */
export function LockBench() {
  const {pwdStatus} = usePasswordStatus()
  const sheets = useManagePasswordOnSettings()
  const {startBiometricsVerification} = useVerifyByBiometrics()
  const {toggleShowAutoLockCountdown} = useToggleShowAutoLockCountdown()
  const {toggleThemeMode} = useAppTheme()
  const [outcomes, setOutcomes] = useState<string[]>([])
  const note = (outcome: string) => setOutcomes(known => [...known, outcome])
  const noteResult = ({authType, hasSetupCustomPassword, getValidatedPassword}: AuthenticationResult) =>
    note([authType, hasSetupCustomPassword, getValidatedPassword()].join(' '))

  const actions = {
    'Add a key': () => importPrivateKey(PRIVATE_KEY).then(() => note('added')),
    'Set password': () => naviPush('StackSettings', {screen: 'SetPassword'}),
    'Confirm deletion': () =>
      AuthenticationModal2024.show({
        title: 'Delete address',
        description: 'The address leaves this device. You need its seed phrase to bring it back.',
        checklist: ['I have a backup of my seed phrase', 'I know that nobody else has one'],
        onFinished: noteResult,
        onCancel: () => note('cancelled'),
      }),
    'Confirm plainly': () => AuthenticationModal2024.show({title: 'Save to whitelist', onFinished: noteResult}),
    'Confirm classically': () =>
      AuthenticationModal.show({title: 'Back up seed phrase', checklist: ['Nobody looks'], onFinished: noteResult}),
    'Clear password': sheets.openManagePasswordSheetModal,
    'Reset wallet': sheets.openResetPasswordAndKeyringSheetModal,
    'Verify by biometrics': () => startBiometricsVerification({}),
    'Look at a secret': () =>
      naviPush('StackAddress', {
        screen: 'BackupMnemonic',
        params: {secret: secretHolder.put({mnemonics: 'some words'})},
      }),
    'Lock soon': () => saveAutoLockTime(5000),
    Lock: requestLockWalletAndBackToUnlockScreen,
    'Show countdown': () => toggleShowAutoLockCountdown(),
    'Next theme': () => toggleThemeMode(),
  }

  return (
    <ScrollView contentContainerStyle={{gap: 8, padding: 20, paddingTop: 60}}>
      <Text>Password: {PasswordStatus[pwdStatus]}</Text>
      <Text>Outcomes: {outcomes.join(', ') || 'none'}</Text>
      {Object.entries(actions).map(([title, run]) => (
        <Button key={title} title={title} buttonStyle={{height: 36}} onPress={() => void run()} />
      ))}
      <AuthButton title="Send" authTitle="Confirm sending" syncUnlockTime onFinished={() => note('sent')} />
      <ManagePasswordSheetModal />
      <ResetPasswordAndKeyringsSheetModal />
    </ScrollView>
  )
}
