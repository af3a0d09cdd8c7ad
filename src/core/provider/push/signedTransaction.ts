import {type Hex, recoverTransactionAddress} from 'viem'
import {keccak256, numberToHex} from 'viem/utils'
import {isSameAddress} from '@/core/foundation/format/address'
import type {TransactionSignature} from '@/core/keyring/Keyring'
import {transactionBytes} from '@/core/keyring/signing/transactionBytes'
import {t} from '@/i18n'
import {type ApprovedTx, toUnsigned} from './approvedTransaction'

/** A transaction that is ready to go out. Its hash is known before any node has seen it. */
export interface SignedPush {
  transaction: ApprovedTx & {r: Hex; s: Hex; v: Hex}
  raw: Hex
  hash: Hex
}

/** Puts the signature into the transaction. One that is not the sender's would move somebody else's money. */
export async function assembleSigned(transaction: ApprovedTx, signature: TransactionSignature): Promise<SignedPush> {
  const raw = transactionBytes(toUnsigned(transaction), signature)
  const signer = await recoverTransactionAddress({serializedTransaction: raw})
  if (!isSameAddress(signer, transaction.from)) throw new Error(t('background.error.foreignSignature'))
  const [r, s, v] = [numberToHex(signature.r), numberToHex(signature.s), numberToHex(signature.v)]
  return {transaction: {...transaction, r, s, v}, raw, hash: keccak256(raw)}
}
