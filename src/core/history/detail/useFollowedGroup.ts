import {useQuery} from '@tanstack/react-query'
import {useEffect} from 'react'
import {transactionHistoryService} from '@/core/container'
import type {TransactionGroup} from '../sent/TransactionGroup'

const REFRESH_MS = 5000

/** Keeps a group fresh while it is pending, and marks it as seen once it has ended. One that vanishes stays as it was. */
export function useFollowedGroup(opened: TransactionGroup) {
  const {address, chainId, nonce} = opened
  const {data: group, refetch} = useQuery({
    queryKey: ['transactionGroup', address, chainId, nonce],
    queryFn: ({client, queryKey}): TransactionGroup =>
      transactionHistoryService.getPendingTxsByNonce(address, chainId, nonce)[0] ??
      client.getQueryData<TransactionGroup>(queryKey) ??
      opened,
    initialData: opened,
    staleTime: Number.POSITIVE_INFINITY,
    refetchInterval: ({state}) => Boolean(state.data?.isPending) && REFRESH_MS,
  })

  const seenId = group.isPending ? undefined : `${address.toLowerCase()}-${group.maxGasTx.hash}`
  useEffect(() => {
    if (seenId) transactionHistoryService.clearSuccessAndFailSingleId(seenId)
  }, [seenId])

  return {group, refresh: () => void refetch()}
}
