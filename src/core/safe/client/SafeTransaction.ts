import type {Hex} from 'viem'
import {concat, encodeFunctionData, parseAbi} from 'viem/utils'
import {add0x} from '@/core/foundation/format/address'
import {CollectedSignatures} from './CollectedSignatures'
import type {SafeClient} from './SafeClient'
import {type SafeTransactionData, safeTxHashOf} from './safeHashes'

const EXECUTION = parseAbi([
  'function execTransaction(address, uint256, bytes, uint8, uint256, uint256, uint256, address, address, bytes) payable returns (bool)',
])

/** A transaction of a Safe on its way to enough signatures. Its fields never change. */
export class SafeTransaction {
  readonly hash: Hex
  readonly signatures = new CollectedSignatures()

  constructor(
    readonly safe: SafeClient,
    readonly data: Readonly<SafeTransactionData>,
  ) {
    this.hash = safeTxHashOf(safe, data)
  }

  /** The call that has the Safe carry it out. The contract demands the signatures in the order of their owners. */
  executionData(): Hex {
    const {to, value, data, operation, safeTxGas, baseGas, gasPrice, gasToken, refundReceiver} = this.data
    const inOrder = this.signatures.list().sort((one, other) => (BigInt(one.signer) < BigInt(other.signer) ? -1 : 1))
    const signatures = concat(inOrder.map(signature => add0x(signature.data)))
    const gas = [BigInt(safeTxGas), BigInt(baseGas), BigInt(gasPrice)] as const
    return encodeFunctionData({
      abi: EXECUTION,
      args: [to, BigInt(value), data, operation, ...gas, gasToken, refundReceiver, signatures],
    })
  }
}
