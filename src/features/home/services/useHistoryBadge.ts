import {keepPreviousData, useQuery} from '@tanstack/react-query'
import {useEffect, useRef} from 'react'
import {useAccountInfo} from '@/core/accounts/list/useAccountInfo'
import {transactionHistoryService} from '@/core/container'
import {useAppOrmSyncEvents} from '@/core/database/useAppOrmSyncEvents'
import {countTxOutcomes} from '@/core/history/countTxOutcomes'
import {useHistoryTokenDict} from '@/core/history/useHistoryTokenDict'
import {useWhileInFront} from '@/ui/navigation/useWhileInFront'

const PENDING_POLL_MS = 5000
/** A sync writes page after page: the count waits for a pause. */
const AFTER_LAST_WRITE_MS = 1000

/** How many transactions wait, and how many have ended since the history was last opened. */
export function useHistoryBadge() {
  // Those whose transactions the history lists.
  const {top10Addresses} = useAccountInfo()
  const pendingCount = usePendingCount(top10Addresses)
  return {pendingCount, outcomes: useOutcomes(top10Addresses, pendingCount)}
}

/** Polls until nothing is pending, also under other screens. */
function usePendingCount(addresses: readonly string[]): number {
  const {data = 0, refetch} = useQuery({
    queryKey: ['homePendingCount', addresses],
    queryFn: () => transactionHistoryService.getPendingsAddresses(addresses).pendingsLength,
    refetchInterval: ({state}) => (state.data ? PENDING_POLL_MS : false),
    placeholderData: keepPreviousData,
  })
  useWhileInFront(refetch, addresses.join())
  return data
}

function useOutcomes(addresses: readonly string[], pendingCount: number) {
  const {tokenDict} = useHistoryTokenDict()
  const {data, refetch} = useQuery({
    // The prices in the dictionary only sort out dust, and they change with the rows, whose writes are heard below.
    queryKey: ['homeTxOutcomes', addresses],
    queryFn: () => countTxOutcomes(addresses, tokenDict),
    placeholderData: keepPreviousData,
  })
  useWhileInFront(refetch, pendingCount)

  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)
  useEffect(() => () => clearTimeout(timer.current), [])
  useAppOrmSyncEvents({
    taskFor: ['all-history'],
    onRemoteDataUpserted() {
      clearTimeout(timer.current)
      timer.current = setTimeout(() => void refetch(), AFTER_LAST_WRITE_MS)
    },
  })
  return data
}
