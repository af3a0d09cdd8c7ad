/*
 * Asks the person about a recipient in a sheet, and reports separately how an address came to be
 * whitelisted. Both answers run through one closing callback.
 */
import {matomoRequestEvent} from '@/core/foundation/reports/analytics'
import {
  createGlobalBottomSheetModal2024,
  removeGlobalBottomSheetModal2024,
} from '@/core/foundation/sheets/globalSheets2024'
import type {SheetProps} from '@/core/foundation/sheets/SheetProps'

/** Shows an address with its risks. The sheet closes with either answer, and `onConfirm` follows a proof of ownership. */
export function confirmAddress({onConfirm, ...sheet}: Omit<SheetProps['CONFIRM_ADDRESS'], 'onCancel'>) {
  // `id` is declared one line below, which works because this body runs only when the sheet is
  // answered.
  const close = () => void removeGlobalBottomSheetModal2024(id)
  const id = createGlobalBottomSheetModal2024({
    name: 'CONFIRM_ADDRESS',
    ...sheet,
    bottomSheetModalProps: {enableDynamicSizing: true, useBottomSheetScrollView: true},
    onCancel: close,
    onConfirm(account, addrDesc) {
      // Closing comes first, so the caller's `onConfirm` can navigate or throw without leaving
      // this sheet open.
      close()
      onConfirm(account, addrDesc)
    },
  })
}

export function reportWhitelisting(isImported: boolean) {
  const action = isImported ? 'Send_AddWhitelist_imported' : 'Send_AddWhitelist_notImported'
  void matomoRequestEvent({category: 'Send Usage', action})
}
