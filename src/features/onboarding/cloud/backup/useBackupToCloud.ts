import {sha256} from '@noble/hashes/sha2.js'
import {bytesToHex, utf8ToBytes} from '@noble/hashes/utils.js'
import {useState} from 'react'
import {useTranslation} from 'react-i18next'
import {saveAndVerifyBackup} from '@/core/backup/saveAndVerifyBackup'
import {keyringService} from '@/core/container'
import {APP_TEST_PWD} from '@/core/foundation/config/constants'
import {getKeyringByMnemonic} from '@/core/keyring/apis/apiMnemonic'
import {t as translateNow} from '@/i18n'
import {reportError} from '@/platform/crashReports'
import {useVisitAction} from '@/ui/hooks/useVisitAction'
import {toast} from '@/ui/toast/toast'
import {cloudTexts} from '../cloudTexts'

interface BackupOptions {
  mnemonic: string
  /** Knows the password that the wallet is about to get. The present one would open the backup, but be forgotten soon. */
  isPendingPassword?: (text: string) => boolean
  /** Runs when the password is accepted. False ends the backup before anything reaches the cloud. */
  prepare: (visit: AbortSignal) => boolean | Promise<boolean>
  /** Stores the wallet and leads on. */
  createWallet: (visit: AbortSignal) => Promise<void>
  /** Whether the person can still create the wallet: only the sheet was closed, not what lies below it. */
  isWaiting: () => boolean | Promise<boolean>
  onFailure?: () => void
}

type Step = 'backup_unlock' | 'backup_uploading' | 'backup_success' | 'backup_error'

export type BackupToCloud = ReturnType<typeof useBackupToCloud>

/** Backs a new seed phrase up under the wallet's password. Its wallet is created only once the backup was read back. */
export function useBackupToCloud(options: BackupOptions) {
  const {mnemonic, isPendingPassword, prepare, createWallet, isWaiting, onFailure} = options
  const {t} = useTranslation()
  const [step, setStep] = useState<Step>('backup_unlock')
  const [{password, isWrong}, setEntry] = useState({password: APP_TEST_PWD, isWrong: false})

  async function backUp(visit: AbortSignal) {
    if (!password) return
    const isAccepted = await (isPendingPassword ?? opensVault)(password)
    if (visit.aborted) return
    if (!isAccepted) {
      setEntry({password, isWrong: true})
      setStep('backup_unlock')
      return
    }
    if (!(await prepare(visit))) return
    setStep('backup_uploading')
    await saveAndVerifyBackup({mnemonic, password})
    if (visit.aborted) return tellOfLeftBackup(mnemonic, isWaiting)
    setStep('backup_success')
    await createWallet(visit)
  }

  const {run: confirm, isBusy} = useVisitAction(backUp, {
    // An upload goes on when its sheet is closed. Whoever opens it again waits for that, and hears of one end at a time.
    key: `back up ${bytesToHex(sha256(utf8ToBytes(mnemonic)))}`,
    onError(error) {
      reportError(error)
      setStep('backup_error')
      onFailure?.()
    },
  })

  function setPassword(text: string) {
    if (!isBusy) setEntry({password: text, isWrong: false})
  }

  return {step, password, setPassword, error: isWrong ? t('page.unlock.password.error') : undefined, isBusy, confirm}
}

/** Whoever left the upload may be writing the phrase down, or have its wallet by now. */
async function tellOfLeftBackup(mnemonic: string, isWaiting: BackupOptions['isWaiting']) {
  const {name, successKey} = cloudTexts()
  // A locked wallet does not know its phrases.
  if (!keyringService.isUnlocked()) await new Promise(resolve => keyringService.once('unlock', resolve))
  const isGivenUp = !(await isWaiting()) && !(await getKeyringByMnemonic(mnemonic))
  toast.info(translateNow(isGivenUp ? 'page.newAddress.seedPhrase.backupLeft' : successKey, {cloud: name}))
}

function opensVault(password: string): Promise<boolean> {
  return keyringService.verifyPassword(password).then(
    () => true,
    () => false,
  )
}
