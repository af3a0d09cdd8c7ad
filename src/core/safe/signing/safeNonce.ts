import {formatSpeicalAmount} from '@/core/foundation/format/amounts'
import {groupBy} from '@/core/foundation/lists'
import type {SafeTransactionRecord} from '../client/safeRecords'

/** The first nonce that nothing queued has. The Safe executes nothing behind a gap, so a gap is filled first. */
export function recommendedNonce(safeNonce: number, pending: readonly SafeTransactionRecord[]): number {
  const queued = new Set(pending.map(({nonce}) => Number(nonce)))
  let next = safeNonce
  while (queued.has(next)) next++
  return next
}

/** The first transaction of each nonce, by rising nonce. */
export function replaceOptions(pending: readonly SafeTransactionRecord[]): SafeTransactionRecord[] {
  const groups = [...groupBy(pending, ({nonce}) => Number(nonce))]
  return groups.sort(([one], [other]) => one - other).map(([, [first]]) => first)
}

/** An emptied field reads as 0. Nothing for what is no whole number from 0 on. */
export function readTypedNonce(text: string): number | undefined {
  const nonce = Number(formatSpeicalAmount(text))
  return Number.isSafeInteger(nonce) && nonce >= 0 ? nonce : undefined
}
