import {type Hex, recoverTransactionAddress, type TransactionSerialized} from 'viem'
import {keccak256, numberToHex} from 'viem/utils'
import {isSameAddress} from '@/core/foundation/format/address'
import type {TxHistoryRecord} from '@/core/history/sent/txRecords'
import type {TransactionSignature} from '@/core/keyring/Keyring'
import {transactionBytes} from '@/core/keyring/signing/transactionBytes'
import {t} from '@/i18n'
import {type ApprovedTx, approvedTransaction, toUnsigned} from './approvedTransaction'

/** A transaction that is ready to go out. Its hash is known before any node has seen it. */
export interface SignedPush {
  transaction: ApprovedTx & {r: Hex; s: Hex; v: Hex}
  raw: TransactionSerialized
  hash: Hex
}

/** Puts the signature into the transaction. One that is not the sender's would move somebody else's money. */
export async function assembleSigned(transaction: ApprovedTx, signature: TransactionSignature): Promise<SignedPush> {
  const push = withSignature(transaction, signature)
  const signer = await recoverTransactionAddress({serializedTransaction: push.raw})
  if (!isSameAddress(signer, transaction.from)) throw new Error(t('background.error.foreignSignature'))
  return push
}

function withSignature(transaction: ApprovedTx, signature: TransactionSignature): SignedPush {
  const raw = transactionBytes(toUnsigned(transaction), signature)
  const [r, s, v] = [numberToHex(signature.r), numberToHex(signature.s), numberToHex(signature.v)]
  return {transaction: {...transaction, r, s, v}, raw, hash: keccak256(raw)}
}

/** What the history has recorded under its hash. Nothing if that would be any other transaction. */
export function signedAgain({rawTx, hash}: Pick<TxHistoryRecord, 'rawTx' | 'hash'>): SignedPush | undefined {
  const {r, s, v, ...transaction} = rawTx
  if (!r || !s || !v) return undefined
  const push = withSignature(approvedTransaction(transaction), {r: BigInt(r), s: BigInt(s), v: BigInt(v)})
  return push.hash === hash ? push : undefined
}
