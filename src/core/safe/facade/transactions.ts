import {t} from '@/i18n'
import {SafeTransaction} from '../client/SafeTransaction'
import {readSafeTransaction, type SafeTransactionParams, safeTxHashOf, transactionTypedData} from '../client/safeHashes'
import type {SafeIdentity, SafeTransactionRecord} from '../client/safeRecords'
import {clientOf, createSafeService} from './createSafeService'
import {deliverSignature} from './deliverSignature'
import {onEveryNetwork} from './onEveryNetwork'
import {findSafeKeyring, safeKeyring} from './safeKeyring'

/** Makes it the transaction that is being signed, without signatures. Gives its hash. */
export function buildGnosisTransaction({safeAddress, safeVersion, chainId}: SafeIdentity, tx: SafeTransactionParams) {
  const safe = clientOf({address: safeAddress, networkId: String(chainId)}, safeVersion)
  const transaction = new SafeTransaction(safe, readSafeTransaction(tx))
  safeKeyring().currentTransaction = transaction
  return transaction.hash
}

/** Everything names the transaction that it means by its hash: another one may have been built meanwhile. */
export function builtTransaction(safeTxHash: string): SafeTransaction {
  const transaction = findSafeKeyring()?.currentTransaction
  if (transaction?.hash !== safeTxHash) throw new Error(t('background.error.notFoundTxGnosisKeyring'))
  return transaction
}

export function gnosisGenerateTypedData(safeTxHash: string) {
  const {safe, data} = builtTransaction(safeTxHash)
  return transactionTypedData(safe, data)
}

/** For a signature that the service holds already. */
export function gnosisAddPureSignature(safeTxHash: string, owner: string, signature: string) {
  builtTransaction(safeTxHash).signatures.add(owner, signature)
}

/** Takes an owner's new signature to the service: the first one proposes, later ones confirm. */
export function handleGnosisTransaction(safeTxHash: string, owner: string, signature: string): Promise<string> {
  const {safe, data} = builtTransaction(safeTxHash)
  return deliverSignature({kind: 'transaction', hash: safeTxHash, safe: safe.identity, content: data, owner, signature})
}

export async function checkGnosisTransactionCanExec(safeTxHash: string): Promise<boolean> {
  const {safe, signatures} = builtTransaction(safeTxHash)
  return signatures.size >= (await safe.getThreshold())
}

/** Whether these fields are what the hash stands for. Fails when they make no sense. */
export function validateGnosisTransaction(safe: SafeIdentity, tx: SafeTransactionParams, safeTxHash: string): boolean {
  return safeTxHashOf(safe, readSafeTransaction(tx)) === safeTxHash
}

/** Builds a queued transaction with all its fields and confirmations. Fails unless it is what its hash says. */
export function buildQueuedTransaction(safe: SafeIdentity, record: SafeTransactionRecord) {
  const {safeTxHash, confirmations} = record
  if (!validateGnosisTransaction(safe, record, safeTxHash)) throw new Error(t('page.safeQueue.wrongHash'))
  buildGnosisTransaction(safe, record)
  for (const {owner, signature} of confirmations) gnosisAddPureSignature(safeTxHash, owner, signature)
}

export async function getGnosisPendingTxs(address: string, networkId: string): Promise<SafeTransactionRecord[]> {
  if (!networkId) return []
  const safe = await createSafeService({address, networkId})
  return (await safe.getPendingTransactions()).results
}

export function getGnosisAllPendingTxs(address: string) {
  return onEveryNetwork(address, networkId => getGnosisPendingTxs(address, networkId))
}
