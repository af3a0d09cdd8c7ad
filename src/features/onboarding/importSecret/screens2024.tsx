/*
 * Connects the two import hooks to one form in the 2024 design. Each screen passes its hook's
 * entry, a keyring type for the picture, a placeholder and its help. The form only displays that
 * entry: checking the secret, asking for a first password and importing all happen in the hook.
 */
import type {ReactNode} from 'react'
import {useTranslation} from 'react-i18next'
import {StyleSheet, View} from 'react-native'
import {KEYRING_TYPE} from '@/core/keyring/keyringTypes'
import {WalletIcon} from '@/ui/accounts/WalletIcon'
import {Button} from '@/ui/components/Button'
import {PasteButton} from '@/ui/import/PasteButton'
import {ScanTextArea} from '@/ui/import/ScanTextArea'
import {WizardScreen} from '../create/WizardScreen'
import {PrivateKeyHelp} from '../help/PrivateKeyHelp'
import {SeedPhraseHelp} from '../help/SeedPhraseHelp'
import {useImportPrivateKey} from './useImportPrivateKey'
import {useImportSeedPhrase} from './useImportSeedPhrase'
import type {SecretImport} from './useSecretImport'

export function ImportSeedPhraseScreen2024() {
  const {t} = useTranslation()
  // The hook is called while the props are built. That is allowed because it happens in every
  // render and under no condition.
  return (
    <SecretEntryScreen
      entry={useImportSeedPhrase('2024')}
      type={KEYRING_TYPE.HdKeyring}
      placeholder={t('page.importSeedPhrase.enterYourSeedPhrase')}
      help={<SeedPhraseHelp />}
    />
  )
}

export function ImportPrivateKeyScreen2024() {
  const {t} = useTranslation()
  return (
    <SecretEntryScreen
      entry={useImportPrivateKey('2024')}
      type={KEYRING_TYPE.SimpleKeyring}
      placeholder={t('page.newAddress.privateKey.enter2024')}
      help={<PrivateKeyHelp />}
    />
  )
}

interface SecretEntryScreenProps {
  /**
   * Must come from a hook called with '2024', or the secret would be imported without the check
   * and the password step.
   */
  entry: SecretImport
  /** Of the keyring, for its picture. */
  type: string
  placeholder: string
  help: ReactNode
}

function SecretEntryScreen({entry, type, placeholder, help}: SecretEntryScreenProps) {
  const {t} = useTranslation()
  // canConfirm is false for an empty secret and for one with a known problem. After a failed
  // import it stays true, so the same text can be tried again.
  const {text, setText, message, canConfirm, isBusy, confirm} = entry
  // While an import runs, the field is read only and the paste button has no handler, so the text
  // on the screen stays the one being imported. The field hides what is typed, and the content
  // type 'none' tells iOS that it is not one to fill in.
  return (
    <WizardScreen
      footer={<Button title={t('global.Confirm')} disabled={!canConfirm} loading={isBusy} onPress={confirm} />}
    >
      <View style={styles.body}>
        <WalletIcon type={type} />
        <ScanTextArea
          hasError={Boolean(message)}
          tipText={message}
          inputProps={{
            placeholder,
            value: text,
            onChangeText: setText,
            readOnly: isBusy,
            secureTextEntry: true,
            textContentType: 'none',
          }}
        />
        <PasteButton onPaste={isBusy ? undefined : setText} />
      </View>
      {help}
    </WizardScreen>
  )
}

const styles = StyleSheet.create({body: {flexGrow: 1, alignItems: 'center', gap: 20, paddingBottom: 20}})
