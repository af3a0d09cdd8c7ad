import {useInfiniteQuery, useQueryClient} from '@tanstack/react-query'
import {BuyItemEntity} from '@/core/database/entities/BuyItemEntity'
import {type HistoryToken, purchaseFinder, sortByTime} from './HistoryDisplayItem'
import {type AddressPage, type OnPageFailure, readRemotePages} from './remotePages'

/** Where the next page of an address starts. */
type Cursor = {id: string; start_time: number}

const PAGE_SIZE = {ofToken: 20, ofAll: 200}

/** The history of addresses, or of one token of theirs, page by page from the remote API. */
export function useRemoteHistory(
  addresses: readonly string[],
  token: HistoryToken | undefined,
  onFailure: OnPageFailure,
) {
  const client = useQueryClient()
  const filter = {
    chain_id: token?.chain,
    token_id: token?._tokenId,
    page_count: token ? PAGE_SIZE.ofToken : PAGE_SIZE.ofAll,
  }
  const queryKey = ['remoteHistory', addresses, filter]
  const query = useInfiniteQuery({
    queryKey,
    async queryFn({pageParam}: {pageParam: Cursor[]}) {
      const queries = pageParam.map(cursor => ({...cursor, ...filter}))
      return withPurchases(await readRemotePages(queries, onFailure))
    },
    initialPageParam: addresses.map(id => ({id, start_time: 0})),
    getNextPageParam: pages => nextCursors(pages, filter.page_count),
    enabled: addresses.length > 0,
    structuralSharing: false,
  })
  const pages = query.data?.pages.flat()

  return {
    items: pages && sortByTime(pages.flatMap(page => page.items)),
    isLoading: query.isLoading,
    isLoadingMore: query.isFetchingNextPage,
    isError: query.isError || Boolean(pages?.some(page => page.hasFailed)),
    loadMore() {
      if (query.hasNextPage && !query.isFetching) void query.fetchNextPage()
    },
    /** Starts again from the first page. */
    reload: () => client.resetQueries({queryKey}),
  }
}

/** A page that is short or failed ends the paging of its address. */
function nextCursors(pages: AddressPage[], pageSize: number): Cursor[] | undefined {
  const cursors = pages.flatMap(({address, items}) => {
    const oldest = items.at(-1)
    return oldest && items.length >= pageSize ? {id: address, start_time: oldest.time_at} : []
  })
  return cursors.length ? cursors : undefined
}

async function withPurchases(pages: AddressPage[]): Promise<AddressPage[]> {
  const purchaseOf = purchaseFinder(await BuyItemEntity.getAllHistoryItem(pages.map(page => page.address)))
  return pages.map(page => ({...page, items: page.items.map(item => ({...item, ...purchaseOf(item.chain, item.id)}))}))
}
