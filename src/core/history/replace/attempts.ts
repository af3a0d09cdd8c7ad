/*
 * Turns a group into display rows, one for each of its transactions, with a key, a label and a gas
 * price in Gwei.
 */
import {BigNumber} from 'bignumber.js'
import {isSameAddress} from '@/core/foundation/format/address'
import type {TextIn} from '@/i18n'
import {gasPriceOf, type TransactionGroup} from '../sent/TransactionGroup'
import type {TxHistoryRecord} from '../sent/txRecords'

type AttemptLabel = TextIn<'page.activities.signedTx.common'>

/** The transactions that compete for one nonce, newest first. */
export function attemptsOf({txs, originTx}: TransactionGroup) {
  const labelOf = (tx: TxHistoryRecord): AttemptLabel => {
    // Tested first, so an original that pays its own sender is not called a cancellation. The
    // comparison is by identity: `originTx` must be an element of `txs`.
    if (tx === originTx) return 'initialTx'
    return isSameAddress(tx.rawTx.from, tx.rawTx.to) ? 'cancelTx' : 'speedUpTx'
  }
  // `sort` works in place, so it gets a copy and the group keeps its order.
  return [...txs]
    .sort((one, other) => other.createdAt - one.createdAt)
    .map(tx => ({
      key: tx.hash || tx.reqId,
      label: labelOf(tx),
      price: `${new BigNumber(gasPriceOf(tx)).shiftedBy(-9).toFixed()} Gwei`,
    }))
}
