import {numberToHex} from 'viem/utils'
import type {ApiTx} from '@/core/foundation/api/records/transactions'
import {getRecommendNonce, type NonceQuery} from './recommendNonce'
import type {SignTxApprovalResult} from './SignTxApprovalResult'

/** What a retry changes. "origin" sends the same once more; false: no retry is offered. */
export type RetryUpdateType = 'nonce' | 'gasPrice' | 'origin' | false

const initial: {retryUpdateType: RetryUpdateType; recommendNonce: string} = {
  retryUpdateType: false,
  recommendNonce: '0x0',
}

/** Of the one transaction whose push has failed, between the failure and the retry. */
let state = initial

export function getRetryTxType(): RetryUpdateType {
  return state.retryUpdateType
}

export function setRetryTxType(retryUpdateType: RetryUpdateType) {
  state = {...state, retryUpdateType}
}

export function getRetryTxRecommendNonce(): string {
  return state.recommendNonce
}

/** `nonce` is that of the failed transaction. The next one must be another. */
export async function setRetryTxRecommendNonce({nonce, ...query}: NonceQuery & {nonce: string}): Promise<string> {
  const recommended = await getRecommendNonce(query).catch(() => nonce)
  const recommendNonce = recommended === nonce ? numberToHex(BigInt(nonce) + 1n) : recommended
  state = {...state, recommendNonce}
  return recommendNonce
}

export function retryTxReset() {
  state = initial
}

/** The approved transaction with what its last failure calls for: another nonce, or 30 % more for gas. */
export function adjustForRetry(result: SignTxApprovalResult): SignTxApprovalResult {
  switch (getRetryTxType()) {
    case 'nonce':
      return {...result, nonce: numberToHex(BigInt(getRetryTxRecommendNonce()))}
    case 'gasPrice':
      return withRaisedFees(result)
    default:
      return result
  }
}

export function withRaisedFees<Tx extends ApiTx>(tx: Tx): Tx {
  const {gasPrice, maxFeePerGas} = tx
  return {
    ...tx,
    ...(gasPrice && {gasPrice: raised(gasPrice)}),
    ...(maxFeePerGas && {maxFeePerGas: raised(maxFeePerGas)}),
  }
}

function raised(price: string): string {
  return numberToHex((BigInt(price) * 13n + 5n) / 10n)
}
