/*
 * Turns what a user does with a Safe's queue into wallet requests. Signing and rejecting become
 * ordinary provider requests that are sent under the internal session for a given account, while
 * executing goes through the Safe facade instead.
 */
import {getAddress, numberToHex, stringToHex} from 'viem/utils'
import type {KeyringAccount} from '@/core/accounts/Account'
import {INTERNAL_REQUEST_SESSION} from '@/core/foundation/config/constants'
import {sendRequest} from '@/core/provider/inApp/sendRequest'
import type {RequestData} from '@/core/provider/ProviderRequest'
import type {QueuedSafeTx} from '@/core/signing/transaction/QueuedSafeTx'
import {readSafeTransaction} from '../client/safeHashes'
import {identityOf, type SafeMessageRecord, type SafeTransactionRecord} from '../client/safeRecords'
import {execGnosisTransaction} from '../facade/execGnosisTransaction'
import {buildQueuedTransaction} from '../facade/transactions'
import type {QueueSafe} from './verifiedRecords'

/** Opens the approval in which a further owner signs. The request carries all that is signed. */
export async function viewTransaction(account: KeyringAccount, chainId: number, record: SafeTransactionRecord) {
  const {safeTxHash, confirmations} = record
  const fields = readSafeTransaction(record)
  const queued: QueuedSafeTx = {...fields, safeTxHash, confirmations}
  // The nonce is the Safe's own, as in the record, so the request stays at the same place in the
  // queue.
  const call = {to: fields.to, data: fields.data, value: hex(fields.value), nonce: hex(fields.nonce)}
  await askAs(account, transactionRequest(account, {chainId, ...call, queuedSafeTx: queued}))
}

/** A queued transaction cannot be withdrawn. One that does nothing takes its nonce. */
export async function rejectTransaction(account: KeyringAccount, chainId: number, {nonce}: SafeTransactionRecord) {
  // A call to the account's own address, with no value and no data. It shares the nonce, and a
  // Safe executes only one transaction for each nonce, so once either is executed the other no
  // longer can be.
  const call = {to: getAddress(account.address), data: '0x', value: '0x0', nonce: hex(nonce)}
  await askAs(account, transactionRequest(account, {chainId, ...call}))
}

export async function executeTransaction(
  executor: KeyringAccount,
  safe: QueueSafe,
  record: SafeTransactionRecord,
  visit?: AbortSignal,
) {
  // Has to come first: the execution below is given only the hash, not the record's content or
  // confirmations. If this throws, nothing is executed.
  buildQueuedTransaction(identityOf(safe.info, safe.chainId), record)
  await execGnosisTransaction(record.safeTxHash, executor, visit)
}

/** Opens the approval in which a further owner signs. */
export async function viewMessage(account: KeyringAccount, chainId: number, {message}: SafeMessageRecord) {
  // The two methods take their parameters in opposite order: personal_sign wants the message
  // first, as hex of its UTF-8 bytes ('hi' becomes '0x6869'), and eth_signTypedData_v4 wants the
  // address first.
  const call =
    typeof message === 'string'
      ? {method: 'personal_sign', params: [stringToHex(message), account.address]}
      : {method: 'eth_signTypedData_v4', params: [account.address, JSON.stringify(message)]}
  // The parameters of personal_sign name no chain, so the context carries it.
  await askAs(account, {...call, $ctx: {chainId, isViewGnosisSafe: true}})
}

/**
 * Takes decimal strings as well as numbers, so '10' gives '0xa' and amounts beyond the safe
 * integer range stay exact. A fraction or a negative quantity throws.
 */
const hex = (quantity: string | number) => numberToHex(BigInt(quantity))

function transactionRequest({address}: KeyringAccount, tx: object): RequestData {
  return {method: 'eth_sendTransaction', params: [{from: getAddress(address), ...tx}]}
}

function askAs(account: KeyringAccount, data: RequestData) {
  return sendRequest({data, session: INTERNAL_REQUEST_SESSION, account})
}
