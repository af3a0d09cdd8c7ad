import {
  createGlobalBottomSheetModal,
  removeGlobalBottomSheetModal,
  snapToIndexGlobalBottomSheetModal,
} from '@/core/foundation/sheets/globalSheets'

/** The last one is on top. There are several when one waiting screen has handed over to another. */
const popupIds: string[] = []

const popup = {
  /** Opens a sheet for the current approval. `onDismiss` runs when the person closes it. */
  showPopup(onDismiss?: () => void) {
    popupIds.push(createGlobalBottomSheetModal({name: 'APPROVAL', bottomSheetModalProps: {onDismiss}}))
  },

  closePopup() {
    for (const id of popupIds.splice(0)) void removeGlobalBottomSheetModal(id)
  },

  /** An answer that hands over to a waiting screen names the type of the keyring that signs. */
  enablePopup: (type: unknown): boolean => Boolean(type),

  snapToIndexPopup(index: number) {
    const id = popupIds.at(-1)
    if (id) snapToIndexGlobalBottomSheetModal(id, index)
  },
}

/** The sheet over the approval window in which a person waits for a signature. */
export function useApprovalPopup() {
  return popup
}
