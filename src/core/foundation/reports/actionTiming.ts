import {osName} from '@/platform/os'
import {stats} from './stats'

/** Steps whose distance in time is measured. The stored text of each equals its name, but for one. */
export const REPORT_TIMEOUT_ACTION_KEY = {
  NONE: 'NONE',
  CLICK_CREATE_NEW_ADDRESS: 'CLICK_CREATE_NEW_ADDRESS',
  SET_PASSWORD_DONE: 'SET_PASSWORD_DONE',
  CLICK_ICLOUD_BACKUP: 'CLICK_ICLOUD_BACKUP',
  CLICK_MANUAL_BACKUP: 'CLICK_MANUAL_BACKUP',
  ADD_NEW_ADDRESS_DONE: 'ADD_NEW_ADDRESS_DONE',
  CLICK_HAVE_ADDRESS: 'CLICK_HAVE_ADDRESS',
  CLICK_IMPORT_SEED_PHRASE: 'CLICK_IMPORT_SEED_PHRASE',
  IMPORT_SEED_PHRASE_CONFIRM: 'IMPORT_SEED_PHRASE_CONFIRM',
  IMPORT_SEED_PHRASE_RESTORE_CONFIRM: 'IMPORT_SEED_PHRASE_RESTORE_CONFIRM',
  CLICK_IMPORT_PRIVATE_KEY: 'CLICK_IMPORT_PRIVATE_KEY',
  IMPORT_PRIVATE_KEY_CONFIRM: 'IMPORT_PRIVATE_KEY_CONFIRM',
  CLICK_CONNECT_HARDWARE: 'CLICK_CONNECT_HARDWARE',
  CLICK_LEDGER_CONNECT: 'CLICK_LEDGER_CONNECT',
  CLICK_SCAN_SYNC_EXTENSION: 'CLICK_SCAN_SYNC_EXTENSION',
  SCAN_SYNC_EXTENSION_SHOW_PASSWORD: 'SCAN_SYNC_EXTENSION_SHOW_PASSWORD',
  SCAN_SYNC_EXTENSION_CONFIRM: 'SCAN_SYNC_EXTENSION_CONFIRM',
  SCAN_SYNC_EXTENSION_DONE: 'SCAN_SYNC_EXTENSION_DONE',
  CLICK_GO_SWAP_SERVICE: 'CLICK_SWAP_SERVICE',
  CLICK_SWAP_OR_APPROVE_BTN: 'CLICK_SWAP_OR_APPROVE_BTN',
  CLICK_SWAP_TO_SIGN: 'CLICK_SWAP_TO_SIGN',
  CLICK_SWAP_TO_CONFIRM: 'CLICK_SWAP_TO_CONFIRM',
  SWAP_ACTION_HAVE_DONE: 'SWAP_ACTION_HAVE_DONE',
} as const

/** The preference service, as far as timing goes: it keeps when each step was last marked. */
export interface ActionTimes {
  /** Milliseconds since the epoch; 0 when the step was never marked. */
  getReportActionTs(step: string): number
  getReportActionTimeout(earlier: string, later: string): number
}

const STEP = REPORT_TIMEOUT_ACTION_KEY
const LONGEST_INTERVAL = 3_600_000

