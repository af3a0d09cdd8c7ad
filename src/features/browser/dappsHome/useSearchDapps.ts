/*
 * Looks up a typed text, narrowed by a chain if one is set, and joins the answers with the dapp
 * records already known here. The state changes with each keystroke, while a settled copy of the
 * text drives the query. The pages are flattened into one list, from which the entry matching the
 * typed address is taken out and returned by itself.
 */
import {useInfiniteQuery} from '@tanstack/react-query'
import {useState} from 'react'
import {parsePossibleURL} from '@/core/browser/links/typedAddress'
import {useDapps} from '@/core/browser/useDapps'
import {type DappRecord, originOfDappId} from '@/core/dapps/DappRecord'
import {openapi} from '@/core/foundation/api/openapi'
import type {DappPage} from '@/core/foundation/api/records/dapps'
import type {ChainEnum} from '@/core/foundation/chains/Chain'
import {useFindChain} from '@/core/foundation/chains/useFindChain'
import {useSettledValue} from '@/ui/hooks/useSettledValue'

const QUIET_MS = 500
const PAGE_SIZE = 30

interface SearchState {
  chain?: ChainEnum
  /** As typed. */
  searchText: string
  isFocus: boolean
}

export type DappSearch = ReturnType<typeof useSearchDapps>

/** Searches the directory of dapps, page by page. */
export function useSearchDapps() {
  const [state, setWholeState] = useState<SearchState>({searchText: '', isFocus: false})
  const {dapps} = useDapps()
  const q = useSettledValue(state.searchText, QUIET_MS)
  const chain_id = useFindChain({enum: state.chain})?.serverId
  const found = useInfiniteQuery({
    queryKey: ['searchDapps', q, chain_id],
    queryFn: ({pageParam}) => openapi.searchDapp({q, ...(chain_id && {chain_id}), ...pageParam}),
    initialPageParam: {start: 0, limit: PAGE_SIZE},
    getNextPageParam: nextPage,
    enabled: q !== '' && q === state.searchText,
  })

  const pages = found.data?.pages ?? []
  // The local record is spread first, so the directory's info replaces a stored one while the
  // other stored fields remain.
  const items = pages
    .flatMap(page => page.dapps)
    .map((info): DappRecord => ({...dapps[originOfDappId(info.id)], origin: originOfDappId(info.id), info}))
  const currentURL = parsePossibleURL(q)
  // Stays undefined until the page that holds the site is loaded. An address with a path matches
  // no entry, as only bare origins are compared.
  const currentDapp = items.find(({origin}) => origin === currentURL)
  const total = pages.at(-1)?.page.total

  return {
    state,
    setState: (fields: Partial<SearchState>) => setWholeState(known => ({...known, ...fields})),
    loading: q !== state.searchText || found.isLoading,
    hasFailed: found.isError,
    /** Without the current dapp. */
    list: items.filter(item => item !== currentDapp),
    /** The address that the text names, and the directory's entry for it. */
    currentURL,
    currentDapp,
    total: total !== undefined && currentDapp ? total - 1 : total,
    loadMore() {
      if (found.hasNextPage && !found.isFetching) void found.fetchNextPage()
    },
    // A failed further page is asked for alone, which keeps the pages already loaded.
    retry: () => (found.isFetchNextPageError ? found.fetchNextPage() : found.refetch()),
  }
}

/**
 * With 30 of 35 loaded the next request is start 30, limit 30; at 35 there is none. An empty page
 * also ends the paging, even if the total promises more.
 */
function nextPage({dapps, page}: DappPage, all: DappPage[]) {
  const count = all.reduce((sum, each) => sum + each.dapps.length, 0)
  if (dapps.length === 0 || count >= page.total) return undefined
  const limit = page.limit || PAGE_SIZE
  return {start: page.start + limit, limit}
}
