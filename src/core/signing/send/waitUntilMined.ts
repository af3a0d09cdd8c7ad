import type {BusEvents} from '@/core/foundation/events/BusEvents'
import {EVENTS, eventBus} from '@/core/foundation/events/eventBus'
import type {DraftTx} from '@/core/gas/draft/TxDraft'
import {explainGas} from '@/core/gas/explainGas'
import {t} from '@/i18n'
import {FailedCode, SendTransactionFailure, StillPendingError} from './FailedCode'
import {findPushed, type SendTransactionResult} from './pushReviewed'

const LONGEST_WAIT_MS = 10 * 60_000

/** Gives the result with the cost of the gas that was really used. A transaction that reverted is a failure. */
export async function waitUntilMined(tx: DraftTx, pushed: SendTransactionResult): Promise<SendTransactionResult> {
  const {txHash, gasCost} = pushed
  const gasUsed = findPushed(tx, txHash)?.gasUsed || (await completionOf(txHash))
  const paid = explainGas({...gasCost, gasUsed}, 0)
  if (findPushed(tx, txHash)?.isFailed) {
    const message = t('page.miniSignFooterBar.reverted')
    throw new SendTransactionFailure(FailedCode.DefaultFailed, {message, gasCost: paid})
  }
  return {txHash, gasCost: {...gasCost, gasCostAmount: paid.gasCostAmount, gasCostUsd: paid.gasCostUsd}}
}

/** Gives the gas that it used. */
function completionOf(hash: string): Promise<number> {
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => {
      eventBus.off(EVENTS.TX_COMPLETED, hear)
      reject(new StillPendingError(hash))
    }, LONGEST_WAIT_MS)

    function hear(completed: BusEvents['TX_COMPLETED'][0]) {
      if (completed.hash !== hash) return
      clearTimeout(timer)
      eventBus.off(EVENTS.TX_COMPLETED, hear)
      resolve(completed.gasUsed)
    }
    eventBus.on(EVENTS.TX_COMPLETED, hear)
  })
}
