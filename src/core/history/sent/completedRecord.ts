import BigNumber from 'bignumber.js'
import type {Chain} from '@/core/foundation/chains/Chain'
import {makeTokenFromChain} from '@/core/foundation/chains/formatChain'
import {getTokenSymbol} from '@/core/foundation/tokens/getTokenSymbol'
import {gasPriceOf} from './TransactionGroup'
import type {TxHistoryRecord} from './txRecords'

/** The record of a mined transaction, with what it cost. */
export function completedRecord(
  tx: TxHistoryRecord,
  chain: Chain | null,
  success: boolean,
  gasUsed: number | undefined,
): TxHistoryRecord {
  const gasToken = tx.explain?.native_token ?? (chain ? makeTokenFromChain(chain) : undefined)
  const cost = new BigNumber(gasToken ? gasPriceOf(tx) : 0).times(gasUsed ?? 0).shiftedBy(-18)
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
