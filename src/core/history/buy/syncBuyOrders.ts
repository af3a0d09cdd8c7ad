import {joinSyncTask} from '@/core/database/batchSave'
import {BuyItemEntity} from '@/core/database/entities/BuyItemEntity'
import {openapi} from '@/core/foundation/api/openapi'
import type {BuyHistory, BuyOrder} from '@/core/foundation/api/records/buy'
import {unixNow} from '@/core/foundation/unixNow'
import {renewAfterDelivery} from '@/core/portfolio/sync/renewAfterDelivery'
import {reportError} from '@/platform/crashReports'
import {syncRemoteBuyHistory} from '../sync/remoteHistory'

const FRESH_SECONDS = 15 * 24 * 3600
const PAGE_SIZE = {fresh: 20, stale: 100}

/** Deliveries that have renewed the balances. The cache takes a moment to tell that an order is not pending any more. */
const delivered = new Set<string>()

/** Copies the address's new orders into the cache, and those that were pending there. */
export async function syncBuyOrders(address: string): Promise<void> {
  const {signal} = joinSyncTask('buy-history', address)
  const cached = await readCached(address)
  const limit = cached.isFresh ? PAGE_SIZE.fresh : PAGE_SIZE.stale
  const orders: BuyOrder[] = []
  // Pages overlap by one order.
  for (let start = 0; ; start += limit - 1) {
    const {histories} = await openapi.getBuyHistory({user_addr: address, start, limit})
    orders.push(...histories.filter(cached.lacks))
    const oldest = histories[limit - 1]
    if (!cached.isFresh || !oldest || oldest.create_at <= cached.newest) break
  }
  // Written together: a newer page alone would hide from the next sync that an older one is missing.
  if (!signal.aborted) await saveOrders(address, orders)
}

/** The same for a page that a screen has read. */
export async function syncBuyHistory(address: string, {histories}: BuyHistory): Promise<void> {
  if (!histories.length) return
  const {lacks} = await readCached(address)
  await saveOrders(address, histories.filter(lacks))
}

async function saveOrders(address: string, orders: BuyOrder[]) {
  const arrived = orders.filter(({id, status}) => status === 'success' && !delivered.has(id))
  for (const {id} of arrived) delivered.add(id)
  if (arrived.length) renewAfterDelivery(address).catch(reportError)
  await syncRemoteBuyHistory(address, orders)
}

async function readCached(address: string) {
  const cut = unixNow() - FRESH_SECONDS
  const [newest, pending] = await Promise.all([
    BuyItemEntity.getLatestTime(address),
    BuyItemEntity.getAllPending(address),
  ])
  const pendingIds = new Set(pending.filter(({create_at}) => create_at > cut).map(({id}) => id))
  const lacks = ({id, create_at}: BuyOrder) => create_at > newest || pendingIds.has(id)
  return {newest, isFresh: newest > cut, lacks}
}
