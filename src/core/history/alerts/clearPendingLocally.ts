import {receipts, transactionHistoryService} from '@/core/container'
import {findChainByID} from '@/core/foundation/chains/findChain'
import {isSameAddress} from '@/core/foundation/format/address'
import {t} from '@/i18n'
import {removeLocalPendingTx} from '../apisTransactionHistory'
import type {TransactionGroup} from '../sent/TransactionGroup'

/**
 * They are not sent again, and the next transactions take their nonces. False if the person has left meanwhile, or any of
 * them is mined by now: whoever reads that all are gone makes all anew, and would pay that one twice.
 */
export async function clearPendingLocally(groups: readonly TransactionGroup[], visit: AbortSignal): Promise<boolean> {
  // When one answer is missing nothing is removed, as the person will read.
  const areNext = await Promise.all(groups.map(group => isNextOnChain(group, groups)))
  if (visit.aborted || areNext.includes(false)) return false
  return groups.every(removeLocalPendingTx)
}

/** One answer alone may be wrong: a node can lag behind when it counts, and forget or not know yet what it has mined. */
async function isNextOnChain(group: TransactionGroup, cleared: readonly TransactionGroup[]): Promise<boolean> {
  const chain = findChainByID(group.chainId)
  if (!chain) return false
  const {status} = await receipts.getOutcome(chain, transactionHistoryService.getMinableHashes(group))
  if (status === 'unknown') throw new Error(t('background.error.serverUnreachable'))
  const ofSender = cleared.filter(
    other => isSameAddress(other.address, group.address) && other.chainId === group.chainId,
  )
  const first = Math.min(...ofSender.map(({nonce}) => nonce))
  return status === 'notMined' && (await receipts.countMined(chain, group.address)) === first
}
