/*
 * Has the person pick the asked words of the pending phrase from all its words in shuffled order,
 * and creates the wallet when they are right. The screen waits for the phrase first and mounts
 * `Verification` only once it is there. `useVerifySeedPhrase` then owns the draw, the choice and
 * the refusal, while the tiles and the dialog only show that state and report presses. A wrong
 * choice opens the dialog, from which the person can go back to the same choice or start over with
 * a new draw.
 */
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {richText} from '@/i18n/richText'
import {Button} from '@/ui/classic/Button'
import {FooterButtonScreenContainer} from '@/ui/classic/FooterButtonScreenContainer'
import {NormalScreenContainer} from '@/ui/classic/NormalScreenContainer'
import {CentredModal} from '@/ui/components/CentredModal'
import {LoadFailure} from '@/ui/components/LoadFailure'
import {Text} from '@/ui/components/Text'
import {SilentTouchableView, TouchableView} from '@/ui/components/TouchableView'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'
import {usePendingPhrase} from './usePendingPhrase'
import {useVerifySeedPhrase} from './useVerifySeedPhrase'

/** The last step of a classic creation: the proof that the phrase was written down. */
export function CreateSeedPhraseVerifyScreen() {
  const {phrase, failure, retry} = usePendingPhrase()
  // The check is drawn in the initial state of `useVerifySeedPhrase`, so that hook must not run
  // before the phrase exists. A component of its own allows this, as hooks can't be called
  // conditionally.
  if (phrase) return <Verification phrase={phrase} />
  return (
    <NormalScreenContainer>
      {failure !== undefined && <LoadFailure message={failure} onRetry={retry} />}
    </NormalScreenContainer>
  )
}

function Verification({phrase}: {phrase: string}) {
  const {t} = useTranslation()
  const {styles} = useThemeStyles(getStyles)
  // `canVerify` only says that enough words are chosen; whether they are right comes out in
  // `verify`.
  const {check, chosen, toggle, canVerify, verify, isBusy, isRefused, closeRefusal, tryAgain} =
    useVerifySeedPhrase(phrase)
  // The asked places are sorted, so [11, 2, 5] from a draw reads "#2, #5, #11", and the words must
  // be chosen in that order.
  const positions = check.askedPositions.map(position => `#${position}`).join(', ')
  return (
    <FooterButtonScreenContainer
      buttonText={t('global.next')}
      btnProps={{disabled: !canVerify, loading: isBusy}}
      onPressButton={verify}
    >
      <Text style={styles.prompt}>
        {richText('page.newAddress.seedPhrase.selectInOrder', {positions}).map(({text, tag}) => (
          <Text key={text} style={tag !== undefined && styles.accent}>
            {text}
          </Text>
        ))}
      </Text>
      <View style={styles.tiles}>
        {check.shuffledWords.map((word, index) => (
          <Tile
            // biome-ignore lint/suspicious/noArrayIndexKey: a word may come twice
            key={index}
            word={word}
            position={check.askedPositions[chosen.indexOf(index)]}
            onPress={() => toggle(index)}
          />
        ))}
      </View>
      <Refusal visible={isRefused} onClose={closeRefusal} onTryAgain={tryAgain} />
    </FooterButtonScreenContainer>
  )
}

/** A chosen word has the position that it answers. */
function Tile({word, position, onPress}: {word: string; position?: number; onPress: () => void}) {
  const {styles} = useThemeStyles(getStyles)
  // The position comes from `askedPositions[chosen.indexOf(index)]`. For a word that is not chosen
  // `indexOf` gives -1, where an array has no element, so the position is undefined. With asked
  // places [2, 5, 11] and chosen indexes [7, 0], tile 7 shows "2." and tile 0 shows "5.". Taking
  // back tile 7 moves tile 0 to the first turn, and it then shows "2.".
  const isChosen = position !== undefined
  return (
    <TouchableView
      role="checkbox"
      aria-checked={isChosen}
      style={[styles.tile, isChosen && styles.chosen]}
      onPress={onPress}
    >
      {isChosen && <Text style={[styles.position, styles.accent]}>{`${position}.`}</Text>}
      <Text style={[styles.word, isChosen && styles.accent]}>{word}</Text>
    </TouchableView>
  )
}

/**
 * The two ways out differ. `onClose` only hides the dialog and leaves the words and the choice as
 * they were, so one word can be corrected. `onTryAgain` also clears the choice and draws a new
 * check.
 */
function Refusal({visible, onClose, onTryAgain}: {visible: boolean; onClose: () => void; onTryAgain: () => void}) {
  const {styles} = useThemeStyles(getStyles)
  const {t} = useTranslation()
  const title = t('page.newAddress.seedPhrase.verifyFailed')
  return (
    <CentredModal overlayClose visible={visible} label={title} onCancel={onClose}>
      <SilentTouchableView style={styles.dialogFrame} viewStyle={styles.dialog}>
        <Text role="heading" style={styles.title}>
          {title}
        </Text>
        <Text style={styles.reason}>{t('page.newAddress.seedPhrase.wrongWords')}</Text>
        <Button title={t('page.newAddress.seedPhrase.tryAgain')} onPress={onTryAgain} />
      </SilentTouchableView>
    </CentredModal>
  )
}

/**
 * Tiles of 48% with the rest of the row between them make two columns. Their transparent border
 * keeps the size the same when a choice colours it, and the absolute position number leaves the
 * word centred.
 */
const getStyles = createGetStyles(colors => ({
  prompt: {marginVertical: 16, fontSize: 17, lineHeight: 24, fontWeight: '500', color: colors['neutral-title-1']},
  accent: {color: colors['blue-default']},
  tiles: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', rowGap: 12, paddingBottom: 20},
  tile: {
    width: '48%',
    height: 64,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 8,
    borderColor: 'transparent',
    backgroundColor: colors['neutral-card-1'],
  },
  chosen: {borderColor: colors['blue-default'], backgroundColor: colors['blue-light-1']},
  position: {position: 'absolute', left: 8, fontSize: 13},
  word: {fontSize: 17, lineHeight: 22, fontWeight: '500', color: colors['neutral-title-1']},
  dialogFrame: {width: '100%', maxWidth: 353},
  dialog: {gap: 16, padding: 20, borderRadius: 16, backgroundColor: colors['neutral-bg-1']},
  title: {fontSize: 20, lineHeight: 24, fontWeight: '500', textAlign: 'center', color: colors['neutral-title-1']},
  reason: {fontSize: 15, lineHeight: 20, textAlign: 'center', color: colors['neutral-body']},
}))
