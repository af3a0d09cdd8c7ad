/*
 * Connects the two import hooks to one form in the classic design. Each screen picks its hook, its
 * questions and its placeholder, while the hook owns the text, the message and the import. Typed,
 * pasted or scanned text goes into the hook, and confirming starts the import there.
 */
import {useTranslation} from 'react-i18next'
import {StyleSheet, View} from 'react-native'
import {FooterButtonScreenContainer} from '@/ui/classic/FooterButtonScreenContainer'
import {PasteTextArea} from '@/ui/import/PasteTextArea'
import {QandASection} from '@/ui/import/QandASection'
import {useImportPrivateKey} from './useImportPrivateKey'
import {useImportSeedPhrase} from './useImportSeedPhrase'
import type {SecretImport} from './useSecretImport'

/**
 * Middle parts of translation keys, completed below with 'question' and 'answer', as in
 * 'page.newAddress.seedPhrase.whatIsASeedPhrase.question'. Without "as const" they would be plain
 * strings, and the keys could not be checked by type.
 */
const QUESTIONS = {
  seedPhrase: ['seedPhrase.whatIsASeedPhrase', 'seedPhrase.isItSafeToImportItInFerno'],
  privateKey: ['privateKey.whatIsAPrivateKey', 'privateKey.isItSafeToImportItInFerno'],
} as const

export function ImportSeedPhraseScreen() {
  const {t} = useTranslation()
  const entry = useImportSeedPhrase('classic')
  return (
    <SecretEntryScreen entry={entry} kind="seedPhrase" placeholder={t('page.newAddress.seedPhrase.enterWithSpaces')} />
  )
}

export function ImportPrivateKeyScreen() {
  const {t} = useTranslation()
  const entry = useImportPrivateKey('classic')
  return <SecretEntryScreen entry={entry} kind="privateKey" placeholder={t('page.newAddress.privateKey.enter')} />
}

interface SecretEntryScreenProps {
  entry: SecretImport
  kind: keyof typeof QUESTIONS
  placeholder: string
}

function SecretEntryScreen({entry, kind, placeholder}: SecretEntryScreenProps) {
  const {t} = useTranslation()
  // The classic design does no check before the import, so the message here is why an import
  // failed. It goes away with the next change of the text.
  const {text, setText, message, isBusy, confirm} = entry
  return (
    <FooterButtonScreenContainer buttonText={t('global.Confirm')} btnProps={{loading: isBusy}} onPressButton={confirm}>
      <View style={styles.body}>
        <PasteTextArea
          enableScan
          value={text}
          placeholder={placeholder}
          error={message}
          onChange={isBusy ? undefined : setText}
        />
        {QUESTIONS[kind].map(name => (
          <QandASection
            key={name}
            question={t(`page.newAddress.${name}.question`)}
            answer={t(`page.newAddress.${name}.answer`)}
          />
        ))}
      </View>
    </FooterButtonScreenContainer>
  )
}

const styles = StyleSheet.create({body: {gap: 24, paddingTop: 8, paddingBottom: 20}})
