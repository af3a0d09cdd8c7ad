/*
 * Shows the pending seed phrase as a numbered grid with a button to copy it, under a warning about
 * keeping it. The phrase is not passed in by navigation but read through `usePendingPhrase`, so it
 * has to be generated before this screen opens. Until it arrives only the warning stands above the
 * footer button, and a failed read puts a message with a retry in its place. The footer button
 * leads on to the verification, which reads the same pending phrase again.
 */
import {useTranslation} from 'react-i18next'
import {StyleSheet, View} from 'react-native'
import {navigate} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import {CopyAddressIcon} from '@/ui/accounts/CopyAddressIcon'
import {FooterButtonScreenContainer} from '@/ui/classic/FooterButtonScreenContainer'
import {LoadFailure} from '@/ui/components/LoadFailure'
import {Text} from '@/ui/components/Text'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'
import {toastSecretCopied, WarningBox} from '../secrets/SecretScreen'
import {usePendingPhrase} from './usePendingPhrase'

/** Shows the new seed phrase, to be written down. */
export function CreateSeedPhraseBackupScreen() {
  const {styles} = useThemeStyles(getStyles)
  const {t} = useTranslation()
  // Called without an argument, the hook reads the phrase that is already waiting and makes no new
  // one. An empty result counts as a failure there, so `phrase` is never an empty string here.
  const {phrase, failure, retry} = usePendingPhrase()
  return (
    <FooterButtonScreenContainer
      buttonText={t('page.newAddress.seedPhrase.saved')}
      onPressButton={() => navigate(RootNames.StackAddress, {screen: RootNames.CreateMnemonicVerify})}
    >
      <View style={styles.body}>
        <WarningBox text={t('page.newAddress.seedPhrase.backupTips')} />
        {failure !== undefined && <LoadFailure message={failure} onRetry={retry} />}
        {phrase ? (
          <>
            <WordsMatrix words={phrase.split(' ')} />
            <View style={styles.copy}>
              <CopyAddressIcon
                address={phrase}
                title={t('page.newAddress.seedPhrase.copy')}
                titleStyle={styles.copyText}
                onToastSucess={toastSecretCopied}
              />
            </View>
          </>
        ) : null}
      </View>
    </FooterButtonScreenContainer>
  )
}

/**
 * Lays the words out in two columns, read row by row. Even indexes are in the left column and draw
 * the line between the columns; all but the last two words draw a line below. With 12 words,
 * indexes 0 to 9 get the lower line, and 10 and 11 form the open last row. This takes an even
 * number of words for granted.
 */
function WordsMatrix({words}: {words: readonly string[]}) {
  const {styles} = useThemeStyles(getStyles)
  return (
    <View style={styles.grid}>
      {words.map((word, index) => (
        <View
          // biome-ignore lint/suspicious/noArrayIndexKey: a word may come twice
          key={index}
          style={[styles.cell, index % 2 === 0 && styles.left, index < words.length - 2 && styles.upper]}
        >
          <Text style={styles.number}>{`${index + 1}.`}</Text>
          <Text style={styles.word}>{word}</Text>
        </View>
      ))}
    </View>
  )
}

/**
 * The cell width of 50% with wrapping is what makes two columns, so it must change together with
 * the index arithmetic in `WordsMatrix`. The number is positioned absolutely to keep the word in
 * the middle of its cell.
 */
const getStyles = createGetStyles(colors => ({
  body: {gap: 20, paddingTop: 8, paddingBottom: 20},
  grid: {flexDirection: 'row', flexWrap: 'wrap', borderRadius: 8, backgroundColor: colors['neutral-card-1']},
  cell: {width: '50%', height: 64, alignItems: 'center', justifyContent: 'center', borderColor: colors['neutral-line']},
  left: {borderRightWidth: StyleSheet.hairlineWidth},
  upper: {borderBottomWidth: StyleSheet.hairlineWidth},
  number: {position: 'absolute', top: 8, left: 10, fontSize: 12, color: colors['neutral-foot']},
  word: {fontSize: 17, lineHeight: 22, fontWeight: '500', color: colors['neutral-title-1']},
  copy: {alignItems: 'center'},
  copyText: {fontSize: 14, color: colors['neutral-body']},
}))
