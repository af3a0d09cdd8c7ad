import {useInfiniteQuery, useQueryClient} from '@tanstack/react-query'
import {BuyItemEntity} from '@/core/database/entities/BuyItemEntity'
import {firstOfEach} from '@/core/foundation/lists'
import {FIRST_PAGE, type PageStart, pageAfter} from '../pageStart'
import {type HistoryToken, purchaseFinder, sortByTime} from './HistoryDisplayItem'
import {transactionKey} from './listEntries'
import {type AddressPage, type OnPageFailure, readRemotePages} from './remotePages'

/** The next page of an address. */
type Cursor = PageStart & {id: string}

const PAGE_SIZE = {ofToken: 20, ofAll: 200}

/** The history of addresses, or of one token of theirs, page by page from the remote API. */
export function useRemoteHistory(
  addresses: readonly string[],
  token: HistoryToken | undefined,
  onFailure: OnPageFailure,
) {
  const client = useQueryClient()
  const filter = {chain_id: token?.chain, token_id: token?._tokenId}
  const pageSize = token ? PAGE_SIZE.ofToken : PAGE_SIZE.ofAll
  const queryKey = ['remoteHistory', addresses, filter]
  const query = useInfiniteQuery({
    queryKey,
    async queryFn({pageParam}: {pageParam: Cursor[]}) {
      const queries = pageParam.map(({id, startTime, factor}) => ({
        ...filter,
        id,
        start_time: startTime,
        page_count: pageSize * factor,
      }))
      return withPurchases(await readRemotePages(queries, onFailure))
    },
    initialPageParam: addresses.map(id => ({...FIRST_PAGE, id})),
    getNextPageParam: (pages, _all, cursors) => nextCursors(pages, cursors, pageSize),
    enabled: addresses.length > 0,
    structuralSharing: false,
  })
  const pages = query.data?.pages.flat()
  const items = pages?.flatMap(page => page.items)

  return {
    // A page may begin with the transactions that the one before ended with.
    items: items && sortByTime(firstOfEach(items, transactionKey)),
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
function nextCursors(pages: AddressPage[], cursors: Cursor[], pageSize: number): Cursor[] | undefined {
  const next = cursors.flatMap((cursor, index) => {
    const items = pages[index]?.items ?? []
    const oldest = items.at(-1)
    return oldest && items.length >= pageSize * cursor.factor
      ? {...pageAfter(cursor, oldest.time_at), id: cursor.id}
      : []
  })
  return next.length ? next : undefined
}

async function withPurchases(pages: AddressPage[]): Promise<AddressPage[]> {
  const purchaseOf = purchaseFinder(await BuyItemEntity.getAllHistoryItem(pages.map(page => page.address)))
  return pages.map(page => ({...page, items: page.items.map(item => ({...item, ...purchaseOf(item.chain, item.id)}))}))
}
