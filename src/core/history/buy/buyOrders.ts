/** Reads purchases from the remote API and follows those that are pending. Every read also renews the cache. */

import {skipToken, useInfiniteQuery, useQuery, useQueryClient} from '@tanstack/react-query'
import {useEffect} from 'react'
import {useSceneAccountInfo} from '@/core/accounts/scenes/useSceneAccountInfo'
import {HistoryItemEntity} from '@/core/database/entities/HistoryItemEntity'
import {openapi} from '@/core/foundation/api/openapi'
import type {BuyHistory, BuyOrder} from '@/core/foundation/api/records/buy'
import {groupBy} from '@/core/foundation/lists'
import {reportError} from '@/platform/crashReports'
import {syncSingleAddress} from '../sync/syncAddresses'
import {syncBuyHistory} from './syncBuyOrders'

const PAGE_SIZE = 20
const LIST_REFRESH_MS = 2000
const FOLLOW_UP_MS = 5000

const isPending = ({status}: BuyOrder) => status === 'pending'

/** The orders of the buying account, page by page. While one is pending, the newest page is read again and again. */
export function useBuyHistory() {
  const client = useQueryClient()
  const address = useBuyer()
  const queryKey = ['buyHistory', address]
  const pages = useInfiniteQuery({
    queryKey,
    queryFn: address ? ({pageParam}: {pageParam: number}) => readOrders(address, pageParam) : skipToken,
    initialPageParam: 0,
    getNextPageParam: nextStart,
  })
  const held = pages.data?.pages ?? []
  const newest = useQuery({
    queryKey: [...queryKey, 'newest'],
    queryFn: address && merged(held).some(isPending) ? () => readOrders(address) : skipToken,
    refetchInterval: ({state}) => merged([state.data, ...held]).some(isPending) && LIST_REFRESH_MS,
  })
  const last = held.at(-1)

  return {
    txList: last && {list: merged([newest.data, ...held]), last, totalCount: last.pagination.total},
    loading: pages.isLoading,
    loadingMore: pages.isFetchingNextPage,
    isError: pages.isError,
    noMore: !pages.hasNextPage,
    loadMore() {
      if (pages.hasNextPage && !pages.isFetching) void pages.fetchNextPage()
    },
    reload: () => client.resetQueries({queryKey}),
  }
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
    queryKey: ['pendingBuyCount', address],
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

function useBuyer(): string | undefined {
  return useSceneAccountInfo({forScene: 'MakeTransactionAbout'}).finalSceneCurrentAccount?.address
}

async function readOrders(address: string, start = 0): Promise<BuyHistory> {
  const reply = await openapi.getBuyHistory({user_addr: address, start, limit: PAGE_SIZE})
  syncBuyHistory(address, reply).catch(reportError)
  return reply
}

function nextStart({histories, pagination}: BuyHistory, _pages: BuyHistory[], start: number): number | undefined {
  const next = start + histories.length
  return histories.length && next < pagination.total ? next : undefined
}

/** Each order once, as the first page that has it knows it. */
function merged(pages: readonly (BuyHistory | undefined)[]): BuyOrder[] {
  const orders = pages.flatMap(page => page?.histories ?? [])
  return [...groupBy(orders, order => order.id).values()].map(([first]) => first)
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
