import {numberToHex} from 'viem/utils'
import type {ApiTx} from '@/core/foundation/api/records/transactions'
import {isNonceFarAhead} from './isNonceFarAhead'
import {countMined, type NonceQuery, nextNonce} from './recommendNonce'

/** What a retry changes. "origin" sends the same once more; false: no retry is offered. */
export type RetryUpdateType = Retry['retryUpdateType']

/** Belongs to one failure. `retryNonce` is 0x-hex. */
export type Retry = {retryUpdateType: 'nonce'; retryNonce: string} | {retryUpdateType: 'gasPrice' | 'origin' | false}

/**
 * `nonce` is that of a transaction which was refused because of it. Whoever refused may have kept the transaction, so it
 * gets another nonce only when the chain itself has used this one: of two with the same nonce only one can be mined. The
 * wallet's own record cannot tell, for it counts this very try. A count far above the nonce is another chain's.
 */
export async function nonceForRetry({nonce, ...query}: NonceQuery & {nonce: string}): Promise<string> {
  const mined = await countMined(query).catch(() => 0)
  const isUsed = mined > Number(nonce) && !isNonceFarAhead({nonce: mined, expectedNonce: nonce})
  return isUsed ? nextNonce(query, mined) : nonce
}

/** The transaction with what its failure calls for: another nonce, or 30 % more for gas. */
export function adjustForRetry<Tx extends ApiTx>(tx: Tx, retry: Retry): Tx {
  if (retry.retryUpdateType === 'nonce') return {...tx, nonce: retry.retryNonce}
  return retry.retryUpdateType === 'gasPrice' ? withRaisedFees(tx) : tx
}

/** Nodes replace a pending transaction only by one that raises the tip as well as the price. */
export function withRaisedFees<Tx extends ApiTx>(tx: Tx): Tx {
  const {gasPrice, maxFeePerGas, maxPriorityFeePerGas} = tx
  return {
    ...tx,
    ...(gasPrice && {gasPrice: raised(gasPrice)}),
    ...(maxFeePerGas && {maxFeePerGas: raised(maxFeePerGas)}),
    ...(maxPriorityFeePerGas && {maxPriorityFeePerGas: raised(maxPriorityFeePerGas)}),
  }
}

function raised(price: string): string {
  return numberToHex((BigInt(price) * 13n + 5n) / 10n)
}
