/*
 * Lets a developer write a backup of a typed seed phrase to the cloud without creating a wallet
 * from it. Phrase and password live in the state of the form, and the confirm button needs both.
 * Saving tidies the phrase, validates it and uploads it; the form closes only after the upload has
 * succeeded.
 */
import {useState} from 'react'
import {StyleSheet} from 'react-native'
import {saveMnemonicToCloud} from '@/core/backup/cloudBackups'
import {HdKeyring} from '@/core/keyring/kinds/HdKeyring'
import {FooterButtonGroup} from '@/ui/components/FooterButtonGroup'
import {NextInput} from '@/ui/components/NextInput'
import {useAction} from '@/ui/hooks/useAction'
import {toast} from '@/ui/toast/toast'
import {FormSheet} from '../../sheets/FormSheet'

/** Asks for a seed phrase and a password, and saves them as one backup in the cloud. */
export function TestBackupPrompt({visible, onClose}: {visible: boolean; onClose: () => void}) {
  return (
    <FormSheet visible={visible} title="Save a test backup" onClose={onClose}>
      <BackupForm onClose={onClose} />
    </FormSheet>
  )
}

function BackupForm({onClose}: {onClose: () => void}) {
  const [phrase, setPhrase] = useState('')
  const [password, setPassword] = useState('')
  const save = useAction(async () => {
    // Line breaks and runs of spaces from a paste become single spaces, so "one  two" on one line
    // and "three" on the next give "one two three". The password, by contrast, is used exactly as
    // typed, spaces included.
    const mnemonic = phrase.trim().split(/\s+/).join(' ')
    // Has to come before the upload: a phrase that no wallet could be restored from must not
    // become a backup.
    if (!HdKeyring.validateMnemonic(mnemonic)) throw new Error('This is not a seed phrase')
    await saveMnemonicToCloud({mnemonic, password})
    toast.success('Saved')
    onClose()
  })
  // The button tests only that both fields hold something. Whether the phrase is a real one is
  // found out on confirming.
  return (
    <>
      <NextInput.Password
        as="BottomSheetTextInput"
        fieldName="Test seed phrase"
        tipText="It replaces an earlier backup of the same phrase."
        inputProps={{value: phrase, onChangeText: setPhrase}}
      />
      <NextInput.Password
        as="BottomSheetTextInput"
        fieldName="Backup password"
        inputProps={{value: password, onChangeText: setPassword}}
      />
      <FooterButtonGroup
        style={styles.footer}
        loading={save.isBusy}
        confirmDisabled={!phrase || !password}
        onCancel={onClose}
        onConfirm={() => void save.run()}
      />
    </>
  )
}

const styles = StyleSheet.create({footer: {padding: 0}})
