import {receipts, transactionHistoryService} from '@/core/container'
import {findChainByID} from '@/core/foundation/chains/findChain'
import {t} from '@/i18n'
import {removeLocalPendingTx} from '../apisTransactionHistory'
import type {TransactionGroup} from '../sent/TransactionGroup'

/**
 * They are not sent again, and the next transactions take their nonces. False if the person has left meanwhile, or any of
 * them is mined by now: whoever reads that all are gone makes all anew, and would pay that one twice.
 */
export async function clearPendingLocally(groups: readonly TransactionGroup[], visit: AbortSignal): Promise<boolean> {
  // When one answer is missing nothing is removed, as the person will read.
  const areNext = await Promise.all(groups.map(isNextOnChain))
  if (visit.aborted || areNext.includes(false)) return false
  return groups.map(removeLocalPendingTx).every(Boolean)
}

/** One answer alone may be wrong: a node can lag behind when it counts, and forget or not know yet what it has mined. */
async function isNextOnChain(group: TransactionGroup): Promise<boolean> {
  const chain = findChainByID(group.chainId)
  if (!chain) return false
  const {status} = await receipts.getOutcome(chain, transactionHistoryService.getMinableHashes(group))
  if (status === 'unknown') throw new Error(t('background.error.serverUnreachable'))
  return status === 'notMined' && (await receipts.countMined(chain, group.address)) === group.nonce
}
