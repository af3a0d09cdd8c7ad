import {isFresh} from '@/core/foundation/isFresh'

/** Times are in milliseconds since the epoch. */
interface DappRejectRecord {
  lastRejectTimestamp: number
  lastRejectCount: number
  /** 0 when nobody blocked the site. */
  blockedTimestamp: number
}

const MEMORY_MS = 60_000
const MANY = 2

/** Remembers which sites were refused lately, so that one that keeps asking can be blocked for a while. */
export class DappRejections {
  readonly #records = new Map<string, DappRejectRecord>()

  /** Whoever blocks a site also refuses it, which must not end the block. */
  add(origin: string) {
    const {lastRejectCount, blockedTimestamp} = this.#of(origin)
    this.#records.set(origin, {
      lastRejectTimestamp: Date.now(),
      lastRejectCount: this.#isRecent(origin) ? lastRejectCount + 1 : 1,
      blockedTimestamp,
    })
  }

  /** Ends a block too. */
  forget(origin: string) {
    this.#records.delete(origin)
  }

  isAnnoying(origin: string): boolean {
    return this.#isRecent(origin) && this.#of(origin).lastRejectCount >= MANY
  }

  block(origin: string) {
    this.#records.set(origin, {...this.#of(origin), blockedTimestamp: Date.now()})
  }

  isBlocked(origin: string): boolean {
    return isFresh(this.#of(origin).blockedTimestamp, MEMORY_MS)
  }

  #isRecent(origin: string): boolean {
    return isFresh(this.#of(origin).lastRejectTimestamp, MEMORY_MS)
  }

  #of(origin: string): DappRejectRecord {
    return this.#records.get(origin) ?? {lastRejectTimestamp: 0, lastRejectCount: 0, blockedTimestamp: 0}
  }
}
