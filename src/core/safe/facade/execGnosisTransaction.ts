import type {KeyringAccount} from '@/core/accounts/Account'
import {INTERNAL_REQUEST_SESSION} from '@/core/foundation/config/constants'
import {userRejectedError} from '@/core/foundation/ProviderError'
import {sendRequest} from '@/core/provider/inApp/sendRequest'
import {t} from '@/i18n'
import {executionContext, isBeingExecuted} from '../queue/executions'
import {assertNotOvertaken} from './assertNotOvertaken'
import {builtTransaction, checkGnosisTransactionCanExec} from './transactions'

/**
 * Has the account send the built transaction to its Safe, through the ordinary approval. The account pays the gas, also
 * for one that the Safe cannot execute. Whoever has left by then is not asked.
 */
export async function execGnosisTransaction(safeTxHash: string, account: KeyringAccount, visit?: AbortSignal) {
  const transaction = builtTransaction(safeTxHash)
  if (!(await checkGnosisTransactionCanExec(safeTxHash))) throw new Error(t('page.safeQueue.tooFewSignatures'))
  const {safeAddress, chainId} = transaction.safe
  const place = {safeAddress, chainId, nonce: Number(transaction.data.nonce)}
  if (isBeingExecuted(place)) throw new Error(t('page.miniSignFooterBar.stillPending'))
  const nonce = await transaction.safe.getNonce()
  if (nonce > place.nonce) throw new Error(t('page.safeQueue.executedMeanwhile'))
  if (nonce < place.nonce) throw new Error(t('page.safeQueue.LowerNonceError', {nonce}))

  if (visit?.aborted) throw userRejectedError()
  const call = {from: account.address, to: safeAddress, value: '0x0', data: transaction.executionData(), chainId}
  const data = {method: 'eth_sendTransaction', params: [call], $ctx: executionContext(place)}
  const assertUseful = () => assertNotOvertaken(transaction.safe, place.nonce)
  await sendRequest({data, session: INTERNAL_REQUEST_SESSION, account, assertUseful})
}
