import {messageOf} from '@/core/foundation/errors'
import {isRecord} from '@/core/foundation/isRecord'
import type {RawTx} from '@/core/history/sent/txRecords'
import type {QueuedSafeTx} from '@/core/signing/transaction/QueuedSafeTx'
import {reportError} from '@/platform/crashReports'

/** A transaction as a request carries it. Only the app's own requests have the flags. */
export interface TxParams extends RawTx {
  isSpeedUp?: boolean
  isCancel?: boolean
  isSend?: boolean
  isSwap?: boolean
  isBridge?: boolean
  swapPreferMEVGuarded?: boolean
  reqId?: string
  /** A Safe's transaction that waits in its queue, and is opened for a further signature. */
  queuedSafeTx?: QueuedSafeTx
  /** EIP-7702: hands the account over to a contract. */
  authorizationList?: unknown[]
}

/** The transaction of a request, normalised in a copy. */
export function readTxParams(transaction: unknown): TxParams {
  const params = isRecord(transaction) && normalizeTxParams({...transaction})
  if (!params || !namesSenderAndChain(params)) throw new Error('The transaction names no sender or no chain')
  return params
}

function namesSenderAndChain(tx: Record<string, unknown>): tx is TxParams & Record<string, unknown> {
  return typeof tx.from === 'string' && Number.isSafeInteger(Number(tx.chainId))
}

/** A text without "0x" is taken for hexadecimal digits, even if it looks decimal. */
export function normalizeHex(value: unknown): unknown {
  if (typeof value === 'number') return `0x${Math.floor(value).toString(16)}`
  return typeof value === 'string' && !value.startsWith('0x') ? `0x${value}` : value
}

/** Writes every quantity as 0x-hex, in place. Of a malformed record it normalises what comes before the fault. */
export function normalizeTxParams(tx: Record<string, unknown>): Record<string, unknown> {
  try {
    normalizeFields(tx)
  } catch (error) {
    reportError(new Error(`normalizeTxParams failed, ${JSON.stringify(messageOf(error))}`))
  }
  return tx
}

function normalizeFields(tx: Record<string, unknown>) {
  if (isQuantity(tx.gasLimit)) tx.gas = tx.gasLimit
  for (const name of ['nonce', 'gas', 'gasPrice', 'maxFeePerGas', 'maxPriorityFeePerGas']) {
    if (isQuantity(tx[name])) tx[name] = normalizeHex(tx[name])
  }
  if ('value' in tx) tx.value = isQuantity(tx.value) ? normalizeHex(tx.value) : '0x0'
  if ('data' in tx) {
    if (typeof tx.data !== 'string') throw new Error('data is not a text')
    tx.data = normalizeHex(tx.data)
  }
  if ('authorizationList' in tx) {
    if (!Array.isArray(tx.authorizationList)) throw new Error('authorizationList is not a list')
    tx.authorizationList = tx.authorizationList.map(normalizeHex)
  }
}

function isQuantity(value: unknown): boolean {
  return typeof value === 'string' || typeof value === 'number'
}
