import type {TxParams} from '@/core/gas/normalizeTxParams'
import {t} from '@/i18n'
import type {SafeTransactionParams} from '../client/safeHashes'

/**
 * The call is always the one that the screen has explained. A new transaction is a plain call without a refund,
 * whatever else its request says.
 */
export function safeTxOfRequest({to, value, data, queuedSafeTx}: TxParams, nonce: number): SafeTransactionParams {
  if (!to) throw new Error(t('page.signTx.safeTx.cannotDeploy'))
  return {...queuedSafeTx, to, value, data, nonce}
}
