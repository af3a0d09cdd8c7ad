/** Keeps the cached history and buy orders of addresses filled. Screens hear of it through the cache's events. */

import {getDefaultStore} from 'jotai'
import {transactionHistoryService} from '@/core/container'
import {joinSyncTask} from '@/core/database/batchSave'
import {historyTimeAtom} from '@/core/database/historyTimeAtom'
import {isFresh} from '@/core/foundation/isFresh'
import {oneAtATime} from '@/core/foundation/oneAtATime'
import {PacedQueue} from '@/core/foundation/PacedQueue'
import {syncBuyOrders} from '../buy/syncBuyOrders'
import {syncUserAllHistory, unfinishedSyncsAtom} from './syncUserAllHistory'

const DUE_MS = 10 * 60_000
const RECENT_MS = 24 * 3_600_000

const store = getDefaultStore()

/** The syncs of one address take turns, so that each knows how the one before ended. */
const syncs = new Map<string, () => Promise<void>>()

/** The latest request for each address. It is aborted when the address is deleted, also before its turn has come. */
const requests = new Map<string, AbortSignal>()

/** Syncs at once, whenever it was last done. Resolves when all is written, and never rejects. */
export function syncSingleAddress(anyCaseAddress: string): Promise<void> {
  const address = anyCaseAddress.toLowerCase()
  const sync = syncs.get(address) ?? oneAtATime(() => runSync(address))
  syncs.set(address, sync)
  requests.set(address, requestOf(address))
  return sync()
}

/** Starts five addresses every two seconds. Resolves when the last one has started. */
export async function syncMultiAddressesHistory(addresses: readonly string[]): Promise<void> {
  const queue = new PacedQueue({interval: 2000, intervalCap: 5})
  const start = async (address: string, request: AbortSignal) => {
    if (!request.aborted) void syncSingleAddress(address)
  }
  await Promise.all(
    addresses.map(address => {
      const request = requestOf(address)
      return queue.add(() => start(address, request))
    }),
  )
}

const requestOf = (address: string) => joinSyncTask('all-history', address).signal

/** Asking uses up the mark that a completed transaction has left. */
export function isHistorySyncDue(anyCaseAddress: string): boolean {
  const address = anyCaseAddress.toLowerCase()
  const wasInterrupted = !syncs.has(address) && address in store.get(unfinishedSyncsAtom)
  return transactionHistoryService.getIsNeedFetchTxHistory(address) || wasInterrupted || !wasSynced(address, DUE_MS)
}

async function runSync(address: string) {
  if (requests.get(address)?.aborted) return
  const isRecent = wasSynced(address, RECENT_MS)
  store.set(historyTimeAtom, times => ({...times, [address]: Date.now()}))
  // Orders only add a detail to rows of the history. After a failure the next sync brings them.
  await Promise.allSettled([syncUserAllHistory(address, isRecent), syncBuyOrders(address)])
}

function wasSynced(address: string, withinMs: number): boolean {
  return isFresh(store.get(historyTimeAtom)[address] ?? 0, withinMs)
}
