import {skipToken, useQuery, useQueryClient} from '@tanstack/react-query'
import {useEffect} from 'react'
import type {Chain} from '@/core/foundation/chains/Chain'
import {findChain} from '@/core/foundation/chains/findChain'
import {useRecovery} from '@/core/foundation/connectivity/useRecovery'
import {largestFirst} from '@/core/foundation/lists'
import {reportError} from '@/platform/crashReports'
import type {SafeBasicInfo} from '../client/safeRecords'
import type {SafeOnNetwork} from '../facade/createSafeService'
import {deliverLate} from '../facade/deliverSignature'
import {getGnosisAllPendingMessages} from '../facade/messages'
import {countOf, lacksNetwork} from '../facade/onEveryNetwork'
import {getBasicSafeInfo, getGnosisNetworkIds, syncGnosisNetworks} from '../facade/safes'
import {getGnosisAllPendingTxs} from '../facade/transactions'
import {readQueue} from '../queue/readQueue'

/** Without an address nothing is loaded. */
interface OfSafe {
  address: string | undefined
}

/** A screen that opens again shows what was known while it asks anew. */
export const KEPT = {gcTime: 5 * 60_000}
/** The home, the queue and its lists share one load. */
const SHARED = {...KEPT, staleTime: 500}
const GO_ON_MS = 10_000

export function useGnosisNetworks({address}: OfSafe) {
  return useQuery({
    queryKey: ['useGnosisNetworks', address],
    queryFn: address ? () => getGnosisNetworkIds(address) : skipToken,
    ...KEPT,
  })
}

/** Looks for further networks in the background. They show the next time that the list is read. */
export function useSyncedNetworks(address: string) {
  useEffect(() => {
    syncGnosisNetworks(address).catch(reportError)
  }, [address])
}

export function useGnosisSafeInfo({address, networkId}: SafeOnNetwork) {
  return useQuery({
    queryKey: ['useGnosisSafeInfo', address, networkId],
    queryFn: () => getBasicSafeInfo({address, networkId}),
    ...KEPT,
  })
}

/** The Safe on each of its networks, the one with the most owners first. */
export function useSafeOnAllNetworks(address: string) {
  useSyncedNetworks(address)
  return useQuery({
    queryKey: ['useSafeOnAllNetworks', address],
    async queryFn() {
      const chains = (await getGnosisNetworkIds(address)).flatMap(networkId => findChain({networkId}) ?? [])
      const entries = await Promise.all(
        chains.map(async chain => ({chain, data: await getBasicSafeInfo({address, networkId: chain.network})})),
      )
      return largestFirst(entries, ({data}) => data.owners.length)
    },
  })
}

export function useGnosisPendingTxs({address}: OfSafe) {
  return useQuery({
    queryKey: ['useGnosisPendingTxs', address],
    queryFn: address ? () => getGnosisAllPendingTxs(address) : skipToken,
    ...SHARED,
  })
}

/** For the home: what nobody has taken yet goes on, and then shows in a queue that is open. */
export function useDeliverLate() {
  const client = useQueryClient()
  useQuery({
    queryKey: ['deliverLate'],
    async queryFn() {
      const taken = await deliverLate()
      if (taken)
        for (const name of ['useGnosisPendingTxs', 'useGnosisPendingMessages'])
          void client.invalidateQueries({queryKey: [name]})
      return taken
    },
    refetchInterval: GO_ON_MS,
    notifyOnChangeProps: [],
  })
}

/** Nothing is kept: a nonce that was free at an earlier look may be that of a payment by now. */
export function useSafeQueue(safe: SafeBasicInfo, chain: Chain) {
  return useQuery({
    queryKey: ['safe-queue', safe, chain.id],
    queryFn: () => readQueue(safe, chain),
  })
}

export function useGnosisPendingMessages({address}: OfSafe) {
  return useQuery({
    queryKey: ['useGnosisPendingMessages', address],
    queryFn: address ? () => getGnosisAllPendingMessages(address) : skipToken,
    ...SHARED,
  })
}

export function useGnosisQueueTotalPending(safe: OfSafe) {
  const txs = useGnosisPendingTxs(safe)
  const messages = useGnosisPendingMessages(safe)
  const hasFailed = [txs, messages].some(({isError, data}) => isError || lacksNetwork(data))
  /** Joins a load that is under way, and does not wait. */
  function refreshAsync() {
    if (safe.address) for (const query of [txs, messages]) void query.refetch({cancelRefetch: false})
  }
  useRecovery(hasFailed, refreshAsync)
  return {
    pendingTxs: txs.data,
    messages: messages.data,
    total: countOf(txs.data, messages.data),
    hasFailed,
    refreshAsync,
  }
}
