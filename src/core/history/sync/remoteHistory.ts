/*
 * Turns records of the remote API into database rows and hands them to the shared batch writer,
 * one function each for history, swaps and buy orders. The history path fills in failed swaps
 * before it saves, and answers whether the write was completed, which its caller needs before it
 * may call a sync finished. The other two give no answer: a failed write is reported and goes no
 * further.
 */
import {transactionHistoryService} from '@/core/container'
import {batchSaveWithPQueueAndTransaction, type SetHistoryLoading} from '@/core/database/batchSave'
import {BuyItemEntity} from '@/core/database/entities/BuyItemEntity'
import {HistoryItemEntity} from '@/core/database/entities/HistoryItemEntity'
import {SwapItemEntity} from '@/core/database/entities/SwapItemEntity'
import {makeRow} from '@/core/database/sync/makeRow'
import type {BuyOrder} from '@/core/foundation/api/records/buy'
import type {TxHistoryItem} from '@/core/foundation/api/records/history'
import type {SwapTrade} from '@/core/foundation/api/records/swap'
import {reportError} from '@/platform/crashReports'
import {type SetTokenDict, updateSwapFailHistoryItem} from './updateSwapFailHistoryItem'

// Pages follow each other and add up, so none stops the one before.
const PAGE = {delayBetweenTasks: 1500, noNeedAbort: true}

/** Adds a page of an owner's history, and tells whether all of it was written. */
export async function syncRemoteHistory(
  owner_addr: string,
  items: readonly TxHistoryItem[],
  setHistoryLoading: SetHistoryLoading,
  setTokenDict: SetTokenDict,
): Promise<boolean> {
  try {
    const failedSwaps = transactionHistoryService.getSwapFailTransactions(owner_addr)
    // An item without `tx` gets no row. A page of nothing else therefore counts as written.
    const rows = items.filter(item => item.tx).map(item => makeRow(HistoryItemEntity, owner_addr, item))
    // Changes the rows in place, so it has to come before they are saved.
    for (const row of rows) updateSwapFailHistoryItem(row, failedSwaps, setTokenDict)
    // Without rows the answer is true from the start. With rows only `afterAll` makes it true, so
    // a write that ends without calling it counts as incomplete even if nothing was thrown.
    let isWhole = !rows.length
    const afterAll = async () => {
      isWhole = true
    }
    const task = {...PAGE, owner_addr, taskFor: 'all-history', batchSize: 200, waitTaskDoneReturn: true} as const
    await batchSaveWithPQueueAndTransaction(HistoryItemEntity, rows, {...task, afterAll}, setHistoryLoading)
    return isWhole
  } catch (error) {
    reportError(error)
    return false
  }
}

export async function syncRemoteSwapHistory(owner_addr: string, trades: readonly SwapTrade[]): Promise<void> {
  const rows = trades.map(trade => makeRow(SwapItemEntity, owner_addr, trade))
  const task = {...PAGE, owner_addr, taskFor: 'swap-history', batchSize: 100} as const
  // Catches what the write rejects with. An error thrown by `makeRow` above would still reach the
  // caller.
  await batchSaveWithPQueueAndTransaction(SwapItemEntity, rows, task).catch(reportError)
}

export async function syncRemoteBuyHistory(owner_addr: string, orders: readonly BuyOrder[]): Promise<void> {
  const rows = orders.map(order => makeRow(BuyItemEntity, owner_addr, order))
  const task = {...PAGE, owner_addr, taskFor: 'buy-history', batchSize: 100} as const
  await batchSaveWithPQueueAndTransaction(BuyItemEntity, rows, task).catch(reportError)
}
