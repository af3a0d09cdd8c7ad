import type {TransactionSerialized} from 'viem'
import {numberToHex, serializeTransaction} from 'viem/utils'
import {add0x} from '@/core/foundation/format/address'
import type {Quantity, TransactionSignature, UnsignedTransaction} from '../Keyring'

/** A transaction is a legacy one unless it carries both fees of EIP-1559. */
export function isLegacy({maxFeePerGas, maxPriorityFeePerGas}: UnsignedTransaction): boolean {
  return maxFeePerGas === undefined || maxPriorityFeePerGas === undefined
}

/** Without a signature the bytes whose hash is signed, with it those that are sent. */
export function transactionBytes(
  transaction: UnsignedTransaction,
  signature?: TransactionSignature,
): TransactionSerialized {
  const {chainId, nonce, gasLimit, to, value, data, gasPrice, maxFeePerGas, maxPriorityFeePerGas} = transaction
  const common = {
    chainId: Number(toBigInt(chainId)),
    nonce: Number(toBigInt(nonce)),
    gas: toBigInt(gasLimit),
    to: to ? add0x(to.toLowerCase()) : undefined,
    value: toBigInt(value ?? 0),
    data: add0x(data ?? ''),
  }
  if (isLegacy(transaction)) {
    return serializeTransaction(
      {...common, type: 'legacy', gasPrice: toBigInt(gasPrice)},
      signature && {...halvesOf(signature), v: signature.v},
    )
  }
  const fees = {maxFeePerGas: toBigInt(maxFeePerGas), maxPriorityFeePerGas: toBigInt(maxPriorityFeePerGas)}
  return serializeTransaction(
    {...common, type: 'eip1559', ...fees},
    signature && {...halvesOf(signature), yParity: Number(signature.v)},
  )
}

function halvesOf({r, s}: TransactionSignature) {
  return {r: numberToHex(r, {size: 32}), s: numberToHex(s, {size: 32})}
}

/** A legacy signature holds for one chain only because the chain's id is in its v (EIP-155). */
export function vFor(transaction: UnsignedTransaction, parity: bigint): bigint {
  return isLegacy(transaction) ? 35n + 2n * toBigInt(transaction.chainId) + parity : parity
}

/** A missing or empty number is refused: read as zero it would sign another transaction. */
export function toBigInt(value: Quantity | undefined): bigint {
  if (value === undefined || value === '') throw new Error('A number of the transaction is missing')
  return BigInt(value)
}
