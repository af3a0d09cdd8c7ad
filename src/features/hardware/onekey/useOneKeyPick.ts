import {useEffect, useRef} from 'react'
import type {SheetProps} from '@/core/foundation/sheets/SheetProps'
import {apiOneKey} from '@/core/hardware/onekey/apiOneKey'
import {describeOneKeyFailure} from '@/core/hardware/onekey/oneKeyErrors'
import {ONEKEY} from '@/core/hardware/onekey/oneKeyKind'
import type {NearbyDevice} from '@/platform/bluetooth'
import {useAction} from '@/ui/hooks/useAction'
import {toast} from '@/ui/toast/toast'
import {useConnectingToast} from '../steps/useConnectingToast'
import {useShowImported} from '../steps/useShowImported'

/** What follows the choice of a OneKey: it goes to the caller, or its first address is imported. */
export function useOneKeyPick({onDone, onSelectDevice}: SheetProps['CONNECT_ONEKEY']) {
  const showImported = useShowImported(ONEKEY, onDone)
  const attempt = useRef<AbortController>(undefined)
  useEffect(() => () => attempt.current?.abort(), [])

  async function importFrom(device: NearbyDevice) {
    attempt.current = new AbortController()
    const {signal} = attempt.current
    await apiOneKey.setDeviceConnectId(device.id)
    await apiOneKey.unlockDevice()
    // Who has closed the sheet wants no address.
    if (!signal.aborted) showImported(await apiOneKey.importFirstAddress())
  }

  function showFailure(error: unknown) {
    if (!attempt.current?.signal.aborted) toast.error(describeOneKeyFailure(error))
  }

  const {run: pick, isBusy} = useAction(onSelectDevice ?? importFrom, {onError: showFailure})
  useConnectingToast(isBusy)
  return {pick, isBusy}
}
