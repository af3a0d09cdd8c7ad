import type {ApiTx} from '@/core/foundation/api/records/transactions'
import type {ChainId} from '@/core/foundation/chains/Chain'
import {isRecord} from '@/core/foundation/isRecord'
import {invalidParamsError} from '@/core/foundation/ProviderError'
import type {UnsignedTransaction} from '@/core/keyring/Keyring'
import {withCheckedFields} from '../transaction/checkedFields'
import type {SignTxApprovalResult} from '../transaction/SignTxApprovalResult'
import {is1559Tx} from '../transaction/transactionFees'

/** Quantities are 0x-hex. Fields that are not named here travel along to the remote API and to the history. */
export interface ApprovedTx extends ApiTx {
  chainId: ChainId
  nonce: string
  gas: string
}

/** What is said about the transaction, and is not part of it. */
const CONTROL_FIELDS = [
  'isSend',
  'isSwap',
  'keepsNonce',
  'address',
  'type',
  'uiRequestComponent',
  'traceId',
  'extra',
  '$ctx',
  'signingTxId',
  'pushType',
  'lowGasDeadline',
  'reqId',
  'isGasLess',
  'isGasAccount',
  'sig',
  '$account',
]

/** The approval result itself stays as it is: a retry starts from it. */
export function approvedTransaction(result: ApiTx): ApprovedTx {
  const fields = withCheckedFields({...result})
  for (const name of CONTROL_FIELDS) delete fields[name]
  const transaction = {...fields, chainId: Number(fields.chainId)}
  if (!isApprovedTx(transaction)) throw invalidParamsError('the transaction has no sender, nonce or gas limit')
  return hasEqualFees(transaction) ? asLegacy(transaction) : transaction
}

function isApprovedTx(transaction: Record<string, unknown>): transaction is ApprovedTx & Record<string, unknown> {
  const {from, nonce, gas, chainId} = transaction
  return [from, nonce, gas].every(field => typeof field === 'string') && Number.isSafeInteger(chainId)
}

function hasEqualFees(transaction: ApprovedTx): boolean {
  const {maxFeePerGas, maxPriorityFeePerGas} = transaction
  return is1559Tx(transaction) && BigInt(maxFeePerGas ?? 0) === BigInt(maxPriorityFeePerGas ?? 0)
}

/** Whoever gives the miner all of the fee pays the same as with a plain gas price. */
function asLegacy({maxFeePerGas, maxPriorityFeePerGas: _, ...transaction}: ApprovedTx): ApprovedTx {
  return {...transaction, gasPrice: maxFeePerGas}
}

export function toUnsigned(transaction: ApprovedTx): UnsignedTransaction {
  const {chainId, nonce, gas, to, value, data, gasPrice, maxFeePerGas, maxPriorityFeePerGas} = transaction
  const fees = is1559Tx(transaction) ? {maxFeePerGas, maxPriorityFeePerGas} : {gasPrice}
  return {chainId, nonce, gasLimit: gas, to: to || undefined, value: value ?? '0x0', data: data || '0x', ...fees}
}

/** Whether an approval was resolved with a transaction to sign. */
export function isSignTxResult(result: unknown): result is SignTxApprovalResult {
  return isRecord(result) && 'from' in result
}
