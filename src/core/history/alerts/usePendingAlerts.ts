import {useQueries} from '@tanstack/react-query'
import {useEffect, useState} from 'react'
import {toFunctionSelector} from 'viem/utils'
import {isSameAddress} from '@/core/foundation/format/address'
import {groupBy} from '@/core/foundation/lists'
import {PAYMENT_KINDS} from '@/core/provider/push/paymentKinds'
import {getSkipedTxs} from '../apisTransactionHistory'
import type {TransactionGroup} from '../sent/TransactionGroup'

const STALE_MS = 3 * 60_000
const TICK_MS = 60_000
const APPROVE = toFunctionSelector('approve(address,uint256)')

/**
 * What keeps pending transactions from being mined: skipped nonces, and of each sender the first payment, for which its
 * others wait. Those are not named: whoever clears them or makes them anew pays them twice.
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
    const [first, ...others] = [...groups].sort((one, other) => one.nonce - other.nonce)
    const isStuck =
      first && now - first.createdAt > STALE_MS && answers[index]?.every(skipped => skipped.nonce > first.nonce)
    return isStuck ? wholePayment(first, others) : []
  })
  const staleChains = [...groupBy(stuck, group => group.chainId)].map(([chainId, groups]) => ({chainId, groups}))
  return {skipped: answers.flatMap(skipped => skipped ?? []), staleChains}
}

/** A trade with its approvals. Made anew it approves anew, and alone that would release the old trade too. */
function wholePayment(first: TransactionGroup, [next, ...others]: TransactionGroup[]): TransactionGroup[] {
  return next && isApprovalFor(first, next) ? [first, ...wholePayment(next, others)] : [first]
}

/** A trade that was refused leaves its approval, which a later one may not need. */
function isApprovalFor(first: TransactionGroup, next: TransactionGroup): boolean {
  const token = approvedToken(first)
  const {category, source} = first.$ctx?.ga ?? {}
  const isOfTrade = category && PAYMENT_KINDS[category]?.isTrade && next.$ctx?.ga?.category === category
  if (!token || !isOfTrade) return false

  const approved = approvedToken(next)
  if (approved) return isSameAddress(approved, token)
  // Reviewed one by one, a trade that has approvals is called "approvalAndSwap|swap", and any other "swap".
  if (next.$ctx?.ga?.source?.split('|')[0] !== source?.split('|')[0]) return false
  const paid = next.originTx.explain?.balance_change?.send_token_list ?? []
  // Some chains cannot tell what a trade pays.
  return !paid.length || paid.some(({id}) => isSameAddress(id, token))
}

function approvedToken({originTx: {rawTx}}: TransactionGroup): string | undefined {
  return rawTx.data?.startsWith(APPROVE) ? rawTx.to : undefined
}

function bySender(groups: readonly TransactionGroup[]) {
  return [...groupBy(groups, ({address, chainId}) => `${address.toLowerCase()}-${chainId}`).values()]
}
