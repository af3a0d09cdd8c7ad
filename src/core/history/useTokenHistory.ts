import {skipToken, useInfiniteQuery, useQueryClient} from '@tanstack/react-query'
import {openapi} from '@/core/foundation/api/openapi'
import type {TxHistoryItem, TxHistoryPage, TxHistoryQuery} from '@/core/foundation/api/records/history'
import {isTestnet} from '@/core/foundation/chains/findChain'
import type {DisplayedToken} from '@/core/foundation/tokens/DisplayedToken'
import {FIRST_PAGE, type PageStart, pageAfter} from './pageStart'

const PAGE_SIZE = 10

/** A transaction with the dictionaries of its page. */
export interface HistoryEntry extends TxHistoryItem {
  projectDict: TxHistoryPage['project_dict']
  cateDict: TxHistoryPage['cate_dict']
  tokenDict: TxHistoryPage['token_dict']
}

export function historyEntryKey({chain, cate_id, id, time_at}: TxHistoryItem): string {
  return [chain, cate_id, id, time_at || '-'].join('/')
}

/** The transactions of an address in one token, newest first. A network that the person added has none. */
export function useTokenHistory(address: string | undefined, token: Pick<DisplayedToken, '_tokenId' | 'chain'>) {
  const client = useQueryClient()
  const {chain: chain_id, _tokenId: token_id} = token
  const id = isTestnet(chain_id) ? undefined : address
  const queryKey = ['tokenHistory', id, chain_id, token_id]
  const query = useInfiniteQuery({
    queryKey,
    queryFn: id ? ({pageParam}: {pageParam: PageStart}) => readPage({id, chain_id, token_id}, pageParam) : skipToken,
    initialPageParam: FIRST_PAGE,
    getNextPageParam: nextStart,
  })
  // A page may begin with the transaction that the one before ended with.
  const entries = new Map(query.data?.pages.flat().map(entry => [historyEntryKey(entry), entry]))

  return {
    entries: [...entries.values()],
    isLoading: query.isLoading,
    isLoadingMore: query.isFetchingNextPage,
    isError: query.isError && !query.isFetching,
    loadMore() {
      if (query.hasNextPage && !query.isFetching) void query.fetchNextPage()
    },
    /** Starts again from the first page. */
    reload: () => client.resetQueries({queryKey}),
  }
}

async function readPage(query: TxHistoryQuery, {startTime, factor}: PageStart): Promise<HistoryEntry[]> {
  const start_time = startTime || undefined
  const page = await openapi.listTxHisotry({...query, start_time, page_count: PAGE_SIZE * factor})
  const dicts = {projectDict: page.project_dict ?? {}, cateDict: page.cate_dict ?? {}, tokenDict: page.token_dict ?? {}}
  const timeOf = ({time_at}: TxHistoryItem) => time_at || 0
  return page.history_list
    .filter(item => !startTime || timeOf(item) <= startTime)
    .sort((one, other) => timeOf(other) - timeOf(one))
    .map(item => ({...item, ...dicts}))
}

/** Later pages may be short. The last one brings nothing older. */
function nextStart(page: HistoryEntry[], pages: HistoryEntry[][], start: PageStart): PageStart | undefined {
  const oldest = page.at(-1)?.time_at
  if (!oldest || pages.flat().length < PAGE_SIZE) return undefined
  const next = pageAfter(start, oldest)
  const isOlder = next.startTime !== start.startTime
  return isOlder || page.length >= PAGE_SIZE * start.factor ? next : undefined
}
