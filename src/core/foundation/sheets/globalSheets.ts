import {SheetApi} from './SheetApi'

/** The sheets of the classic design. Every create call opens one: it may be an approval. */
export const apisAppWin = new SheetApi()

export const {
  globalSheetModalEvents,
  createGlobalBottomSheetModal,
  removeGlobalBottomSheetModal,
  presentGlobalBottomSheetModal,
  globalBottomSheetModalAddListener,
  snapToIndexGlobalBottomSheetModal,
} = apisAppWin
