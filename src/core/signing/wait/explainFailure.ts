import type {NonceQuery} from '@/core/provider/transaction/recommendNonce'
import {getTxFailedResult} from '@/core/provider/transaction/txFailedResult'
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
  const [description, retryUpdateType] = getTxFailedResult(message)
  // The other one came from a phone or wallet with the same keys. Nobody may cancel it without knowing.
  if (/replacement/i.test(message) && retryUpdateType === 'gasPrice' && !tx.keepsNonce) {
    return {description: t('page.signTx.errorRetry.replacesPending'), retryUpdateType: 'replace'}
  }
  if (retryUpdateType !== 'nonce') return {description, retryUpdateType}
  const retryNonce = await nonceForRetry(tx)
  if (retryNonce === tx.nonce) return {description: t('page.signTx.errorRetry.sameNonce'), retryUpdateType: 'origin'}
  // The transaction that it should replace was mined. Sent with the next nonce, a speed-up would pay a second time.
  if (tx.keepsNonce) {
    return {description: t('page.signTx.errorRetry.nothingToReplace'), retryUpdateType: false}
  }
  return {description: getTxFailedResult(message, {nonce: retryNonce})[0], retryUpdateType, retryNonce}
}
