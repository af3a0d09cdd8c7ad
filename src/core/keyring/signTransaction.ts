import {keccak256, serializeTransaction} from 'viem/utils'
import {add0x} from '@/core/foundation/format/address'
import type {Quantity, SignedTransaction, UnsignedTransaction} from './Keyring'
import {signHash} from './keyPair'

/** Signs a legacy transaction for its chain (EIP-155), or an EIP-1559 one when it carries both of its fees. */
export function signTransaction(transaction: UnsignedTransaction, privateKey: Uint8Array): SignedTransaction {
  const {chainId, nonce, gasLimit, to, value, data, gasPrice, maxFeePerGas, maxPriorityFeePerGas} = transaction
  const common = {
    chainId: Number(toBigInt(chainId)),
    nonce: Number(toBigInt(nonce)),
    gas: toBigInt(gasLimit),
    to: to ? add0x(to.toLowerCase()) : undefined,
    value: toBigInt(value ?? 0),
    data: add0x(data ?? ''),
  }
  const isLegacy = maxFeePerGas === undefined || maxPriorityFeePerGas === undefined
  const payload = isLegacy
    ? serializeTransaction({...common, type: 'legacy', gasPrice: toBigInt(gasPrice)})
    : serializeTransaction({
        ...common,
        type: 'eip1559',
        maxFeePerGas: toBigInt(maxFeePerGas),
        maxPriorityFeePerGas: toBigInt(maxPriorityFeePerGas),
      })

  const {r, s, recovery} = signHash(keccak256(payload, 'bytes'), privateKey)
  const v = isLegacy ? BigInt(recovery) + 35n + 2n * toBigInt(chainId) : BigInt(recovery)
  return {...transaction, r, s, v}
}

/** A missing or empty number is refused: read as zero it would sign another transaction. */
function toBigInt(value: Quantity | undefined): bigint {
  if (value === undefined || value === '') throw new Error('A number of the transaction is missing')
  return BigInt(value)
}
