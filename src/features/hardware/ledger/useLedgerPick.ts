import {useSetAtom} from 'jotai'
import {useEffect, useRef, useState} from 'react'
import {messageOf} from '@/core/foundation/errors'
import type {SheetProps} from '@/core/foundation/sheets/SheetProps'
import {apiLedger} from '@/core/hardware/ledger/apiLedger'
import {describeLedgerFailure, LEDGER_ERROR_CODES} from '@/core/hardware/ledger/ledgerErrors'
import {LEDGER} from '@/core/hardware/ledger/ledgerKind'
import {initAccountsAtom} from '@/core/importMore/ledgerPathMarks'
import {t} from '@/i18n'
import type {NearbyDevice} from '@/platform/bluetooth'
import {useAction} from '@/ui/hooks/useAction'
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
  const check = useRef<AbortController>(undefined)
  useEffect(() => () => check.current?.abort(), [])

  async function importFrom(device: NearbyDevice) {
    check.current = new AbortController()
    const {signal} = check.current
    await apiLedger.setDeviceId(device.id)
    const wasOpen = await apiLedger
      .checkEthApp({onOpening: () => setIsOpeningApp(true), signal})
      .finally(() => setIsOpeningApp(false))
    // Who has closed the sheet wants no address.
    if (signal.aborted) return
    setInitAccounts(undefined)
    showImported(await apiLedger.importFirstAddress({retryCount: wasOpen ? 1 : ATTEMPTS_AFTER_OPENING}))
  }

  function showFailure(error: unknown) {
    const message = messageOf(error)
    if (check.current?.signal.aborted || message === LEDGER_ERROR_CODES.FIRMWARE_OR_APP_UPDATE_REQUIRED) return
    toast.error(describeLedgerFailure(error, message || t('page.newAddress.ledger.error.lockedOrNoEthApp')))
  }

  const {run: pick, isBusy} = useAction(onSelectDevice ?? importFrom, {onError: showFailure})
  useConnectingToast(isBusy && !isOpeningApp)
  return {pick, isBusy, isOpeningApp}
}
