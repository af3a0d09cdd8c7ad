import {useQueries} from '@tanstack/react-query'
import {useEffect, useState} from 'react'
import {groupBy} from '@/core/foundation/lists'
import {getSkipedTxs} from '../apisTransactionHistory'
import type {TransactionGroup} from '../sent/TransactionGroup'

const STALE_MS = 3 * 60_000
const TICK_MS = 60_000

/**
 * What keeps pending transactions from being mined: skipped nonces, and of each sender the first one, for which its others
 * wait. Those are not named: whoever clears them or makes them anew pays them twice.
 */
export function usePendingAlerts(pendingTxs: readonly TransactionGroup[]) {
  const senders = bySender(pendingTxs)
  // Each chain for itself, so that a silent one holds back no notice of another.
  const answers = useQueries({
    queries: senders.map(([{address, chainId, nonce}, ...others]) => ({
      queryKey: ['skippedNonces', address.toLowerCase(), chainId, nonce, ...others.map(other => other.nonce)],
      queryFn: () => getSkipedTxs(address.toLowerCase(), chainId),
    })),
    combine: answers => answers.map(({data}) => data),
  })
  const [now, setNow] = useState(Date.now)
  useEffect(() => {
    const timer = setInterval(() => setNow(Date.now()), TICK_MS)
    return () => clearInterval(timer)
  }, [])
  // A check that failed raises no alarm. The transactions still show as pending.
  const stuck = senders.flatMap((groups, index) => {
    const first = groups.reduce((one, other) => (other.nonce < one.nonce ? other : one))
    const isStuck = now - first.createdAt > STALE_MS && answers[index]?.every(skipped => skipped.nonce > first.nonce)
    return isStuck ? first : []
  })
  const staleChains = [...groupBy(stuck, group => group.chainId)].map(([chainId, groups]) => ({chainId, groups}))
  return {skipped: answers.flatMap(skipped => skipped ?? []), staleChains}
}

function bySender(groups: readonly TransactionGroup[]) {
  return [...groupBy(groups, ({address, chainId}) => `${address.toLowerCase()}-${chainId}`).values()]
}
