import {atom} from 'jotai'
import {formatSpeicalAmount} from '@/core/foundation/format/amounts'
import type {LedgerHDPathType} from '@/core/keyring/seed/hdPaths'

/** So many addresses are listed at a time, and so many may be picked for one import. */
export const MAX_ACCOUNT_COUNT = 50

export interface HDImportSetting {
  hdPath: LedgerHDPathType
  /** Of the first listed address, counted from 1. */
  startNumber: number
}

/** One for the whole app. Every write lists the addresses anew, also that of the same values. */
export const settingAtom = atom<HDImportSetting>({hdPath: 'LedgerLive', startNumber: 1})

/** From here on the last listed address would lie beyond the derivation indexes. */
const START_NUMBER_BOUND = 2 ** 31 - MAX_ACCOUNT_COUNT

/** The leading digits of what was typed, if a list can start there. */
export function parseStartNumber(text: string): number | undefined {
  const number = Number.parseInt(formatSpeicalAmount(text), 10)
  return number > 0 && number < START_NUMBER_BOUND ? number : undefined
}
