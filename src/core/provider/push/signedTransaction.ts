import {type Hex, recoverTransactionAddress, type TransactionSerialized} from 'viem'
import {keccak256, numberToHex, serializeTransaction} from 'viem/utils'
import {add0x, isSameAddress} from '@/core/foundation/format/address'
import type {TransactionSignature} from '@/core/keyring/Keyring'
import {is1559Tx} from '../transactionFees'
import type {ApprovedTx} from './approvedTransaction'

/** A transaction that is ready to go out. Its hash is known before any node has seen it. */
export interface SignedPush {
  transaction: ApprovedTx & {r: Hex; s: Hex; v: Hex}
  raw: Hex
  hash: Hex
}

/** Puts the signature into the transaction. One that is not the sender's would move somebody else's money. */
export async function assembleSigned(transaction: ApprovedTx, signature: TransactionSignature): Promise<SignedPush> {
  const raw = serialize(transaction, signature)
  const signer = await recoverTransactionAddress({serializedTransaction: raw})
  if (!isSameAddress(signer, transaction.from)) throw new Error('The signature is not of the sender')
  const [r, s, v] = [numberToHex(signature.r), numberToHex(signature.s), numberToHex(signature.v)]
  return {transaction: {...transaction, r, s, v}, raw, hash: keccak256(raw)}
}

function serialize(transaction: ApprovedTx, {r, s, v}: TransactionSignature): TransactionSerialized {
  const {chainId, nonce, gas, to, value, data, gasPrice, maxFeePerGas, maxPriorityFeePerGas} = transaction
  const common = {
    chainId,
    nonce: Number(nonce),
    gas: BigInt(gas),
    to: to ? add0x(to.toLowerCase()) : undefined,
    value: BigInt(value ?? 0),
    data: add0x(data ?? ''),
  }
  const halves = {r: numberToHex(r, {size: 32}), s: numberToHex(s, {size: 32})}
  if (!is1559Tx(transaction)) {
    return serializeTransaction({...common, type: 'legacy', gasPrice: BigInt(gasPrice ?? 0)}, {...halves, v})
  }
  const fees = {maxFeePerGas: BigInt(maxFeePerGas ?? 0), maxPriorityFeePerGas: BigInt(maxPriorityFeePerGas ?? 0)}
  // Some devices count from 27 here too.
  const yParity = Number(v >= 27n ? v - 27n : v)
  return serializeTransaction({...common, type: 'eip1559', ...fees}, {...halves, yParity})
}
