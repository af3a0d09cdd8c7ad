/*
 * Creates one sheet host for each design when the module is first loaded, after connecting the
 * sheets to the keyring's lock event. Both hosts read the current approval through the same
 * function.
 */
import {keyringService, notificationService} from '@/core/container'
import {connectSheetsToLock} from '@/core/foundation/sheets/connectSheetsToLock'
import {apisAppWin} from '@/core/foundation/sheets/globalSheets'
import {apisAppWin2024} from '@/core/foundation/sheets/globalSheets2024'
import {SheetHost} from '@/core/foundation/sheets/SheetHost'
import {uiRefreshTimeout} from '@/core/lock/apisAutoLock'
import {SNAP_POINTS} from './snapPoints'
import {SNAP_POINTS as SNAP_POINTS_2024} from './snapPoints2024'

connectSheetsToLock({onLock: listener => keyringService.on('lock', listener), uiRefreshTimeout})

/**
 * Read at each call, so the hosts get the approval of that moment, or undefined when there is
 * none.
 */
const getApprovalComponent = () => notificationService.currentApproval?.data.approvalComponent

export const classicSheetHost = new SheetHost({
  sheets: apisAppWin,
  snapPoints: SNAP_POINTS,
  getApprovalComponent,
})

export const sheetHost2024 = new SheetHost({
  sheets: apisAppWin2024,
  snapPoints: SNAP_POINTS_2024,
  getApprovalComponent,
})
