import {type InfiniteData, type QueryKey, useInfiniteQuery, useQueryClient} from '@tanstack/react-query'
import type {CursorPage} from '@/core/foundation/api/records/copyTrading'
import {firstOfEach} from '@/core/foundation/lists'

interface Page<Item> extends Partial<CursorPage> {
  items: readonly Item[]
}

interface CursorSource<Item> {
  /** A page that arrives for another key is not shown. */
  queryKey: QueryKey
  /** The first page has the empty cursor. */
  read(cursor: string): Promise<Page<Item>>
  keyOf(item: Item): string
}

/** A list of the remote API, page by page and each item once. */
export function useCursorPages<Item>({queryKey, read, keyOf}: CursorSource<Item>) {
  const client = useQueryClient()
  const query = useInfiniteQuery({
    queryKey,
    queryFn: ({pageParam}) => read(pageParam),
    initialPageParam: '',
    getNextPageParam: ({pagination}) => (pagination?.has_next && pagination.next_cursor) || undefined,
  })
  const loaded = query.data?.pages.flatMap(page => page.items) ?? []

  return {
    items: firstOfEach(loaded, keyOf),
    isLoading: query.isLoading,
    isLoadingMore: query.isFetchingNextPage,
    hasMore: query.hasNextPage,
    error: query.isFetching ? null : query.error,
    loadMore() {
      if (query.hasNextPage && !query.isError) void query.fetchNextPage({cancelRefetch: false})
    },
    /** Asks for the page that has failed. */
    retry: () => (query.data ? query.fetchNextPage({cancelRefetch: false}) : query.refetch()),
    /** Begins anew with the first page, and gives its items. When it rejects, the list stays. */
    async refresh(): Promise<readonly Item[]> {
      const page = await read('')
      await client.cancelQueries({queryKey})
      client.setQueryData<InfiniteData<Page<Item>>>(queryKey, {pages: [page], pageParams: ['']})
      return page.items
    },
  }
}
