import {apisAppWin} from './globalSheets'
import {apisAppWin2024} from './globalSheets2024'

interface Lock {
  onLock(listener: () => void): void
  /** Restarts the auto-lock timer. */
  uiRefreshTimeout(): void
}

/** No sheet outlives the lock, and opening or closing one counts as activity. Called once, before any sheet opens. */
export function connectSheetsToLock({onLock, uiRefreshTimeout}: Lock): void {
  for (const sheets of [apisAppWin, apisAppWin2024]) {
    const ids = new Set<string>()
    sheets.globalBottomSheetModalAddListener('CREATE', id => {
      uiRefreshTimeout()
      ids.add(id)
    })
    sheets.globalBottomSheetModalAddListener('REMOVE', id => {
      uiRefreshTimeout()
      ids.delete(id)
    })
    onLock(() => {
      for (const id of ids) void sheets.removeGlobalBottomSheetModal(id)
    })
  }
}
