/*
 * Gives the row of a failed swap, wrap or unwrap the tokens and amounts from the wallet's own
 * record of it, matched by hash. The row is changed in place and the caller saves it afterwards.
 * The tokens go into the dictionary, where the ids in the row can be looked up.
 */
import {columnConverter} from '@/core/database/columnConverter'
import type {HistoryItemEntity} from '@/core/database/entities/HistoryItemEntity'
import type {HistoryTokenDict} from '../historyItem'
import {fetchHistoryTokenUUId} from '../historyTokenDict'
import type {TransactionGroup} from '../sent/TransactionGroup'

export type SetTokenDict = (change: (known: HistoryTokenDict) => HistoryTokenDict) => void

/** A failed swap moved nothing. Its row shows what it would have paid and received. */
export function updateSwapFailHistoryItem(
  row: HistoryItemEntity,
  failedSwaps: readonly Pick<TransactionGroup, 'maxGasTx'>[],
  setTokenDict: SetTokenDict,
) {
  if (row.status !== 0) return
  const failed = failedSwaps.find(({maxGasTx}) => maxGasTx.hash === row.txHash)
  const {swap, wrapToken, unWrapToken} = failed?.maxGasTx.action?.actionData ?? {}
  const trade = swap ?? wrapToken ?? unWrapToken
  if (!trade) return

  const {payToken, receiveToken} = trade
  // `known` comes last, so an entry that is already there wins.
  setTokenDict(known => ({
    [fetchHistoryTokenUUId(payToken.id, payToken.chain)]: payToken,
    [fetchHistoryTokenUUId(receiveToken.id, receiveToken.chain)]: receiveToken,
    ...known,
  }))
  // An amount of 0 or none falls back to the minimum: 0 with a minimum of 95 shows 95.
  const received = {token_id: receiveToken.id, amount: receiveToken.amount || receiveToken.min_amount}
  row.sends = columnConverter.jsonObjToString([{token_id: payToken.id, amount: payToken.amount}])
  row.receives = columnConverter.jsonObjToString([received])
}
