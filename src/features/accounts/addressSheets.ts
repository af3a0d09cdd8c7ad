import {
  createGlobalBottomSheetModal2024,
  removeGlobalBottomSheetModal2024,
} from '@/core/foundation/sheets/globalSheets2024'

/** Asks how to add an address, and leads on to that way. */
export function openAddAddressSheet(): void {
  const id = createGlobalBottomSheetModal2024({
    name: 'ADD_ADDRESS_SELECT_METHOD',
    onDone: () => void removeGlobalBottomSheetModal2024(id),
  })
}

/** Lists the addresses that the home's total leaves out. */
export function openNotMatterAddressDialog(): void {
  const id = createGlobalBottomSheetModal2024({
    name: 'NOT_MATTER_ADDRESS_DIALOG',
    bottomSheetModalProps: {enablePanDownToClose: true, enableContentPanningGesture: true},
    onDone: () => void removeGlobalBottomSheetModal2024(id),
  })
}
