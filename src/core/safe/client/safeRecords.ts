import type {TypedData} from '@/core/actions/typedData'

/** What a Safe's contract says of itself. */
export interface SafeBasicInfo {
  address: string
  /** Of the next transaction that it executes. */
  nonce: number
  /** So many owners have to sign. */
  threshold: number
  owners: readonly string[]
  version: string
}

/** One Safe on one network: all that goes into its hashes. */
export interface SafeIdentity {
  safeAddress: string
  safeVersion: string
  chainId: number
}

export interface SafeConfirmation {
  owner: string
  signature: string
  /** "EOA", "ETH_SIGN", or a kind that only the chain can check. */
  signatureType?: string
}

/** The service writes numbers as decimal texts, older versions of it as numbers. */
type Decimal = string | number

/** A queued transaction as the Safe service tells it. Nothing in it is true before it was checked. */
export interface SafeTransactionRecord {
  safe: string
  to: string
  value: Decimal
  data?: string | null
  operation: number
  safeTxGas: Decimal
  baseGas: Decimal
  gasPrice: Decimal
  gasToken?: string | null
  refundReceiver?: string | null
  nonce: Decimal
  safeTxHash: string
  submissionDate: string
  confirmations: SafeConfirmation[]
}

/** A text, or typed data. */
export type SafeMessageContent = string | TypedData

export interface SafeMessageRecord {
  safe: string
  messageHash: string
  message: SafeMessageContent
  created: string
  confirmations: SafeConfirmation[]
  /** The owners' signatures in the form that the Safe accepts. */
  preparedSignature: string | null
}

export function identityOf({address, version}: SafeBasicInfo, chainId: number): SafeIdentity {
  return {safeAddress: address, safeVersion: version, chainId}
}
