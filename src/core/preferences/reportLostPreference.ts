import {APP_STORE_NAMES} from '@/core/foundation/storage/appStoreNames'
import type {StorageAdapter} from '@/core/foundation/storage/StorageAdapter'
import {reportError} from '@/platform/crashReports'

/** Tells the developers of a wallet that lost its preferences while its vault survived. Changes nothing. */
export function reportLostPreference(pos: string, storage: StorageAdapter, keyringData: object | null) {
  try {
    if (!keyringData || storage.getItem(APP_STORE_NAMES.preference)) return
    reportError(new Error(`[${pos}] keyringState is not empty but preference is empty}`))
  } catch (error) {
    reportError(new Error(`Failed to get preference from appStorage: ${error}`))
  }
}
