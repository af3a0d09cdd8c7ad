import {numberToHex} from 'viem/utils'
import type {ApiTx} from '@/core/foundation/api/records/transactions'
import {isNonceFarAhead} from './isNonceFarAhead'
import {countMined, type NonceQuery, nextNonce} from './recommendNonce'

/**
 * What a retry changes. "replace" cancels another payment with the same nonce by a higher gas price; "origin" sends the
 * same once more; false: no retry is offered.
 */
export type RetryUpdateType = Retry['retryUpdateType']

/** Belongs to one failure. `retryNonce` is 0x-hex. */
export type Retry =
  {retryUpdateType: 'nonce'; retryNonce: string} | {retryUpdateType: 'gasPrice' | 'replace' | 'origin' | false}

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

/**
 * The transaction with what its failure calls for: another nonce, or 30 % more for gas. One that is to replace another
 * keeps its nonce from then on: should that other be mined first, both would be paid.
 */
export function adjustForRetry<Tx extends ApiTx & {keepsNonce?: boolean}>(tx: Tx, retry: Retry): Tx {
  if (retry.retryUpdateType === 'nonce') return {...tx, nonce: retry.retryNonce}
  if (retry.retryUpdateType === 'replace') return {...withRaisedFees(tx), keepsNonce: true}
  return retry.retryUpdateType === 'gasPrice' ? withRaisedFees(tx) : tx
}

/** Nodes replace a pending transaction only by one that raises the tip as well as the price. */
function withRaisedFees<Tx extends ApiTx>(tx: Tx): Tx {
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
