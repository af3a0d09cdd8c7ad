import type {KeyringAccount} from '@/core/accounts/Account'
import {isRecord} from '@/core/foundation/isRecord'
import type {SignOptions} from '@/core/keyring/Keyring'

/** What screens resolve an approval with. Some kinds of approval add fields of their own. */
export interface ApprovalResult {
  /** Screen that waits while the keyring signs. */
  uiRequestComponent?: string
  $account?: KeyringAccount
  $mobileCtx?: unknown
  /** Handed to the keyring. */
  extra?: SignOptions
  /** A Safe's owners have taken over: the request itself signs nothing. */
  ownerSigning?: OwnerSigning
  /** So many owners have to sign after this one. Absent when the queue behind the sheet shows it. */
  missingConfirmations?: number | undefined
  /** The answer is the Safe's signature, once enough owners have signed. */
  safeMessage?: SafeMessage
  [field: string]: unknown
}

/** What one owner signs for its Safe. */
export interface OwnerSigning {
  owner: KeyringAccount
  kind: 'transaction' | 'message'
  /** By which the Safe knows it. */
  hash: string
  /** As JSON. */
  typedData: string
}

export interface SafeMessage {
  safeAddress: string
  chainId: number
  safeMessageHash: string
}

/** Screens are trusted to fill the fields as they are described. */
export function isApprovalResult(value: unknown): value is ApprovalResult {
  return isRecord(value)
}

export function keyringOptionsOf(result: unknown): SignOptions | undefined {
  return isApprovalResult(result) ? result.extra : undefined
}
