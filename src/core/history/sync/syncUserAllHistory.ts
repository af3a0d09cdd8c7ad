import {getDefaultStore} from 'jotai'
import {joinSyncTask, type SetHistoryLoading} from '@/core/database/batchSave'
import {HistoryItemEntity} from '@/core/database/entities/HistoryItemEntity'
import {historyTimeAtom} from '@/core/database/historyTimeAtom'
import {atomByMMKV} from '@/core/foundation/storage/atomByMMKV'
import {historyFailedAtom, historyLoadingAtom, tokenDictAtom} from '../historyAtoms'
import {FIRST_PAGE, pageAfter} from '../pageStart'
import {keepNames, tidyNames} from './historyNames'
import {fullPaging, type HistoryPage, type Paging, recentPaging} from './historyPages'
import {syncRemoteHistory} from './remoteHistory'

const store = getDefaultStore()

/**
 * How much later than a newer one of a faster chain the remote API may list a transaction, in seconds. What this wallet
 * sent shows from its own records for as long, and would vanish if the sync looked back less.
 */
export const LISTED_LATE = 24 * 3600

/**
 * How far back a sync that has not ended means to go, by address, in seconds since the epoch. The newest pages are
 * written first, so after a failure or a restart the cache alone does not tell that older ones are missing.
 */
export const unfinishedSyncsAtom = atomByMMKV<Record<string, number>>('@historyUnfinishedDict', {})

const setHistoryLoading: SetHistoryLoading = change => store.set(historyLoadingAtom, change)

/** Copies what the cache lacks of a lower-case address's history. A failure is left in `historyFailedAtom`. */
export async function syncUserAllHistory(address: string, isRecent: boolean): Promise<void> {
  const {signal} = joinSyncTask('all-history', address)
  setHistoryLoading(loading => ({...loading, [address]: true}))
  store.set(historyFailedAtom, failed => ({...failed, [address]: false}))
  const isWhole = await copyHistory(address, isRecent, signal).catch(() => false)
  if (!isWhole) {
    store.set(historyTimeAtom, times => ({...times, [address]: 0}))
    store.set(historyFailedAtom, failed => ({...failed, [address]: true}))
  }
  setHistoryLoading(loading => ({...loading, [address]: false}))
}

async function copyHistory(address: string, isRecent: boolean, signal: AbortSignal): Promise<boolean> {
  await tidyNames()
  const unfinished = store.get(unfinishedSyncsAtom)[address]
  const cached = await HistoryItemEntity.getLatestTime(address)
  const latestTime = Math.min(cached, unfinished ?? cached)
  store.set(unfinishedSyncsAtom, known => ({...known, [address]: latestTime}))

  const paging = isRecent && unfinished === undefined ? recentPaging : fullPaging
  const since = Math.max(0, latestTime - LISTED_LATE)
  const isWhole = await copyPages(address, latestTime, paging(address, since), signal)
  if (isWhole) store.set(unfinishedSyncsAtom, ({[address]: _, ...others}) => others)
  return isWhole
}

/** The next page is fetched while the last one is being written. */
async function copyPages(address: string, latestTime: number, paging: Paging, signal: AbortSignal): Promise<boolean> {
  const writes: Promise<boolean>[] = []
  let start = FIRST_PAGE
  while (true) {
    const page = await paging.read(start, signal)
    if (signal.aborted) return false
    writes.push(writePage(address, latestTime, {...page, items: page.items.filter(paging.isWanted)}))
    const oldest = page.items.at(-1)?.time_at
    if (!oldest || !paging.goesOnAfter(oldest)) break
    const next = pageAfter(start, oldest)
    if (next.startTime === start.startTime && !page.isFull) break
    start = next
  }
  return (await Promise.all(writes)).every(Boolean)
}

async function writePage(address: string, latestTime: number, page: HistoryPage): Promise<boolean> {
  if (!page.items.length) return true
  keepNames(page, latestTime)
  return syncRemoteHistory(address, page.items, setHistoryLoading, change => store.set(tokenDictAtom, change))
}
