import type {KeyringAccount} from '@/core/accounts/Account'
import {INTERNAL_REQUEST_SESSION} from '@/core/foundation/config/constants'
import {sendRequest} from '@/core/provider/inApp/sendRequest'
import {t} from '@/i18n'
import {builtTransaction, checkGnosisTransactionCanExec} from './transactions'

/** Has the account send the built transaction to its Safe, through the ordinary approval. The account pays the gas. */
export async function execGnosisTransaction(safeTxHash: string, account: KeyringAccount): Promise<void> {
  const transaction = builtTransaction(safeTxHash)
  if (!(await checkGnosisTransactionCanExec(safeTxHash))) throw new Error(t('page.safeQueue.tooFewSignatures'))
  const {safeAddress, chainId} = transaction.safe
  const call = {from: account.address, to: safeAddress, value: '0x0', data: transaction.executionData(), chainId}
  await sendRequest({data: {method: 'eth_sendTransaction', params: [call]}, session: INTERNAL_REQUEST_SESSION, account})
}
