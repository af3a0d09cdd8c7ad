import {BigNumber} from 'bignumber.js'
import {transactionHistoryService} from '@/core/container'
import {EVENTS, eventBus} from '@/core/foundation/events/eventBus'
import type {DraftTx} from '@/core/gas/draft/TxDraft'
import {isSameCall} from '@/core/history/sent/TransactionGroup'
import type {TxHistoryRecord} from '@/core/history/sent/txRecords'
import {t} from '@/i18n'
import {FailedCode, SendTransactionFailure, StillPendingError} from './FailedCode'
import type {SendTransactionResult} from './pushReviewed'

const LONGEST_WAIT_MS = 10 * 60_000

/** Gives the result with what it has really cost. A transaction that reverted is a failure. */
export async function waitUntilMined(tx: DraftTx, pushed: SendTransactionResult): Promise<SendTransactionResult> {
  const {txHash, gasCost} = pushed
  const {gasTokenCount = 0, isFailed} = await minedFor(tx, txHash)
  const gasCostAmount = new BigNumber(gasTokenCount)
  const gasCostUsd = gasCostAmount.times(gasCost.nativeTokenPrice)
  if (isFailed) {
    const message = t('page.miniSignFooterBar.reverted')
    throw new SendTransactionFailure(FailedCode.DefaultFailed, {
      message,
      gasCost: {gasCostAmount, gasCostUsd, maxGasCostAmount: gasCostAmount},
    })
  }
  return {txHash, gasCost: {...gasCost, gasCostAmount, gasCostUsd}}
}

/** The record of what was mined: the transaction or its speed-up. Fails when anything else has taken the nonce. */
function minedFor({from, chainId}: DraftTx, hash: string): Promise<TxHistoryRecord> {
  const findGroup = () =>
    transactionHistoryService
      .getTransactionGroups({address: from, chainId})
      .find(({txs}) => txs.some(record => record.hash === hash))
  const pushed = findGroup()?.txs.find(record => record.hash === hash)
  let stop = () => {}
  return new Promise<TxHistoryRecord>((resolve, reject) => {
    function look() {
      const group = findGroup()
      if (!pushed || (group && !group.isCompleted)) return
      if (group && isSameCall(group.maxGasTx, pushed)) resolve(group.maxGasTx)
      else reject(new SendTransactionFailure(FailedCode.DefaultFailed, {message: t('page.miniSignFooterBar.replaced')}))
    }
    const timer = setTimeout(() => reject(new StillPendingError(hash)), LONGEST_WAIT_MS)
    eventBus.on(EVENTS.RELOAD_TX, look)
    stop = () => {
      clearTimeout(timer)
      eventBus.off(EVENTS.RELOAD_TX, look)
    }
    look()
  }).finally(() => stop())
}
