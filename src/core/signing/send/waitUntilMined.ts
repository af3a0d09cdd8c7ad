import {BigNumber} from 'bignumber.js'
import {transactionHistoryService} from '@/core/container'
import {EVENTS, eventBus} from '@/core/foundation/events/eventBus'
import {isSameCall} from '@/core/history/sent/TransactionGroup'
import type {TxHistoryRecord} from '@/core/history/sent/txRecords'
import {t} from '@/i18n'
import {FailedCode, SendTransactionFailure, StillPendingError} from './FailedCode'

/**
 * Gives what it has really cost. A transaction that reverted is a failure. After `longest` milliseconds it is still
 * pending; without them the wait is as long as the chain's.
 */
export async function waitUntilMined(hash: string, longest?: number) {
  const {gasTokenCount = 0, gasUSDValue = 0, isFailed} = await minedFor(hash, longest)
  const gasCost = {gasCostAmount: new BigNumber(gasTokenCount), gasCostUsd: new BigNumber(gasUSDValue)}
  if (!isFailed) return gasCost
  const message = t('page.miniSignFooterBar.reverted')
  throw new SendTransactionFailure(FailedCode.DefaultFailed, {
    message,
    gasCost: {...gasCost, maxGasCostAmount: gasCost.gasCostAmount},
  })
}

/**
 * The record of what was mined: the transaction or its speed-up. Fails when anything else has taken the nonce, or the
 * chain does not take it.
 */
function minedFor(hash: string, longest?: number): Promise<TxHistoryRecord> {
  const findGroup = () =>
    transactionHistoryService.getTransactionGroups().find(({txs}) => txs.some(record => record.hash === hash))
  const pushed = findGroup()?.txs.find(record => record.hash === hash)
  let stop = () => {}
  return new Promise<TxHistoryRecord>((resolve, reject) => {
    function look() {
      const group = findGroup()
      if (!pushed || (group && !group.isCompleted && !group.isWithdrawed)) return
      if (group?.isCompleted && isSameCall(group.maxGasTx, pushed)) resolve(group.maxGasTx)
      else reject(new SendTransactionFailure(FailedCode.DefaultFailed, {message: t('page.miniSignFooterBar.replaced')}))
    }
    const timer = longest === undefined ? undefined : setTimeout(() => reject(new StillPendingError(hash)), longest)
    eventBus.on(EVENTS.RELOAD_TX, look)
    stop = () => {
      clearTimeout(timer)
      eventBus.off(EVENTS.RELOAD_TX, look)
    }
    look()
  }).finally(() => stop())
}
