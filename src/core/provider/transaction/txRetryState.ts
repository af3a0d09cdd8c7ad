import {numberToHex} from 'viem/utils'
import {getRecommendNonce, type NonceQuery} from './recommendNonce'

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
