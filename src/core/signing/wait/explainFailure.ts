import type {NonceQuery} from '@/core/provider/transaction/recommendNonce'
import {getTxFailedResult} from '@/core/provider/transaction/txFailedResult'
import {type RetryUpdateType, retryTxReset, setRetryTxRecommendNonce} from '@/core/provider/transaction/txRetryState'
import {t} from '@/i18n'

export interface Failure {
  description: string
  retryUpdateType: RetryUpdateType
  /** The transaction may be out all the same. */
  isUnknown?: boolean
}

export type FailedTx = NonceQuery & {nonce: string; keepsNonce?: boolean}

/** What to tell the person, and what a retry would change. A retry takes the very nonce that the text names. */
export async function explainFailure(message: string, tx: FailedTx | undefined): Promise<Failure> {
  retryTxReset()
  if (!tx) return {description: message, retryUpdateType: 'origin'}
  const [, kind] = getTxFailedResult(message)
  // The transaction that it should replace was mined. Sent with the next nonce, a speed-up would pay a second time.
  if (kind === 'nonce' && tx.keepsNonce) {
    return {description: t('page.signTx.errorRetry.nothingToReplace'), retryUpdateType: false}
  }
  if (kind === 'nonce') await setRetryTxRecommendNonce(tx)
  const [description, retryUpdateType] = getTxFailedResult(message)
  return {description, retryUpdateType}
}
