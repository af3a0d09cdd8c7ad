import {skipToken, useQuery, useQueryClient} from '@tanstack/react-query'
import {openapi} from '@/core/foundation/api/openapi'
import {queryClient} from '@/core/foundation/query/queryClient'
import {type ActiveLogin, useActiveLogin} from './gasAccountSig'
import {
  countPending,
  EMPTY_HISTORY,
  type HistorySet,
  hasSamePendingCounts,
  toHistorySet,
  withHead,
  withNextPage,
} from './historySet'
import {useGasBalanceRefresh} from './useGasAccountInfo'

const HEAD = 'gas-account-history-head'
const PAGE_SIZE = 10
const HEAD_SIZE = 5
const POLL_MS = 2000

/** The history of the gas account, page by page. While money is under way, its newest entries are read again. */
export function useGasAccountHistory() {
  const client = useQueryClient()
  const login = useActiveLogin()
  const {refresh: refreshBalance} = useGasBalanceRefresh()
  const queryKey = ['gas-account-history', login?.key]
  const loadedNow = () => client.getQueryData<HistorySet>(queryKey)

  const first = useQuery({
    queryKey,
    queryFn: login ? async () => toHistorySet(await readHistory(login, 0, PAGE_SIZE)) : skipToken,
  })
  const txList = login ? first.data : EMPTY_HISTORY

  // The two reads below merge their replies into the loaded set, and keep nothing themselves.
  async function addNextPage(login: ActiveLogin) {
    const page = toHistorySet(await readHistory(login, loadedNow()?.list.length ?? 0, PAGE_SIZE))
    client.setQueryData<HistorySet>(queryKey, loaded => loaded && withNextPage(loaded, page))
    return null
  }

  async function mergeHead(login: ActiveLogin, signal: AbortSignal) {
    const reply = await readHistory(login, 0, HEAD_SIZE)
    const loaded = loadedNow()
    if (signal.aborted || !loaded || !reply.history_list) return null
    const head = toHistorySet(reply)
    if (!hasSamePendingCounts(loaded, head)) void refreshBalance()
    client.setQueryData(queryKey, withHead(loaded, head))
    return null
  }

  const more = useQuery({
    queryKey: ['gas-account-history-next', login?.key],
    queryFn: login ? () => addNextPage(login) : skipToken,
    enabled: false,
  })
  useQuery({
    queryKey: [HEAD, login?.key],
    queryFn: login && txList ? ({signal}) => mergeHead(login, signal) : skipToken,
    initialData: null,
    staleTime: Infinity,
    refetchInterval: txList && countPending(txList) > 0 && !more.isFetching && POLL_MS,
    notifyOnChangeProps: [],
  })

  const noMore = !txList || txList.totalCount <= txList.list.length + countPending(txList)
  return {
    loading: first.isFetching,
    txList,
    error: first.error ?? more.error,
    reload: () => void first.refetch(),
    loadingMore: more.isFetching,
    loadMore: () => void (noMore || more.refetch({cancelRefetch: false})),
    noMore,
  }
}

/**
 * For whenever money has moved. Ends once a history on the screen has read its newest entries again: what the service has
 * taken is forgotten only then, or it would be in no list for a moment.
 */
export function renewHistory(): Promise<void> {
  return queryClient.invalidateQueries({queryKey: [HEAD]})
}

function readHistory({sig, accountId}: ActiveLogin, start: number, limit: number) {
  return openapi.getGasAccountHistory({sig, account_id: accountId, start, limit})
}
