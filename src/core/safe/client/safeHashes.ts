import {compare} from 'compare-versions'
import type {Address, Hex} from 'viem'
import {bytesToHex, getAddress, hashMessage, isHex} from 'viem/utils'
import {typedDataHash} from '@/core/keyring/signing/typedDataHash'
import type {SafeIdentity, SafeMessageContent} from './safeRecords'

const NO_ADDRESS = '0x0000000000000000000000000000000000000000'

type Quantity = string | number

/** A Safe transaction as a screen or the service gives it. What is absent is zero. */
export interface SafeTransactionParams {
  to: string
  nonce: Quantity
  value?: Quantity | undefined
  data?: string | null | undefined
  operation?: number | undefined
  safeTxGas?: Quantity | undefined
  baseGas?: Quantity | undefined
  gasPrice?: Quantity | undefined
  gasToken?: string | null | undefined
  refundReceiver?: string | null | undefined
}

/** The ten fields that the owners sign. Amounts are decimal texts, so that they pass through JSON exactly. */
export interface SafeTransactionData {
  to: Address
  value: string
  data: Hex
  operation: number
  safeTxGas: string
  baseGas: string
  gasPrice: string
  gasToken: Address
  refundReceiver: Address
  nonce: string
}

/** Fails at a field that makes no sense. */
export function readSafeTransaction(tx: SafeTransactionParams): SafeTransactionData {
  const data = tx.data || '0x'
  if (!isHex(data) || data.length % 2) throw new Error('The data of the Safe transaction is not whole bytes in hex')
  const decimal = (quantity: Quantity | undefined) => BigInt(quantity || 0).toString()
  return {
    to: getAddress(tx.to),
    value: decimal(tx.value),
    data: `0x${data.slice(2).toLowerCase()}`,
    operation: Number(decimal(tx.operation)),
    safeTxGas: decimal(tx.safeTxGas),
    baseGas: decimal(tx.baseGas),
    gasPrice: decimal(tx.gasPrice),
    gasToken: getAddress(tx.gasToken || NO_ADDRESS),
    refundReceiver: getAddress(tx.refundReceiver || NO_ADDRESS),
    nonce: decimal(tx.nonce),
  }
}

const fields = (types: Record<string, string>) => Object.entries(types).map(([name, type]) => ({name, type}))

const SAFE_TX = fields({
  to: 'address',
  value: 'uint256',
  data: 'bytes',
  operation: 'uint8',
  safeTxGas: 'uint256',
  baseGas: 'uint256',
  gasPrice: 'uint256',
  gasToken: 'address',
  refundReceiver: 'address',
  nonce: 'uint256',
})

/** What an owner signs to confirm a transaction. */
export function transactionTypedData(safe: SafeIdentity, message: SafeTransactionData) {
  const {domain, EIP712Domain} = domainOf(safe)
  return {types: {EIP712Domain, SafeTx: SAFE_TX}, domain, primaryType: 'SafeTx', message}
}

/** What an owner signs to confirm a message. */
export function generateTypedData(safe: SafeIdentity, content: SafeMessageContent) {
  const {domain, EIP712Domain} = domainOf(safe)
  const types = {EIP712Domain, SafeMessage: fields({message: 'bytes'})}
  return {types, domain, primaryType: 'SafeMessage', message: {message: hashSafeMessage(content)}}
}

export function safeTxHashOf(safe: SafeIdentity, tx: SafeTransactionData): Hex {
  return hashTyped(transactionTypedData(safe, tx))
}

/** The name of a message at the service. */
export function safeMessageHashOf(safe: SafeIdentity, content: SafeMessageContent): Hex {
  return hashTyped(generateTypedData(safe, content))
}

/** The hash that a key would sign, and with which a dapp asks the Safe whether it has signed. */
export function hashSafeMessage(content: SafeMessageContent): Hex {
  return typeof content === 'string' ? hashMessage(content) : hashTyped(content)
}

const hashTyped = (typedData: unknown) => bytesToHex(typedDataHash(typedData, 'V4'))

/** Before 1.3.0 a signature was good on every chain. */
function domainOf({safeAddress, safeVersion, chainId}: SafeIdentity) {
  const verifyingContract = getAddress(safeAddress)
  return compare(safeVersion, '1.3.0', '>=')
    ? {domain: {chainId, verifyingContract}, EIP712Domain: fields({chainId: 'uint256', verifyingContract: 'address'})}
    : {domain: {verifyingContract}, EIP712Domain: fields({verifyingContract: 'address'})}
}
