import {keccak256} from 'viem/utils'
import type {SignedTransaction, UnsignedTransaction} from '../Keyring'
import {signHash} from './keyPair'
import {isLegacy, transactionBytes} from './transactionBytes'

export function signTransaction(transaction: UnsignedTransaction, privateKey: Uint8Array): SignedTransaction {
  const {r, s, recovery} = signHash(keccak256(transactionBytes(transaction), 'bytes'), privateKey)
  // A legacy signature holds for one chain only because the chain's id is in it (EIP-155).
  const v = BigInt(recovery) + (isLegacy(transaction) ? 35n + 2n * BigInt(transaction.chainId) : 0n)
  return {...transaction, r, s, v}
}
