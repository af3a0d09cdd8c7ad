import {skipToken, useInfiniteQuery, useQueryClient} from '@tanstack/react-query'
import {openapi} from '@/core/foundation/api/openapi'
import type {TxHistoryItem, TxHistoryPage, TxHistoryQuery} from '@/core/foundation/api/records/history'
import {isTestnet} from '@/core/foundation/chains/findChain'
import type {DisplayedToken} from '@/core/foundation/tokens/DisplayedToken'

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
    queryFn: id
      ? ({pageParam}: {pageParam: number}) => readPage({id, chain_id, token_id, start_time: pageParam || undefined})
      : skipToken,
    initialPageParam: 0,
    getNextPageParam: nextCursor,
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

async function readPage(query: TxHistoryQuery): Promise<HistoryEntry[]> {
  const page = await openapi.listTxHisotry({...query, page_count: PAGE_SIZE})
  const dicts = {projectDict: page.project_dict ?? {}, cateDict: page.cate_dict ?? {}, tokenDict: page.token_dict ?? {}}
  const timeOf = ({time_at}: TxHistoryItem) => time_at || 0
  return page.history_list
    .filter(item => !query.start_time || timeOf(item) <= query.start_time)
    .sort((one, other) => timeOf(other) - timeOf(one))
    .map(item => ({...item, ...dicts}))
}

function nextCursor(page: HistoryEntry[], pages: HistoryEntry[][], cursor: number): number | undefined {
  const earliest = page.at(-1)?.time_at
  return earliest && earliest !== cursor && pages.flat().length >= PAGE_SIZE ? earliest : undefined
}
