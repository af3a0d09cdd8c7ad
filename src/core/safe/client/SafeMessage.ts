import type {Hex} from 'viem'
import type {SafeClient} from './SafeClient'
import {safeMessageHashOf} from './safeHashes'
import type {SafeMessageContent} from './safeRecords'

/** A message of a Safe on its way to enough signatures. */
export class SafeMessage {
  readonly hash: Hex

  constructor(
    readonly safe: SafeClient,
    readonly content: SafeMessageContent,
  ) {
    this.hash = safeMessageHashOf(safe, content)
  }
}
