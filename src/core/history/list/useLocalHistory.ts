/*
 * Reads the transaction groups that this wallet keeps for the addresses and takes out those that
 * the remote rows already cover. Covered groups are marked as synced in the store, and later reads
 * leave them out by that mark. The store is read again on an event and at an interval, which is
 * shorter while there is something to list.
 */
import {useQuery} from '@tanstack/react-query'
import {useEffect} from 'react'
import {transactionHistoryService} from '@/core/container'
import {isTestnetChainId} from '@/core/foundation/chains/findChain'
import {EVENTS, eventBus} from '@/core/foundation/events/eventBus'
import {partition} from '@/core/foundation/lists'
import type {TransactionGroup} from '../sent/TransactionGroup'
import {LISTED_LATE} from '../sync/syncUserAllHistory'
import type {HistoryDisplayItem} from './HistoryDisplayItem'
import {transactionKey} from './listEntries'

const POLL_MS = {listing: 5000, empty: 60_000}

/** What this wallet sent and the remote history does not show yet: all that is pending, then the last day's. */
export function useLocalHistory(addresses: readonly string[], remote: readonly HistoryDisplayItem[]) {
  const {data, refetch} = useQuery({
    queryKey: ['localHistory', addresses],
    queryFn: () => readGroups(addresses),
    // The store answers synchronously, so the groups are there on the first render and no loading
    // state is needed.
    initialData: () => readGroups(addresses),
    refetchInterval: ({state}) => (state.data?.length ? POLL_MS.listing : POLL_MS.empty),
  })

  useEffect(() => {
    const reload = () => void refetch()
    eventBus.on(EVENTS.RELOAD_TX, reload)
    // `off` needs the very function that was given to `on`, hence the constant `reload`.
    return () => void eventBus.off(EVENTS.RELOAD_TX, reload)
  }, [refetch])

  const [synced, groups] = splitSynced(data, remote)
  useEffect(() => {
    for (const {maxGasTx} of synced) transactionHistoryService.updateTx({...maxGasTx, isSynced: true})
  }, [synced])

  return {groups, reload: refetch}
}

function readGroups(addresses: readonly string[]): TransactionGroup[] {
  const lists = addresses.map(address => transactionHistoryService.getList(address))
  // It may have waited for hours before it was mined.
  const isNews = ({createdAt, completedAt = createdAt, isSubmitFailed, isSynced}: TransactionGroup) =>
    Date.now() - completedAt <= LISTED_LATE * 1000 && !isSubmitFailed && !isSynced
  // Age and marks are checked for completed groups only, so a pending one is listed however old it
  // is.
  const groups = [...lists.flatMap(list => list.pendings), ...lists.flatMap(list => list.completeds.filter(isNews))]
  return groups.filter(group => !isTestnetChainId(group.chainId))
}

function splitSynced(groups: readonly TransactionGroup[], remote: readonly HistoryDisplayItem[]) {
  // The hash alone is not enough: when one listed address pays another, both have a remote row
  // with the same id. Only the sender's row has the key of the group.
  const isRemote = (group: TransactionGroup) =>
    remote.some(item => item.id === group.maxGasTx.hash && transactionKey(item) === transactionKey(group))
  // A pending group stays local even if a remote row matches, until the store has it as completed.
  return partition(groups, group => !group.isPending && isRemote(group))
}
