import {bridgeService, swapService, transactionHistoryService} from '@/core/container'
import type {TradeReport} from './TradeReports'

export function hasUntoldTrades(): boolean {
  return swapService.reports.untold.length + bridgeService.reports.untold.length > 0
}

/** Tells the remote API of trades whose report was lost. It never rejects. */
export async function repeatTradeReports() {
  await Promise.all([swapService.reports.repeat(isOut), bridgeService.reports.repeat(isOut)])
}

/** The history forgets a transaction whose push was refused, and marks one that was given up. */
function isOut({tx, tx_id}: TradeReport): boolean {
  const groups = transactionHistoryService.getTransactionGroups({address: tx.from, chainId: Number(tx.chainId)})
  return groups.some(({txs}) => txs.some(({hash, isWithdrawed}) => hash === tx_id && !isWithdrawed))
}
