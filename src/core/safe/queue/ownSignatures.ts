import {figure, record, text} from '@/core/foundation/api/shapes/Shape'
import {isSameAddress} from '@/core/foundation/format/address'
import {isFresh} from '@/core/foundation/isFresh'
import {credentialStorage} from '@/core/foundation/storage/credentialStorage'
import {StoredEntries} from '@/core/foundation/storage/StoredEntries'
import type {SafeTransactionData} from '../client/safeHashes'
import type {SafeIdentity, SafeMessageContent, SafeTransactionRecord} from '../client/safeRecords'

interface Given {
  /** By which the service knows what is signed. */
  hash: string
  safe: SafeIdentity
  owner: string
  signature: string
  /** When the service has taken it. Absent while it is on its way. */
  takenAt?: number
}

/** What an owner in this wallet has signed for a Safe. */
export type OwnSignature = Given &
  ({kind: 'transaction'; content: SafeTransactionData} | {kind: 'message'; content: SafeMessageContent})

/** The service may list so late what it has taken. */
const LISTED_AFTER_MS = 60_000

/**
 * Those that the service may not tell of yet. They outlast the app, so that nobody has to sign again. The file is
 * encrypted, because whoever has enough of them can move the Safe's money.
 */
export const ownSignatures = new StoredEntries<OwnSignature>({
  storage: credentialStorage,
  prefix: '@SafeSignatures/',
  shape: record<OwnSignature>({
    hash: text,
    safe: record<SafeIdentity>({safeAddress: text, safeVersion: text, chainId: figure}),
    owner: text,
    signature: text,
    kind: text,
  }),
})

export const keyOf = ({hash, owner}: OwnSignature) => `${hash}/${owner.toLowerCase()}`

/** The service lists it by now, or never will. */
export function isSettled({takenAt}: OwnSignature): boolean {
  return takenAt !== undefined && !isFresh(takenAt, LISTED_AFTER_MS)
}

/** The transactions among them, as the service will list them. */
export function ownTransactions(safe: string, chainId: number): SafeTransactionRecord[] {
  return [...ownSignatures.values.values()].flatMap(given => {
    const isMeant = given.safe.chainId === chainId && isSameAddress(given.safe.safeAddress, safe) && !isSettled(given)
    if (given.kind !== 'transaction' || !isMeant) return []
    const submissionDate = new Date(given.takenAt ?? Date.now()).toISOString()
    return {...given.content, safe, safeTxHash: given.hash, submissionDate, confirmations: []}
  })
}
