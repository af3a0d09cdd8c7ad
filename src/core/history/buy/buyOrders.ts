/** Reads purchases from the remote API and follows those that are pending. Every read also renews the cache. */

import {skipToken, useQuery} from '@tanstack/react-query'
import {useEffect} from 'react'
import {useSceneAccountInfo} from '@/core/accounts/scenes/useSceneAccountInfo'
import {BuyItemEntity} from '@/core/database/entities/BuyItemEntity'
import {HistoryItemEntity} from '@/core/database/entities/HistoryItemEntity'
import {openapi} from '@/core/foundation/api/openapi'
import type {BuyHistory, BuyOrder} from '@/core/foundation/api/records/buy'
import {unixNow} from '@/core/foundation/unixNow'
import {reportError} from '@/platform/crashReports'
import {syncSingleAddress} from '../sync/syncAddresses'
import {type OrderSource, usePagedOrders} from '../usePagedOrders'
import {syncBuyHistory} from './syncBuyOrders'

const PAGE_SIZE = 20
const FOLLOW_UP_MS = 5000
const BACKGROUND_MS = 10_000
/** An order that nobody has paid may stay pending for ever. */
const FOLLOWED_SECONDS = 24 * 3600

const isPending = ({status}: BuyOrder) => status === 'pending'

const BUY_ORDERS: OrderSource<BuyHistory, BuyOrder> = {
  name: 'buyHistory',
  read: readOrders,
  ordersOf: page => page.histories,
  totalOf: page => page.pagination.total,
  keyOf: order => order.id,
  isUnfinished: isPending,
}

/** The orders of the buying account. */
export function useBuyHistory() {
  return usePagedOrders(BUY_ORDERS, useBuyer())
}

/** Follows an order that the caller knows as pending, and gives it once it has settled. */
export function usePendingBuyItemData(address?: string, id?: string, status?: string): BuyOrder | undefined {
  const {data} = useQuery({
    queryKey: ['pendingBuyOrder', address, id],
    queryFn: address && id && status === 'pending' ? () => followOrder(address, id) : skipToken,
    // The caller's record counts as the first read.
    initialData: {isFollowed: true},
    staleTime: Number.POSITIVE_INFINITY,
    refetchInterval: ({state}) => Boolean(state.data?.isFollowed) && FOLLOW_UP_MS,
  })
  return data?.settled
}

/** How many of the buying account's newest orders are pending. Nothing while that is not known. */
export function usePollBuyPendingNumber(interval = 10_000): number | undefined {
  const address = useBuyer()
  const {data, isError} = useQuery({
    queryKey: ['newestBuyOrders', address],
    queryFn: async () => (address ? (await readOrders(address)).histories : []),
    refetchInterval: interval,
  })
  const count = isError ? undefined : data?.filter(isPending).length
  const delivered = data?.[0]?.status === 'success' ? data[0] : undefined

  useEffect(() => {
    if (!address) return
    if (count !== 0) void syncSingleAddress(address)
    else if (delivered) syncIfNotCached(address, delivered).catch(reportError)
  }, [address, count, delivered])
  return count
}

/** Follows the cached pending orders of the addresses once the form is closed. It asks nothing while there is none. */
export function useFollowOrders(addresses: readonly string[]) {
  useQuery({
    queryKey: ['ordersUnderWay', addresses],
    queryFn: () => Promise.all(addresses.map(followCachedOrders)),
    refetchInterval: BACKGROUND_MS,
    notifyOnChangeProps: [],
  })
}

async function followCachedOrders(address: string) {
  const pending = await BuyItemEntity.getAllPending(address)
  const recent = pending.filter(({create_at}) => unixNow() - create_at < FOLLOWED_SECONDS)
  return Promise.all(recent.map(({id}) => followOrder(address, id)))
}

function useBuyer(): string | undefined {
  return useSceneAccountInfo({forScene: 'MakeTransactionAbout'}).finalSceneCurrentAccount?.address
}

async function readOrders(address: string, start = 0, limit = PAGE_SIZE): Promise<BuyHistory> {
  const reply = await openapi.getBuyHistory({user_addr: address, start, limit})
  syncBuyHistory(address, reply).catch(reportError)
  return reply
}

/** An order that is no longer among the newest cannot be followed. */
async function followOrder(address: string, id: string): Promise<{isFollowed: boolean; settled?: BuyOrder}> {
  const order = (await readOrders(address)).histories.find(order => order.id === id)
  if (order?.status === 'success') void syncSingleAddress(address)
  return order && isPending(order) ? {isFollowed: true} : {isFollowed: false, settled: order}
}

async function syncIfNotCached(address: string, {receive_tx_id, receive_chain_id}: BuyOrder) {
  const row = await HistoryItemEntity.findOne({where: {txHash: receive_tx_id, chain: receive_chain_id}})
  if (!row) await syncSingleAddress(address)
}
