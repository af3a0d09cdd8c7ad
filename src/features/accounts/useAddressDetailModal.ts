import {
  createGlobalBottomSheetModal2024,
  removeGlobalBottomSheetModal2024,
} from '@/core/foundation/sheets/globalSheets2024'
import type {SheetProps} from '@/core/foundation/sheets/SheetProps'

type DetailProps = SheetProps['ADDRESS_DETAIL']

/** Gives the function that opens an account's detail sheet. `onCancel` runs when the sheet closes itself. */
export function useAddressDetailModal() {
  return ({account, onCancel, onDelete}: Partial<DetailProps> & Pick<DetailProps, 'account'>) => {
    const id = createGlobalBottomSheetModal2024({
      name: 'ADDRESS_DETAIL',
      bottomSheetModalProps: {useBottomSheetScrollView: true, enableContentPanningGesture: true},
      account,
      onDelete,
      onCancel() {
        void removeGlobalBottomSheetModal2024(id)
        onCancel?.()
      },
    })
  }
}
