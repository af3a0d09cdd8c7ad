import type {GlobalSheetCreateParams} from './GlobalSheetCreateParams'
import type {ModalName2024} from './modalNames2024'
import {SheetApi} from './SheetApi'

/** The sheets of the 2024 design, without the filter for double taps. */
export const apisAppWin2024 = new SheetApi<ModalName2024>()

export const {
  globalSheetModalEvents,
  removeGlobalBottomSheetModal: removeGlobalBottomSheetModal2024,
  removeAllGlobalBottomSheetModals: removeAllGlobalBottomSheetModals2024,
  presentGlobalBottomSheetModal: presentGlobalBottomSheetModal2024,
  globalBottomSheetModalAddListener: globalBottomSheetModalAddListener2024,
  snapToIndexGlobalBottomSheetModal,
} = apisAppWin2024

const QUIET_MS = 200

let lastCallAt = Number.NEGATIVE_INFINITY
let lastId = ''

/**
 * A double tap opens one sheet: a call within 200 ms of the one before it, whatever its name, opens nothing and
 * returns the id of the sheet that was opened last. Every call starts the 200 ms anew.
 */
export function createGlobalBottomSheetModal2024(params: GlobalSheetCreateParams): string {
  const now = performance.now()
  const isRepeat = now - lastCallAt < QUIET_MS
  lastCallAt = now
  if (!isRepeat) lastId = apisAppWin2024.createGlobalBottomSheetModal(params)
  return lastId
}
