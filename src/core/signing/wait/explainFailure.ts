import {readPushFailure} from '@/core/chains/pushFailure'
import type {NonceQuery} from '@/core/provider/transaction/recommendNonce'
import {nonceForRetry, type Retry} from '@/core/provider/transaction/txRetry'
import {t} from '@/i18n'

export type Failure = Retry & {
  description: string
  /** The transaction may be out all the same. */
  isUnknown?: boolean
}

export type FailedTx = NonceQuery & {nonce: string; keepsNonce?: boolean}

/** What to tell the person, and what a retry would change. A retry takes the very nonce that the text names. */
export async function explainFailure(message: string, tx: FailedTx | undefined): Promise<Failure> {
  if (!tx) return {description: message, retryUpdateType: 'origin'}
  const {message: description, retry: retryUpdateType} = readPushFailure(message)
  // Whoever speeds up or cancels another payment wants it replaced. Anybody else has to learn of it first.
  if (retryUpdateType === 'replace' && tx.keepsNonce) {
    return {description: t('page.signTx.errorRetry.gasPriceTooLow'), retryUpdateType: 'gasPrice'}
  }
  if (retryUpdateType !== 'nonce') return {description, retryUpdateType}
  const retryNonce = await nonceForRetry(tx)
  if (retryNonce === tx.nonce) return {description: t('page.signTx.errorRetry.sameNonce'), retryUpdateType: 'origin'}
  // The transaction that it should replace was mined. Sent with the next nonce, a speed-up would pay a second time.
  if (tx.keepsNonce) {
    return {description: t('page.signTx.errorRetry.nothingToReplace'), retryUpdateType: false}
  }
  return {description: readPushFailure(message, retryNonce).message, retryUpdateType, retryNonce}
}
