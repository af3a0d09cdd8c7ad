import {preferenceService, transactionHistoryService} from '@/core/container'
import {HistoryItemEntity} from '@/core/database/entities/HistoryItemEntity'
import {type HistoryCacheRow, type HistoryTokenDict, judgeIsSmallUsdTx} from './historyItem'

interface TxOutcomes {
  success: number
  fail: number
}

const MOST_ROWS = 200

/** Marks the cached transactions of these addresses that nobody has looked at yet, and counts their marks. */
export async function countTxOutcomes(addresses: readonly string[], tokenDict: HistoryTokenDict): Promise<TxOutcomes> {
  const since = transactionHistoryService.getClearSuccessAndFailListTs() / 1000
  const rows = await HistoryItemEntity.getAllHistoryItemSortedByTime(addresses, MOST_ROWS, true, '', since)
  const pinned = preferenceService.getPinToken()
  for (const row of rows) {
    if (wasSeen(row) || judgeIsSmallUsdTx(row, tokenDict, pinned)) continue
    const mark = `${row.owner_addr.toLowerCase()}-${row.txHash}`
    if ((row.status ?? 1) === 1) transactionHistoryService.setSucceedList(mark)
    else transactionHistoryService.setFailedList(mark)
  }
  const total = (countOf: (address: string) => number) => addresses.reduce((sum, owner) => sum + countOf(owner), 0)
  return {
    success: total(owner => transactionHistoryService.getSucceedCount(owner)),
    fail: total(owner => transactionHistoryService.getFailedCount(owner)),
  }
}

/** The time for all addresses is read again here: the history may have been opened while the rows were read. */
function wasSeen({owner_addr, time_at}: HistoryCacheRow): boolean {
  const ofOwner = transactionHistoryService.getClearSuccessAndFailListTsObj()[owner_addr.toLowerCase()] ?? 0
  return Math.max(ofOwner, transactionHistoryService.getClearSuccessAndFailListTs()) / 1000 > time_at
}