/** Names of the intervals that are reported: by their later step, then by their earlier one. */
const INTERVALS: Record<string, Record<string, string>> = {
  CLICK_IMPORT_SEED_PHRASE: {
    CLICK_HAVE_ADDRESS: 'ImportAddr_to_ImportSeedPhrase',
  },
  CLICK_IMPORT_PRIVATE_KEY: {
    CLICK_HAVE_ADDRESS: 'ImportAddr_to_ImportPrivateKey',
  },
  CLICK_CONNECT_HARDWARE: {
    CLICK_HAVE_ADDRESS: 'ImportAddr_to_ImportHardware',
  },
  IMPORT_SEED_PHRASE_CONFIRM: {
    CLICK_IMPORT_SEED_PHRASE: 'ImportSeedPhrase_to_ConfirmSeedPhrase',
  },
  IMPORT_SEED_PHRASE_RESTORE_CONFIRM: {
    CLICK_IMPORT_SEED_PHRASE: 'ImportSeedPhrase_to_iCloudPasswordConfirm',
  },
  IMPORT_PRIVATE_KEY_CONFIRM: {
    CLICK_IMPORT_PRIVATE_KEY: 'ImportPrivateKey_to_CofirmPrivateKey',
  },
  CLICK_LEDGER_CONNECT: {
    CLICK_CONNECT_HARDWARE: 'ImportHardware_to_ImportLedger',
  },
  SET_PASSWORD_DONE: {
    CLICK_CREATE_NEW_ADDRESS: 'CreateNewAddr_to_SetPassword',
    CLICK_IMPORT_SEED_PHRASE: 'ImportSeedPhrase_to_SetPassword',
    IMPORT_SEED_PHRASE_CONFIRM: 'ConfirmSeedPhrase_to_SetPassword',
    IMPORT_SEED_PHRASE_RESTORE_CONFIRM: 'iCloudPasswordConfirm_to_SetPassword',
    IMPORT_PRIVATE_KEY_CONFIRM: 'CofirmPrivateKey_to_SetPassword',
  },
  CLICK_ICLOUD_BACKUP: {
    SET_PASSWORD_DONE: 'SetPassword_to_iCloudBackup',
  },
  CLICK_MANUAL_BACKUP: {
    SET_PASSWORD_DONE: 'SetPassword_to_ManualBackup',
  },
  ADD_NEW_ADDRESS_DONE: {
    CLICK_ICLOUD_BACKUP: 'iCloudBackup_to_CreateNewAddrDone',
    CLICK_MANUAL_BACKUP: 'ManualBackup_to_CreateNewAddrDone',
    CLICK_LEDGER_CONNECT: 'ImportLedger_to_LedgerDone',
  },
  SCAN_SYNC_EXTENSION_SHOW_PASSWORD: {
    CLICK_SCAN_SYNC_EXTENSION: 'SyncExtension_to_ScanFinish',
  },
  SCAN_SYNC_EXTENSION_CONFIRM: {
    SCAN_SYNC_EXTENSION_SHOW_PASSWORD: 'ScanFinish_to_ConfirmExtensionPassword',
  },
  SCAN_SYNC_EXTENSION_DONE: {
    SCAN_SYNC_EXTENSION_CONFIRM: 'ConfirmExtensionPassword_to_SyncExtensionDone',
  },
  CLICK_SWAP_OR_APPROVE_BTN: {
    CLICK_SWAP_SERVICE: 'SwapEnter_to_SwapCreate',
  },
  CLICK_SWAP_TO_SIGN: {
    CLICK_SWAP_OR_APPROVE_BTN: 'SwapCreate_to_SwapSign',
  },
  CLICK_SWAP_TO_CONFIRM: {
    CLICK_SWAP_TO_SIGN: 'SwapSign_to_SwapConfirm',
  },
  SWAP_ACTION_HAVE_DONE: {
    CLICK_SWAP_TO_CONFIRM: 'SwapConfirm_to_SwapFinish',
    CLICK_SWAP_TO_SIGN: 'SwapSign_to_SwapFinish',
  },
}

/** After a password that was set for an import, the name tells what was imported: the latest of these. */
const IMPORTS = [
  {step: STEP.IMPORT_SEED_PHRASE_CONFIRM, type: 'SetPassword_to_SeedPhraseDone'},
  {step: STEP.IMPORT_SEED_PHRASE_RESTORE_CONFIRM, type: 'SetPassword_to_iCloudSeedPhraseDone'},
  {step: STEP.IMPORT_PRIVATE_KEY_CONFIRM, type: 'SetPassword_to_PrivateKeyDone'},
] as const

/** Reports how long the way from one step to the next took, when both are known neighbours within an hour. */
export function reportActionStats(
  times: ActionTimes,
  later: string,
  earlier: string,
  extra?: Record<string, unknown>,
): void {
  const value = times.getReportActionTimeout(earlier, later)
  if (!value || value > LONGEST_INTERVAL) return
  const type = intervalType(times, later, earlier)
  if (!type) return
  const deviceType = osName() === 'ios' ? 'iOS' : 'Android'
  stats.report('processDuration', {type, value, deviceType, ...(type.startsWith('Swap') && extra)})
}

function intervalType(times: ActionTimes, later: string, earlier: string): string | undefined {
  if (later !== STEP.ADD_NEW_ADDRESS_DONE || earlier !== STEP.SET_PASSWORD_DONE) return INTERVALS[later]?.[earlier]
  const latest = Math.max(...IMPORTS.map(({step}) => times.getReportActionTs(step)))
  return IMPORTS.find(({step}) => times.getReportActionTs(step) === latest)?.type
}
