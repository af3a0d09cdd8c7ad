import {useInfiniteQuery, useQuery} from '@tanstack/react-query'
import {getUsedCustomTestnetChainList} from '@/core/chains/apiCustomTestnet'
import {openapi} from '@/core/foundation/api/openapi'
import type {ListedChain} from '@/core/foundation/api/records/chains'
import {createTestnetChain, type TestnetChain} from '@/core/foundation/chains/createTestnetChain'
import {sleep} from '@/core/foundation/sleep'
import {byName} from '../networks/byName'

const PAGE_SIZE = 50
const QUIET_MS = 500

interface Page {
  chains: TestnetChain[]
  nextStart: number
  total: number
}

/**
 * The public list of networks, searched and read page by page, and those of the person's own transactions that the
 * wallet does not know. The latter are read again each time the list becomes `visible`.
 */
export function usePublicChains({search, visible}: {search: string; visible: boolean}) {
  const q = search.trim()
  const found = useInfiniteQuery({
    queryKey: ['publicChains', q],
    queryFn: ({pageParam, signal}) => readPage(q, pageParam, signal),
    initialPageParam: 0,
    getNextPageParam: nextStart,
  })
  const used = useQuery({queryKey: ['usedPublicChains'], queryFn: readUsedChains, enabled: visible})

  const usedList = used.data ?? []
  const results = found.data?.pages.flatMap(page => page.chains) ?? []
  const list = q ? results : results.filter(({id}) => !usedList.some(chain => chain.id === id))
  const hasFailed = found.isError || used.isError

  return {
    list,
    usedList,
    isLoading: found.isLoading || used.isFetching,
    isEmpty: !hasFailed && !list.length && Boolean(q || !usedList.length),
    hasFailed,
    loadingMore: found.isFetchingNextPage,
    loadMore() {
      // After a failure the end of the list is still in view, and would ask again without a pause.
      if (found.hasNextPage && !found.isFetching && !found.isError) void found.fetchNextPage()
    },
    retry() {
      if (used.isError) void used.refetch()
      if (found.isFetchNextPageError) void found.fetchNextPage()
      else if (found.isError) void found.refetch()
    },
  }
}

export type PublicChains = ReturnType<typeof usePublicChains>

async function readPage(q: string, start: number, signal: AbortSignal): Promise<Page> {
  if (q && start === 0) await sleep(QUIET_MS, signal)
  if (signal.aborted) throw new Error('The search text has changed')
  const {chain_list, page} = await openapi.searchChainList({start, limit: PAGE_SIZE, q})
  return {chains: chain_list.map(toTestnetChain), nextStart: page.start + page.limit, total: page.total}
}

/** An empty page ends the list, whatever total it names. */
function nextStart(last: Page, pages: Page[]) {
  const count = pages.reduce((sum, page) => sum + page.chains.length, 0)
  return last.chains.length && count < last.total ? last.nextStart : undefined
}

async function readUsedChains() {
  return byName((await getUsedCustomTestnetChainList()).map(toTestnetChain))
}

function toTestnetChain({chain_id, name, native_currency, rpc, explorer}: ListedChain): TestnetChain {
  return createTestnetChain({
    id: chain_id,
    name,
    nativeTokenSymbol: native_currency.symbol,
    rpcUrl: rpc || '',
    scanLink: explorer,
  })
}
