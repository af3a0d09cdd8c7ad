import {useState} from 'react'
import {decryptFiles} from '@/core/backup/cloudBackups'
import {messageOf} from '@/core/foundation/errors'
import {REPORT_TIMEOUT_ACTION_KEY} from '@/core/foundation/reports/actionTiming'
import type {SheetProps} from '@/core/foundation/sheets/SheetProps'
import {sleep} from '@/core/foundation/sleep'
import {addMnemonicKeyringAndGotoSuccessScreen2024} from '@/core/keyring/apis/apiMnemonic'
import {toastAddedLate} from '@/features/importMore/toastAddedLate'
import {t, translateMessage} from '@/i18n'
import {useVisitAction} from '@/ui/hooks/useVisitAction'
import {toast} from '@/ui/toast/toast'
import {useFirstPasswordStep} from '../../procedure/useFirstPasswordStep'

type Step = 'backup_unlock' | 'backup_downloading' | 'backup_error'

/** Long enough to see that the password was right. */
const DOWNLOADING_TIME = 500
/** Nobody must miss that a wallet stayed behind. */
const SKIPPED_TOAST_TIME = 8000

/** Opens the chosen backups with their password, which need not be this wallet's, and imports their seed phrases. */
export function useRestoreFromCloud({files, onDone}: SheetProps['SEED_PHRASE_RESTORE_FROM_CLOUD']) {
  const [step, setStep] = useState<Step>('backup_unlock')
  const [{password, isWrong}, setEntry] = useState({password: '', isWrong: false})
  const deferUntilPassword = useFirstPasswordStep(REPORT_TIMEOUT_ACTION_KEY.IMPORT_SEED_PHRASE_RESTORE_CONFIRM)

  async function restore(visit: AbortSignal) {
    if (!password) return
    const phrases = (await decryptFiles({password, files})).map(({mnemonic}) => mnemonic)
    if (!phrases.length) return setEntry({password, isWrong: true})
    setStep('backup_downloading')
    await sleep(DOWNLOADING_TIME)
    const importDuring = (stay: AbortSignal) => importPhrases(phrases, files.length - phrases.length, stay)
    const isLater = await deferUntilPassword(stay => importDuring(stay).catch(showFailure), visit)
    if (!isLater) await importDuring(visit)
    onDone()
  }

  const {run: confirm, isBusy} = useVisitAction(restore, {
    onError(error) {
      setStep('backup_error')
      showFailure(error)
    },
  })

  function setPassword(text: string) {
    if (!isBusy) setEntry({password: text, isWrong: false})
  }

  return {step, password, setPassword, isWrong, isBusy, confirm}
}

async function importPhrases(phrases: string[], skipped: number, visit: AbortSignal) {
  const late = await addMnemonicKeyringAndGotoSuccessScreen2024(phrases, '', visit)
  if (late) toastAddedLate(late)
  if (!skipped) return
  toast.info(t('page.newAddress.seedPhrase.backupRestoreSkipped', {count: skipped}), {duration: SKIPPED_TOAST_TIME})
}

/** A toast, because the sheet may be gone by now. */
function showFailure(error: unknown) {
  toast.error(`${t('page.newAddress.seedPhrase.backupRestoreFailedTitle')}: ${translateMessage(messageOf(error))}`)
}
