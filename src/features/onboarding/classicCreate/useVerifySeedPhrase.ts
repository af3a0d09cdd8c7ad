/*
 * Keeps the state of one word check and, when the chosen words are right, creates the wallet from
 * the phrase.
 */
import {useState} from 'react'
import {addMnemonicKeyringAndGotoSuccessScreen} from '@/core/keyring/apis/apiMnemonic'
import {toastAddedLate} from '@/features/importMore/toastAddedLate'
import {useVisitAction} from '@/ui/hooks/useVisitAction'
import {drawWordCheck, isComplete, isRightChoice, toggleChoice} from '../backup/wordCheck'

/** Asks for three words of the phrase. The right ones create its wallet. */
export function useVerifySeedPhrase(phrase: string) {
  const words = phrase.split(' ')
  // Drawn in an initializer, so the order holds across renders; `chosen` stores indexes into it.
  const [check, setCheck] = useState(() => drawWordCheck(words))
  const [chosen, setChosen] = useState<readonly number[]>([])
  const [isRefused, setIsRefused] = useState(false)

  const {run: verify, isBusy} = useVisitAction(async visit => {
    // A wrong choice ends here, before anything is stored.
    if (!isRightChoice(words, check, chosen)) return setIsRefused(true)
    const late = await addMnemonicKeyringAndGotoSuccessScreen(phrase, '', visit)
    if (late) toastAddedLate(late)
  })

  return {
    check,
    chosen,
    toggle: (index: number) => setChosen(toggleChoice(chosen, index)),
    canVerify: isComplete(chosen),
    verify,
    isBusy,
    isRefused,
    closeRefusal: () => setIsRefused(false),
    // The old indexes mean nothing in a new shuffle, so the choice is cleared together with the
    // draw.
    tryAgain() {
      setIsRefused(false)
      setChosen([])
      setCheck(drawWordCheck(words))
    },
  }
}
