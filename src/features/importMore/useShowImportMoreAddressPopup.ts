import {useRef} from 'react'
import {Keyboard} from 'react-native'
import {
  createGlobalBottomSheetModal2024,
  removeGlobalBottomSheetModal2024,
} from '@/core/foundation/sheets/globalSheets2024'
import type {ImportMoreParams} from '@/core/importMore/AddressSource'

/** Opens the sheet with further addresses of a seed phrase or device, one at a time. */
export function useShowImportMoreAddressPopup() {
  const openSheet = useRef<string>(undefined)

  /** `onClose` runs after an import, and when the person closes the sheet. */
  function showImportMorePopup(params: ImportMoreParams, onClose?: () => void) {
    Keyboard.dismiss()
    if (openSheet.current) return
    function forget() {
      // An import may end after its sheet was closed.
      if (openSheet.current !== id) return
      openSheet.current = undefined
      onClose?.()
    }
    const id = createGlobalBottomSheetModal2024({
      name: 'IMPORT_MORE_ADDRESS',
      params,
      onCancel() {
        void removeGlobalBottomSheetModal2024(id)
        forget()
      },
      bottomSheetModalProps: {onDismiss: forget},
    })
    openSheet.current = id
  }

  return {showImportMorePopup}
}
