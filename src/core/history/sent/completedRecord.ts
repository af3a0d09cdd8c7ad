import BigNumber from 'bignumber.js'
import type {Chain} from '@/core/foundation/chains/Chain'
import {makeTokenFromChain} from '@/core/foundation/chains/formatChain'
import {getTokenSymbol} from '@/core/foundation/tokens/getTokenSymbol'
import {gasPriceOf} from './TransactionGroup'
import type {TxReceipt} from './TxReceipts'
import type {TxHistoryRecord} from './txRecords'

/** The record of a mined transaction, with what it cost. Where the chain did not tell, the price is what it offered. */
export function completedRecord(
  tx: TxHistoryRecord,
  chain: Chain | null,
  {success, gasUsed, fee}: Partial<TxReceipt>,
): TxHistoryRecord {
  const gasToken = tx.explain?.native_token ?? (chain ? makeTokenFromChain(chain) : undefined)
  const paid = fee === undefined ? new BigNumber(gasPriceOf(tx)).times(gasUsed ?? 0) : new BigNumber(fee.toString())
  const cost = gasToken ? paid.shiftedBy(-18) : new BigNumber(0)
  return {
    ...tx,
    isPending: false,
    isFailed: !success,
    isCompleted: true,
    gasUsed,
    gasTokenCount: cost.toNumber(),
    gasUSDValue: cost.times(gasToken?.price ?? 0).toNumber(),
    gasTokenSymbol: getTokenSymbol(gasToken),
    completedAt: Date.now(),
  }
}
