/*
 * Leads from a covered phrase to the readable one and on to a check, and creates the wallet once
 * that is passed. The phrase and createWallet come from the same hook, so the words checked are
 * those that it gave out. It gets onConfirm as its onCreated, which ties the end of the sheet to
 * the creation and not to the check. The view moves only forwards.
 */
import {BottomSheetScrollView} from '@gorhom/bottom-sheet'
import {useState} from 'react'
import {useTranslation} from 'react-i18next'
import type {TextIn} from '@/i18n'
import {Button} from '@/ui/components/Button'
import {Text} from '@/ui/components/Text'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {toast} from '@/ui/toast/toast'
import {BackupStep} from './BackupStep'
import {HiddenWords} from './HiddenWords'
import {useCreateBackedUpWallet} from './useCreateBackedUpWallet'
import {WordsMatrix} from './WordsMatrix'
import {drawWordCheck, isComplete, isRightChoice, toggleChoice} from './wordCheck'

interface SeedPhraseProps {
  /**
   * Only handed on to useCreateBackedUpWallet; the steps shown here are the same with and without
   * it.
   */
  delaySetPassword?: boolean
  /** The words were checked, and the wallet is stored. */
  onConfirm: () => void
}

/** Shows the seed phrase to write it down, then checks three of its words and creates the wallet. */
export function SeedPhrase({delaySetPassword, onConfirm}: SeedPhraseProps) {
  const {t} = useTranslation()
  const text = (name: TextIn<'page.nextComponent.createNewAddress'>) => t(`page.nextComponent.createNewAddress.${name}`)
  const {mnemonics, isCreating, createWallet} = useCreateBackedUpWallet({delaySetPassword, onCreated: onConfirm})
  // Counts on single spaces: two in a row would yield an empty word, which WordsMatrix draws
  // without a number.
  const words = mnemonics.split(' ')
  // Kept only in this component, so each time it is mounted the words are covered again.
  const [view, setView] = useState<'hidden' | 'written' | 'checked'>('hidden')

  if (view === 'hidden') {
    return (
      <BackupStep title={text('WriteDownSeedPhrase')} tip={text('WriteSeedPhrase')}>
        <HiddenWords count={words.length} onReveal={() => setView('written')} />
      </BackupStep>
    )
  }
  if (view === 'written') {
    return (
      <BackupStep
        title={text('WriteDownSeedPhrase')}
        tip={text('WriteSeedPhrase')}
        button={<Button title={text('savedPhrase')} onPress={() => setView('checked')} />}
      >
        <BottomSheetScrollView>
          <WordsMatrix words={words} />
        </BottomSheetScrollView>
      </BackupStep>
    )
  }
  // VerifyWords is mounted only now, so its first draw is made when the person has left the
  // readable words.
  return <VerifyWords words={words} isCreating={isCreating} onVerified={createWallet} />
}

interface VerifyWordsProps {
  words: readonly string[]
  isCreating: boolean
  onVerified: () => void
}

function VerifyWords({words, isCreating, onVerified}: VerifyWordsProps) {
  const {t} = useTranslation()
  const text = (name: TextIn<'page.nextComponent.createNewAddress'>) => t(`page.nextComponent.createNewAddress.${name}`)
  // Drawn in an initializer, so once per mount. A draw in each render would shuffle the words anew
  // at every tap, and the chosen indexes would point to other words.
  const [check, setCheck] = useState(() => drawWordCheck(words))
  // Indexes into check.shuffledWords in the order of the taps, not the words themselves, since a
  // word may come twice. With asked positions 3, 7, 11 and a choice of [5, 0, 8], cell 5 shows
  // number 3, cell 0 number 7 and cell 8 number 11.
  const [chosen, setChosen] = useState<readonly number[]>([])

  // The button lets this run only for a complete choice. After a right one the choice stays as it
  // is: while isCreating is true, taps on the words are ignored and the button shows that it is
  // loading.
  function verify() {
    if (isRightChoice(words, check, chosen)) {
      onVerified()
      return
    }
    // At its usual place it would cover the new positions.
    toast.error(text('verificationFailed'), {position: toast.positions.BOTTOM})
    // A failed try gets a new draw, with its own positions and order. The old indexes mean nothing
    // in it, so the choice must be emptied in the same step.
    setCheck(drawWordCheck(words))
    setChosen([])
  }

  return (
    <BackupStep
      title={text('VerifyDownSeedPhrase')}
      tip={
        <>
          {text('selectWords')}
          <AskedPositions positions={check.askedPositions} />
          {text('inOrder')}
        </>
      }
      button={<Button title={text('Verify')} disabled={!isComplete(chosen)} loading={isCreating} onPress={verify} />}
    >
      <BottomSheetScrollView>
        <WordsMatrix
          isSelectIng
          words={check.shuffledWords}
          shuffledNumbers={check.askedPositions}
          selectArr={chosen}
          onSelect={index => !isCreating && setChosen(toggleChoice(chosen, index))}
        />
      </BottomSheetScrollView>
    </BackupStep>
  )
}

/**
 * Takes the first three positions and passes them to the translation by name, so each language can
 * build its own phrase around them. It is nested in the Text of the tip and continues its line.
 */
function AskedPositions({positions: [first, second, third]}: {positions: readonly number[]}) {
  const {t} = useTranslation()
  const {colors2024} = useTheme2024()
  return (
    <Text style={{fontWeight: '700', fontFamily: 'SF Pro Rounded', color: colors2024['brand-default']}}>
      {t('page.nextComponent.createNewAddress.positions', {first, second, third})}
    </Text>
  )
}
