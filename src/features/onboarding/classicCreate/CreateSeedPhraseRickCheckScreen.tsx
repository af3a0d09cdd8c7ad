/*
 * Holds back the way to the seed phrase until every listed risk has been ticked.
 * `useQuestionsCheck` joins the fixed question numbers with the ticks kept in state and derives
 * from them both the rows and whether all are ticked. A press on a row flips its tick by number,
 * and the next render enables or disables the footer button accordingly. The ticks live only in
 * this screen's state, so a newly mounted screen starts with none.
 */
import {useState} from 'react'
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {navigate} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import {FooterButtonScreenContainer} from '@/ui/classic/FooterButtonScreenContainer'
import {RoundCheck} from '@/ui/classic/RoundCheck'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'

/**
 * Each number is the end of a translation key, `importQuestion1` to `importQuestion3`, and also
 * the key of its tick. Another question needs a text under the matching key. `as const` keeps the
 * numbers as literal types, so the keys built from them stay literal too.
 */
const QUESTIONS = [1, 2, 3] as const

/** The risks of a seed phrase, each to be ticked before it is shown. */
export function CreateSeedPhraseRickCheckScreen() {
  const {styles} = useThemeStyles(getStyles)
  const {t} = useTranslation()
  const {questionChecks, isAllChecked, toggleCheckedByIndex} = useQuestionsCheck()
  return (
    <FooterButtonScreenContainer
      buttonText={t('page.newAddress.seedPhrase.showSeedPhrase')}
      btnProps={{disabled: !isAllChecked}}
      onPressButton={() => navigate(RootNames.StackAddress, {screen: RootNames.CreateMnemonicBackup})}
    >
      <View style={styles.body}>
        <Text role="heading" style={styles.tips}>
          {t('page.newAddress.seedPhrase.riskTips')}
        </Text>
        {questionChecks.map(({index, content, checked}) => (
          <CheckboxItem key={index} label={content} checked={checked} onPress={() => toggleCheckedByIndex(index)} />
        ))}
      </View>
    </FooterButtonScreenContainer>
  )
}

/**
 * Keeps no state of its own: the whole row is the checkbox, and `RoundCheck` only mirrors
 * `checked`.
 */
function CheckboxItem({label, checked, onPress}: {label: string; checked: boolean; onPress: () => void}) {
  const {styles} = useThemeStyles(getStyles)
  return (
    <TouchableView
      role="checkbox"
      aria-checked={checked}
      style={[styles.row, checked && styles.checked]}
      onPress={onPress}
    >
      <RoundCheck checked={checked} />
      <Text style={styles.label}>{label}</Text>
    </TouchableView>
  )
}

/**
 * `isAllChecked` is derived on each render and not stored, so it can't disagree with the rows.
 * With `{1: true, 2: true}` the third question falls back to false and the button stays disabled.
 */
function useQuestionsCheck() {
  const {t} = useTranslation()
  // Starts empty; a number that is missing counts as not ticked.
  const [ticked, setTicked] = useState<Partial<Record<number, boolean>>>({})
  const questionChecks = QUESTIONS.map(index => ({
    index,
    content: t(`page.newAddress.seedPhrase.importQuestion${index}`),
    checked: ticked[index] ?? false,
  }))
  return {
    questionChecks,
    isAllChecked: questionChecks.every(({checked}) => checked),
    // Works from the last state, so quick presses on several rows don't overwrite each other. A
    // missing entry is undefined, which the first press turns into true.
    toggleCheckedByIndex: (index: number) => setTicked(last => ({...last, [index]: !last[index]})),
  }
}

/**
 * The row has a transparent border from the start, so ticking it changes only the colour and does
 * not shift the layout.
 */
const getStyles = createGetStyles(colors => ({
  body: {gap: 12, paddingVertical: 20},
  tips: {marginBottom: 12, fontSize: 17, lineHeight: 22, fontWeight: '500', color: colors['neutral-title-1']},
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 72,
    padding: 16,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: 'transparent',
    backgroundColor: colors['neutral-card-1'],
  },
  checked: {borderColor: colors['blue-default']},
  label: {flex: 1, fontSize: 15, lineHeight: 20, color: colors['neutral-title-1']},
}))
