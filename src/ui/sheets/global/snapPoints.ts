import type {SnapPoints} from '@/core/foundation/sheets/GlobalSheetCreateParams'
import type {ModalName} from '@/core/foundation/sheets/modalNames'
import {SNAP_POINTS as SNAP_POINTS_2024} from './snapPoints2024'

/** Heights of the classic sheets: most are those of the 2024 design. */
export const SNAP_POINTS: Readonly<Record<ModalName, SnapPoints | undefined>> = {
  ...SNAP_POINTS_2024,
  CONNECT_LEDGER: ['68%'],
  CONNECT_KEYSTONE: ['68%'],
  CONNECT_ONEKEY: ['68%'],
  ONEKEY_TEMP_PIN_OR_PASSPHRASE: ['68%'],
  SEED_PHRASE_BACKUP_TO_CLOUD: [],
}
