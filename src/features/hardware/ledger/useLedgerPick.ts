import {useSetAtom} from 'jotai'
import {useState} from 'react'
import {messageOf} from '@/core/foundation/errors'
import type {SheetProps} from '@/core/foundation/sheets/SheetProps'
import {apiLedger} from '@/core/hardware/ledger/apiLedger'
import {describeLedgerFailure, LEDGER_ERROR_CODES} from '@/core/hardware/ledger/ledgerErrors'
import {LEDGER} from '@/core/hardware/ledger/ledgerKind'
import {initAccountsAtom} from '@/core/importMore/ledgerPathMarks'
import {t, translateMessage} from '@/i18n'
import type {NearbyDevice} from '@/platform/bluetooth'
import {useVisitAction} from '@/ui/hooks/useVisitAction'
import {toast} from '@/ui/toast/toast'
import {useConnectingToast} from '../steps/useConnectingToast'
import {useShowImported} from '../steps/useShowImported'

/** An app that has just been opened takes a moment until it answers. */
const ATTEMPTS_AFTER_OPENING = 5

/** What follows the choice of a Ledger: it goes to the caller, or its first address is imported. */
export function useLedgerPick({onDone, onSelectDevice}: SheetProps['CONNECT_LEDGER']) {
  const [isOpeningApp, setIsOpeningApp] = useState(false)
  const setInitAccounts = useSetAtom(initAccountsAtom)
  const showImported = useShowImported(LEDGER, onDone)

  async function importFrom(visit: AbortSignal, device: NearbyDevice) {
    await apiLedger.setDeviceId(device.id)
    const wasOpen = await apiLedger
      .checkEthApp({onOpening: () => setIsOpeningApp(true), signal: visit})
      .finally(() => setIsOpeningApp(false))
    if (visit.aborted) return
    setInitAccounts(undefined)
    const retryCount = wasOpen ? 1 : ATTEMPTS_AFTER_OPENING
    showImported(await apiLedger.importFirstAddress({retryCount, visit}), visit)
  }

  function showFailure(error: unknown) {
    const message = messageOf(error)
    if (message === LEDGER_ERROR_CODES.FIRMWARE_OR_APP_UPDATE_REQUIRED) return
    toast.error(
      describeLedgerFailure(error, translateMessage(message) || t('page.newAddress.ledger.error.lockedOrNoEthApp')),
    )
  }

  const {run: pick, isBusy} = useVisitAction(onSelectDevice ? (_, device) => onSelectDevice(device) : importFrom, {
    onError: showFailure,
  })
  useConnectingToast(isBusy && !isOpeningApp)
  return {pick, isBusy, isOpeningApp}
}
