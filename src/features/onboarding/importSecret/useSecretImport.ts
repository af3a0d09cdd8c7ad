import {useIsFocused} from '@react-navigation/native'
import {useState} from 'react'
import {Keyboard} from 'react-native'
import {messageOf} from '@/core/foundation/errors'
import {sleep} from '@/core/foundation/sleep'
import {useImportingToast} from '@/features/importMore/useImportingToast'
import {useScannedText} from '@/features/scanner/useScanner'
import {translateMessage} from '@/i18n'
import {useVisitAction} from '@/ui/hooks/useVisitAction'
import {type ConfirmStep, useFirstPasswordStep} from '../procedure/useFirstPasswordStep'
import type {Design} from '../success/openImportSuccess'

/** What differs between the import of a seed phrase and that of a private key. */
interface SecretKind {
  /** The secret in what was entered. */
  read: (text: string) => string
  /** What is wrong with it. The classic screens do not ask. */
  findProblem: (secret: string) => string | undefined
  /** Stores it and leads on. True when the screen is done with it. */
  importSecret: (secret: string, visit: AbortSignal) => Promise<boolean>
  /** Says better than the failure itself why it was refused. */
  explainFailure?: (secret: string) => string | undefined
  confirmStep: ConfirmStep
  /** A toast says that it is under way. */
  isSlow?: boolean
}

interface Entry {
  text: string
  /** What is wrong with the text: it must change first. */
  problem?: string
  /** Why the import failed: the same text can be tried again. */
  failure?: string
}

export type SecretImport = ReturnType<typeof useSecretImport>

/** The entry and import of a secret. The 2024 screens check it first, and import it only once there is a password. */
export function useSecretImport(design: Design, kind: SecretKind) {
  const [{text, problem, failure}, setEntry] = useState<Entry>({text: ''})
  const deferUntilPassword = useFirstPasswordStep(kind.confirmStep)
  const showToast = useImportingToast(useIsFocused())
  const secret = kind.read(text)

  /** An import that waited for the password may end when another text has been entered. */
  function update(entry: Entry) {
    setEntry(now => (now.text === text ? entry : now))
  }

  function showFailure(error: unknown) {
    update({text, failure: kind.explainFailure?.(secret) ?? translateMessage(messageOf(error))})
  }

  async function importDuring(visit: AbortSignal) {
    // A classic screen stays under those that follow, and must not keep the secret.
    if (await kind.importSecret(secret, visit)) update({text: ''})
  }

  async function checkAndImport(visit: AbortSignal) {
    // It would cover what may be wrong with the text.
    Keyboard.dismiss()
    const found = design === '2024' ? kind.findProblem(secret) : undefined
    setEntry({text, problem: found})
    if (found) return
    if (design === '2024' && (await deferUntilPassword(stay => importDuring(stay).catch(showFailure), visit))) return
    const hideToast = kind.isSlow ? showToast() : undefined
    // The busy state is drawn before the keys are derived.
    await sleep(10)
    await importDuring(visit).finally(hideToast)
  }

  const {run: confirm, isBusy} = useVisitAction(checkAndImport, {onError: showFailure})

  function setText(next: string) {
    if (!isBusy) setEntry({text: next})
  }
  useScannedText(setText)

  return {text, setText, message: problem ?? failure, canConfirm: secret !== '' && !problem, isBusy, confirm}
}
