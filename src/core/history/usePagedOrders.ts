import {type QueryKey, skipToken, useInfiniteQuery, useQuery, useQueryClient} from '@tanstack/react-query'
import {firstOfEach} from '@/core/foundation/lists'

const PAGE_SIZE = 20
const REFRESH_MS = 2000

/** A list of purchases, swaps or bridges that the remote API keeps, the newest first. */
export interface OrderSource<Page, Order> {
  name: string
  read(address: string, start: number, limit: number): Promise<Page>
  ordersOf(page: Page): readonly Order[]
  /** How many orders the address has in all. */
  totalOf(page: Page): number
  keyOf(order: Order): string
  isUnfinished(order: Order): boolean
}

export type PagedOrders<Order> = ReturnType<typeof usePagedOrders<unknown, Order>>

/** The orders of an address, page by page and each once. While one is unfinished, the newest page is read again and again. */
export function usePagedOrders<Page, Order>(source: OrderSource<Page, Order>, address: string | undefined) {
  const client = useQueryClient()
  const queryKey: QueryKey = [source.name, address]
  const read = address ? (start: number) => source.read(address, start, PAGE_SIZE) : undefined
  const pages = useInfiniteQuery({
    queryKey,
    queryFn: read ? ({pageParam}: {pageParam: number}) => read(pageParam) : skipToken,
    initialPageParam: 0,
    getNextPageParam: (page: Page, _pages: Page[], start: number) => nextStart(source, page, start),
  })
  const held = pages.data?.pages ?? []
  const hasUnfinished = (newest?: Page) => merged(source, [newest, ...held]).some(source.isUnfinished)
  const newest = useQuery<Page>({
    queryKey: [...queryKey, 'newest'],
    queryFn: read && hasUnfinished() ? () => read(0) : skipToken,
    refetchInterval: ({state}) => hasUnfinished(state.data) && REFRESH_MS,
  })
  const last = held.at(-1)

  return {
    txList:
      last === undefined
        ? undefined
        : {list: merged(source, [newest.data, ...held]), last, totalCount: source.totalOf(last)},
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

function nextStart<Page, Order>(source: OrderSource<Page, Order>, page: Page, start: number): number | undefined {
  const count = source.ordersOf(page).length
  return count && start + count < source.totalOf(page) ? start + count : undefined
}

/** Each order once, as the first page that has it knows it. New orders push older ones onto the next page. */
function merged<Page, Order>(source: OrderSource<Page, Order>, pages: readonly (Page | undefined)[]): Order[] {
  const orders = pages.flatMap(page => (page === undefined ? [] : source.ordersOf(page)))
  return firstOfEach(orders, source.keyOf)
}
