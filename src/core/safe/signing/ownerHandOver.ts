import type {KeyringAccount} from '@/core/accounts/Account'
import type {ApprovalResult, OwnerSigning} from '@/core/provider/flow/ApprovalResult'
import type {QueuedSafeTx} from '@/core/signing/transaction/QueuedSafeTx'
import {handOverRecord} from '@/core/signing/wait/handOverRecord'
import {t} from '@/i18n'
import {generateTypedData, type SafeTransactionParams} from '../client/safeHashes'
import type {SafeIdentity, SafeMessageContent} from '../client/safeRecords'
import {buildGnosisMessage} from '../facade/messages'
import {buildGnosisTransaction, gnosisGenerateTypedData, validateGnosisTransaction} from '../facade/transactions'

interface TxToSign {
  safe: SafeIdentity
  tx: SafeTransactionParams
  queued?: QueuedSafeTx | undefined
}

/** The answer to the approval of a Safe's transaction. One from the queue is signed only under its own hash. */
export function handOverTransaction(owner: KeyringAccount, {safe, tx, queued}: TxToSign): ApprovalResult {
  if (queued && !validateGnosisTransaction(safe, tx, queued.safeTxHash)) throw new Error(t('page.safeQueue.wrongHash'))
  const hash = buildGnosisTransaction(safe, tx)
  return handOver({owner, kind: 'transaction', hash, typedData: JSON.stringify(gnosisGenerateTypedData(hash))})
}

interface MessageToSign {
  safe: SafeIdentity
  message: SafeMessageContent
  /** The queue only adds a signature: nobody waits there for the other owners. */
  isFromQueue: boolean
}

/** The answer to the approval of a Safe's message. */
export function handOverMessage(owner: KeyringAccount, toSign: MessageToSign): ApprovalResult {
  const {safe, message, isFromQueue} = toSign
  const hash = buildGnosisMessage(safe, message)
  const result = handOver({owner, kind: 'message', hash, typedData: JSON.stringify(generateTypedData(safe, message))})
  const safeMessage = {safeAddress: safe.safeAddress, chainId: safe.chainId, safeMessageHash: hash}
  return isFromQueue ? result : {...result, safeMessage}
}

/** To the owner's own waiting screen, for which it is typed data like any other. */
function handOver(ownerSigning: OwnerSigning): ApprovalResult {
  const record = handOverRecord(ownerSigning.owner, {signTextMethod: 'ethSignTypedDataV4'})
  if (!record) throw new Error(t('page.signTx.safeTx.ownerCannotSign'))
  return {...record, ownerSigning}
}
