/*
 * Builds the records and one-record groups that tests start from.
 */
import {FRIEND, SENDER} from '@/core/actions/samples/sampleParties'
import {TransactionGroup} from '../sent/TransactionGroup'
import type {TxHistoryRecord} from '../sent/txRecords'

/** For tests: a pending payment at 10 Gwei. */
export function recordOf(changes: Partial<TxHistoryRecord> = {}): TxHistoryRecord {
  // The gas price is 10,000,000,000 wei.
  const rawTx = {from: SENDER, to: FRIEND, chainId: 1, value: '0x9', gasPrice: '0x2540be400'}
  // Changes come last and win. A changed `rawTx` replaces the whole of it.
  return {address: SENDER, chainId: 1, nonce: 4, hash: '0xa1', rawTx, createdAt: 1, isPending: true, ...changes}
}

export function groupOf(changes?: Partial<TxHistoryRecord>): TransactionGroup {
  return new TransactionGroup({txs: [recordOf(changes)]})
}
