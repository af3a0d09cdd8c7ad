/** What the history's sync leaves for the screens. Addresses are in lower case. */

import {atom} from 'jotai'
import type {HistoryProject} from '@/core/foundation/api/records/history'
import {record} from '@/core/foundation/api/shapes/Shape'
import {MMKV_FILE_NAMES} from '@/core/foundation/storage/appStorage'
import {atomByEntries} from '@/core/foundation/storage/atomByEntries'
import {appJsonStore, atomByMMKV} from '@/core/foundation/storage/atomByMMKV'
import {makeAppStorage} from '@/core/foundation/storage/makeAppStorage'
import {StoredEntries} from '@/core/foundation/storage/StoredEntries'
import type {HistoryTokenDict} from './historyItem'

/** Tokens as histories show them, by the key that `fetchHistoryTokenUUId` gives, and NFTs by their id. */
export const tokenDictAtom = atomByEntries(() => openDict<HistoryTokenDict[string]>('@HistoryTokenDict'))

export const projectDictAtom = atomByEntries(() => openDict<HistoryProject>('@HistoryProjectDict'))

function openDict<Value extends object>(name: `@${string}`): StoredEntries<Value> {
  const {storage} = makeAppStorage({id: MMKV_FILE_NAMES.HISTORY})
  const entries = new StoredEntries<Value>({storage, prefix: `${name}/`, shape: record({})})
  // Older versions kept it in one text of the default file.
  const older = appJsonStore.getItem<Record<string, Value>>(name, {})
  entries.adopt(Object.entries(older), () => appJsonStore.removeItem(name))
  return entries
}

/** Addresses without any history. */
export const ensureNoDataAtom = atomByMMKV<Record<string, boolean>>('@historyEnsureNoDataDict', {})

/** Addresses whose sync has written nothing yet. It is not stored, because no sync outlives the app. */
export const historyLoadingAtom = atom<Record<string, boolean>>({})

/** Addresses whose last sync failed. */
export const historyFailedAtom = atom<Record<string, boolean>>({})
