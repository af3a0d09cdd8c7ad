import {openFile} from '@/platform/files'
import {MMKV_FILE_NAMES} from '../appStorage'
import {APP_STORE_NAMES} from '../appStoreNames'
import type {StorageAdapter} from '../StorageAdapter'

interface OldPreferences {
  balanceMap?: Record<string, unknown> | null
  /** Nothing ever showed them. */
  testnetBalanceMap?: unknown
}

/**
 * The preferences held the balances of all addresses, and were written whole for each new one. Now each has an entry of
 * its own. They leave the old place last: a start that was killed in between does it again.
 */
export function moveBalances(storage: StorageAdapter) {
  const {balanceMap, testnetBalanceMap, ...kept} = storage.getItem<OldPreferences>(APP_STORE_NAMES.preference) ?? {}
  if (!balanceMap && !testnetBalanceMap) return
  const file = openFile({id: MMKV_FILE_NAMES.BALANCE})
  const present = new Set(file.getAllKeys())
  for (const [owner, balance] of Object.entries(balanceMap ?? {})) {
    // An entry that is there is newer: an earlier start could write it, but not the preferences.
    if (balance && !present.has(owner)) file.set(owner, JSON.stringify(balance))
  }
  storage.setItem(APP_STORE_NAMES.preference, kept)
}
