/** What the history's sync leaves for the screens. Addresses are in lower case. */

import {atom} from 'jotai'
import type {HistoryProject} from '@/core/foundation/api/records/history'
import {appJsonStore, atomByMMKV} from '@/core/foundation/storage/atomByMMKV'
import type {HistoryTokenDict} from './historyItem'
import {HISTORY_TOKEN_DICT} from './historyTokenDict'

type Change<T> = T | ((known: T) => T)

const storedTokenDictAtom = atomByMMKV<HistoryTokenDict>(HISTORY_TOKEN_DICT, {})

/** The history service writes tokens into the stored entry too, so changes start from there. */
export const tokenDictAtom = atom(
  get => get(storedTokenDictAtom),
  (_get, set, change: Change<HistoryTokenDict>) => {
    const known = appJsonStore.getItem<HistoryTokenDict>(HISTORY_TOKEN_DICT, {})
    set(storedTokenDictAtom, typeof change === 'function' ? change(known) : change)
  },
)

export const projectDictAtom = atomByMMKV<Record<string, HistoryProject>>('@HistoryProjectDict', {})

/** When the last sync of an address started, in milliseconds since the epoch; 0 or nothing is never. */
export const historyTimeAtom = atomByMMKV<Record<string, number>>('@HistoryTimeDictV2', {})

/** Addresses without any history. */
export const ensureNoDataAtom = atomByMMKV<Record<string, boolean>>('@historyEnsureNoDataDict', {})

/** Addresses whose sync has written nothing yet. It is not stored, because no sync outlives the app. */
export const historyLoadingAtom = atom<Record<string, boolean>>({})

/** Addresses whose last sync failed. */
export const historyFailedAtom = atom<Record<string, boolean>>({})
