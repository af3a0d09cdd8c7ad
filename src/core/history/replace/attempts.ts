import {BigNumber} from 'bignumber.js'
import {isSameAddress} from '@/core/foundation/format/address'
import {gasPriceOf, type TransactionGroup} from '../sent/TransactionGroup'
import type {TxHistoryRecord} from '../sent/txRecords'

/** The transactions that compete for one nonce, newest first. */
export function attemptsOf({txs, originTx}: TransactionGroup) {
  const labelOf = (tx: TxHistoryRecord) => {
    if (tx === originTx) return 'Initial tx'
    return isSameAddress(tx.rawTx.from, tx.rawTx.to) ? 'Cancel tx' : 'Speed up tx'
  }
  return [...txs]
    .sort((one, other) => other.createdAt - one.createdAt)
    .map(tx => ({
      key: tx.hash || tx.reqId,
      label: labelOf(tx),
      price: `${new BigNumber(gasPriceOf(tx)).shiftedBy(-9).toFixed()} Gwei`,
    }))
}
