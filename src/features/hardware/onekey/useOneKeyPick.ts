import type {SheetProps} from '@/core/foundation/sheets/SheetProps'
import {apiOneKey} from '@/core/hardware/onekey/apiOneKey'
import {describeOneKeyFailure} from '@/core/hardware/onekey/oneKeyErrors'
import {ONEKEY} from '@/core/hardware/onekey/oneKeyKind'
import type {NearbyDevice} from '@/platform/bluetooth'
import {useVisitAction} from '@/ui/hooks/useVisitAction'
import {toast} from '@/ui/toast/toast'
import {useConnectingToast} from '../steps/useConnectingToast'
import {useShowImported} from '../steps/useShowImported'

/** What follows the choice of a OneKey: it goes to the caller, or its first address is imported. */
export function useOneKeyPick({onDone, onSelectDevice}: SheetProps['CONNECT_ONEKEY']) {
  const showImported = useShowImported(ONEKEY, onDone)

  async function importFrom(visit: AbortSignal, device: NearbyDevice) {
    await apiOneKey.setDeviceConnectId(device.id)
    await apiOneKey.unlockDevice()
    if (!visit.aborted) showImported(await apiOneKey.importFirstAddress(), visit)
  }

  const {run: pick, isBusy} = useVisitAction(onSelectDevice ? (_, device) => onSelectDevice(device) : importFrom, {
    onError: error => toast.error(describeOneKeyFailure(error)),
  })
  useConnectingToast(isBusy)
  return {pick, isBusy}
}
