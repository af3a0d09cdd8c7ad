import {useQueries} from '@tanstack/react-query'
import {useEffect, useState} from 'react'
import {groupBy} from '@/core/foundation/lists'
import {getSkipedTxs} from '../apisTransactionHistory'
import type {TransactionGroup} from '../sent/TransactionGroup'

const STALE_MS = 3 * 60_000
const TICK_MS = 60_000

/** What keeps pending transactions from being mined: skipped nonces, and for each chain the groups that are stuck. */
export function usePendingAlerts(pendingTxs: readonly TransactionGroup[]) {
  // Each chain for itself, so that a silent one holds back no notice of another.
  const skipped = useQueries({
    queries: bySender(pendingTxs).map(([{address, chainId, nonce}, ...others]) => ({
      queryKey: ['skippedNonces', address.toLowerCase(), chainId, nonce, ...others.map(other => other.nonce)],
      queryFn: () => getSkipedTxs(address.toLowerCase(), chainId),
    })),
    combine: answers => answers.flatMap(({data}) => data ?? []),
  })
  const [now, setNow] = useState(Date.now)
  useEffect(() => {
    const timer = setInterval(() => setNow(Date.now()), TICK_MS)
    return () => clearInterval(timer)
  }, [])
  // A check that failed raises no alarm. The transactions still show as pending.
  return {skipped, staleChains: findStaleChains(pendingTxs, now)}
}

/** One old transaction holds up all others of its address on that chain. */
function findStaleChains(pendingTxs: readonly TransactionGroup[], now: number) {
  const stuck = bySender(pendingTxs)
    .filter(groups => groups.some(({createdAt}) => now - createdAt > STALE_MS))
    .flatMap(groups => groups.sort((one, other) => one.nonce - other.nonce))
  return [...groupBy(stuck, group => group.chainId)].map(([chainId, groups]) => ({chainId, groups}))
}

function bySender(groups: readonly TransactionGroup[]) {
  return [...groupBy(groups, ({address, chainId}) => `${address.toLowerCase()}-${chainId}`).values()]
}
