import {useEffect, useState} from 'react'
import {useTranslation} from 'react-i18next'
import {keyringService, preferenceService} from '@/core/container'
import {messageOf} from '@/core/foundation/errors'
import {naviReplace, replaceToFirst} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import {REPORT_TIMEOUT_ACTION_KEY} from '@/core/foundation/reports/actionTiming'
import {shouldAskSetPassword} from '@/core/lock/apisLock'
import {toastAddedLate} from '@/features/importMore/toastAddedLate'
import {useScanner} from '@/features/scanner/useScanner'
import {translateMessage} from '@/i18n'
import {useVisitAction} from '@/ui/hooks/useVisitAction'
import {toast} from '@/ui/toast/toast'
import {useFirstPassword} from '../procedure/useFirstPassword'
import {decryptWithDetail, parseSyncPayload} from './SyncExtensionPayload'
import {useApplyPayload} from './useApplyPayload'

/** Opens the scanned vault with the extension's password and takes it into the wallet. */
export function useSyncExtensionForm() {
  const {t} = useTranslation()
  const {text, clear} = useScanner()
  const setFirstPassword = useFirstPassword()
  const applyPayload = useApplyPayload()
  const [password, setPassword] = useState('')
  const [error, setError] = useState('')
  const [enableBiometrics, setEnableBiometrics] = useState(false)
  const [hasNothingNew, setHasNothingNew] = useState(false)

  useEffect(() => clear, [clear])

  /** The sync goes on when this fails: the person was told, and the wallet can be opened as before. */
  async function adoptPassword(visit: AbortSignal) {
    const biometricsFailed = t('page.createPassword.biometricsFail')
    const isSetUp = await setFirstPassword({password, enableBiometrics, biometricsFailed}, visit)
    if (isSetUp) toast.success(t('page.createPassword.setUpSuccess'))
  }

  async function sync(visit: AbortSignal) {
    if (!text) return naviReplace(RootNames.Scanner, {syncExtension: true})
    setError('')
    const payload = parseSyncPayload(text)
    if (!password) return setError(t('page.unlock.password.error'))
    const {vault} = await decryptWithDetail(password, JSON.stringify(payload.vault))
    const isNewUser = await shouldAskSetPassword()
    if (visit.aborted) return
    preferenceService.setReportActionTs(REPORT_TIMEOUT_ACTION_KEY.SCAN_SYNC_EXTENSION_CONFIRM)
    if (isNewUser) await adoptPassword(visit)
    if (visit.aborted) return

    const newAccounts = await keyringService.syncExtensionData(vault)
    if (newAccounts.length === 0) return setHasNothingNew(true)
    await applyPayload(payload, newAccounts)
    await preferenceService.initCurrentAccount()
    if (visit.aborted) return toastAddedLate(newAccounts.map(({address}) => address))
    clear()
    replaceToFirst(RootNames.StackAddress, {screen: RootNames.SyncExtensionAccountSuccess, params: {newAccounts}})
  }

  const {run: confirm, isBusy} = useVisitAction(sync, {
    onError: failure => setError(translateMessage(messageOf(failure))),
  })

  return {
    password,
    changePassword(next: string) {
      setPassword(next)
      setError('')
    },
    error,
    enableBiometrics,
    setEnableBiometrics,
    hasNothingNew,
    dismissNothingNew: () => setHasNothingNew(false),
    confirm,
    isBusy,
  }
}
