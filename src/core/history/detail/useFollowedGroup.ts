import {useQuery} from '@tanstack/react-query'
import {useEffect} from 'react'
import {transactionHistoryService} from '@/core/container'
import {TransactionGroup} from '../sent/TransactionGroup'

const REFRESH_MS = 5000

/** Keeps a group fresh until it is completed, and marks it as seen once it has ended. */
export function useFollowedGroup(opened: TransactionGroup) {
  const {address, chainId, nonce} = opened
  const {data: group, refetch} = useQuery({
    queryKey: ['transactionGroup', address, chainId, nonce],
    queryFn: ({client, queryKey}): TransactionGroup =>
      transactionHistoryService.getPendingTxsByNonce(address, chainId, nonce)[0] ??
      vanished(client.getQueryData<TransactionGroup>(queryKey) ?? opened),
    initialData: opened,
    staleTime: Number.POSITIVE_INFINITY,
    refetchInterval: ({state}) => !state.data?.isCompleted && REFRESH_MS,
  })

  const seenId = group.isPending ? undefined : `${address.toLowerCase()}-${group.maxGasTx.hash}`
  useEffect(() => {
    if (seenId) transactionHistoryService.clearSuccessAndFailSingleId(seenId)
  }, [seenId])

  return {group, refresh: () => void refetch()}
}

/** The history drops what was not sent after all, and what another transaction has replaced: nothing has moved. */
function vanished(group: TransactionGroup): TransactionGroup {
  if (!group.isPending) return group
  return new TransactionGroup({txs: [{...group.originTx, isPending: false, isWithdrawed: true}]})
}
