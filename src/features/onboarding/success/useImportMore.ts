/*
 * Supplies a function that opens a sheet and a flag that tells whether the 2024 design has a view
 * for it. The id of the open sheet sits in a ref and blocks further calls until cancel or
 * dismissal empties it.
 */
import {useRef} from 'react'
import {
  createGlobalBottomSheetModal2024,
  removeGlobalBottomSheetModal2024,
} from '@/core/foundation/sheets/globalSheets2024'
import {MODAL_NAMES} from '@/core/foundation/sheets/modalNames2024'
import {secretHolder} from '@/core/keyring/secretHolder'
import {MODAL_VIEWS} from '@/ui/sheets/sheetViews'
import type {ImportSuccessParams} from './openImportSuccess'

/** Opens the sheet with further addresses of the same seed phrase or device, one at a time. */
export function useImportMore({type, brandName, secret, keyringId}: Partial<ImportSuccessParams>) {
  const openSheet = useRef<string>(undefined)

  function showImportMore() {
    if (openSheet.current) return
    const id = createGlobalBottomSheetModal2024({
      name: MODAL_NAMES.IMPORT_MORE_ADDRESS,
      params: {type, brand: brandName, ...secretHolder.get(secret), keyringId},
      // Both callbacks empty the ref, because otherwise the next call would return at once.
      onCancel() {
        openSheet.current = undefined
        void removeGlobalBottomSheetModal2024(id)
      },
      bottomSheetModalProps: {
        onDismiss() {
          openSheet.current = undefined
        },
      },
    })
    openSheet.current = id
  }

  return {canImportMore: MODAL_NAMES.IMPORT_MORE_ADDRESS in MODAL_VIEWS['2024'], showImportMore}
}
