import type {SafeTransactionData} from '@/core/safe/client/safeHashes'
import type {SafeConfirmation} from '@/core/safe/client/safeRecords'

/** Comes with the request that opens a transaction of the queue. A page cannot send it. */
export interface QueuedSafeTx extends SafeTransactionData {
  safeTxHash: string
  confirmations: SafeConfirmation[]
}

/** The Safe then runs the code of `to` as its own, with all its rights. */
export function isDelegateCall(tx: {operation: number} | undefined): boolean {
  return Number(tx?.operation ?? 0) !== 0
}
