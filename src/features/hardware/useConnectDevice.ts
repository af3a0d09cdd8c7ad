import {
  createGlobalBottomSheetModal2024,
  removeGlobalBottomSheetModal2024,
} from '@/core/foundation/sheets/globalSheets2024'
import type {DeviceKind} from '@/core/hardware/DeviceKind'
import {useShowImportMoreAddressPopup} from '@/features/importMore/useShowImportMoreAddressPopup'
import {useVisitAction} from '@/ui/hooks/useVisitAction'

/** Gives what a press on a device in a menu does. One that is paired already offers its further addresses at once. */
export function useConnectDevice() {
  const {showImportMorePopup} = useShowImportMoreAddressPopup()
  const {run} = useVisitAction(async (visit, {type, brandName, connectSheet, addresses}: DeviceKind) => {
    const isReady = await addresses.isReady?.()
    if (visit.aborted) return
    if (isReady) return showImportMorePopup({type, brand: brandName})
    const id = createGlobalBottomSheetModal2024({
      name: connectSheet,
      onDone: () => void removeGlobalBottomSheetModal2024(id),
      bottomSheetModalProps: {enableContentPanningGesture: true, enablePanDownToClose: true},
    })
  })
  return run
}
