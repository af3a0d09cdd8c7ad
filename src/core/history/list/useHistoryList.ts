import {useAtomValue} from 'jotai'
import {useLayoutEffect} from 'react'
import {isWatchOrSafeAccount} from '@/core/accounts/accountUtils'
import {preferenceService} from '@/core/container'
import {isSameAddress} from '@/core/foundation/format/address'
import {reportError} from '@/platform/crashReports'
import {historyFailedAtom, historyLoadingAtom} from '../historyAtoms'
import {hasValue} from '../historyItem'
import {useSyncHistoryDB} from '../useSyncHistoryDB'
import type {HistoryDisplayItem, HistoryToken} from './HistoryDisplayItem'
import type {OnPageFailure} from './remotePages'
import {useCachedHistory} from './useCachedHistory'
import {type HistoryScene, useListedOwners} from './useListedOwners'
import {useLocalHistory} from './useLocalHistory'
import {useRemoteHistory} from './useRemoteHistory'

interface HistoryListOptions {
  scene: HistoryScene
  /** Only this token's transactions are wanted. */
  token?: HistoryToken
  /** Scams and transfers of next to nothing too. */
  isShowAll: boolean
  successList: readonly string[]
  onPageFailure: OnPageFailure
}

/** The rows of the history screen: what this wallet has just sent, then the remote history. */
export function useHistoryList({scene, token, isShowAll, successList, onPageFailure}: HistoryListOptions) {
  const owners = useListedOwners(scene)
  const {addresses, usesAll, account} = owners
  // Only own addresses are synced into the cache.
  const isNeedFetchFromApi = Boolean(token) || (!usesAll && isWatchOrSafeAccount(account))

  const synced = useSyncedHistory(isNeedFetchFromApi ? [] : addresses, usesAll, successList)
  const paged = useRemoteHistory(isNeedFetchFromApi ? addresses : [], token, onPageFailure)
  const source = isNeedFetchFromApi ? paged : synced
  const remote = shownOf(source.items ?? [], isShowAll)
  const local = useLocalHistory(token ? [] : addresses, remote)
  const list = [...local.groups, ...remote]

  return {
    list,
    /** Changes when the list is another one. */
    listKey: usesAll ? 'all' : addresses.join(),
    pendingTxs: local.groups.filter(group => group.isPending),
    isNeedFetchFromApi,
    loading: source.isLoading && !list.length,
    hasFailed: source.isError || owners.hasFailed,
    firstFetchDone: isNeedFetchFromApi ? paged.items !== undefined : synced.isComplete,
    loadingMore: paged.isLoadingMore,
    loadMore: paged.loadMore,
    /** For a screen that comes to the front: what was synced lately stays as it is. */
    renewOld: synced.renewOld,
    // A failure shows in `hasFailed`.
    onRefresh: () => Promise.allSettled([local.reload(), source.reload(), owners.hasFailed && owners.fetchAccounts()]),
  }
}

function shownOf(items: HistoryDisplayItem[], isShowAll: boolean): HistoryDisplayItem[] {
  if (isShowAll) return items
  const pinned = preferenceService.getPinToken()
  // The remote API may also call a scam what the person has signed for a scammer, and a theft.
  const isHarm = (item: HistoryDisplayItem) =>
    isSameAddress(item.tx?.from_addr, item.address) || hasValue(item.sends, {...item, pinned})
  return items.filter(item => !item.isSmallUsdTx && (!item.is_scam || isHarm(item)))
}

/** The cached history, and the state of the sync that fills it. */
function useSyncedHistory(addresses: readonly string[], usesAll: boolean, successList: readonly string[]) {
  const cached = useCachedHistory(addresses, successList)
  const {syncTop10History, syncSingleAddress} = useSyncHistoryDB(addresses)
  const loading = useAtomValue(historyLoadingAtom)
  const failed = useAtomValue(historyFailedAtom)
  const single = usesAll ? undefined : addresses[0]

  // The home may not have synced these addresses. Starting before the next paint keeps "no transactions" from flashing.
  useLayoutEffect(() => {
    if (cached.isEmpty) void (single ? syncSingleAddress(single) : syncTop10History().catch(reportError))
  }, [single, cached.isEmpty, syncSingleAddress, syncTop10History])

  return {
    items: cached.items,
    isComplete: cached.isComplete,
    isLoading: cached.isReading || addresses.some(address => loading[address]),
    isError: cached.isError || addresses.some(address => failed[address]),
    renewOld: () => void syncTop10History().catch(reportError),
    async reload() {
      if (cached.isError) await cached.refetch()
      await (single ? syncSingleAddress(single) : syncTop10History(true))
    },
  }
}
