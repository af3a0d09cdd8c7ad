interface DappRejectRecord {
  /** Times are in milliseconds since the epoch. */
  lastRejectTimestamp: number
  lastRejectCount: number
  /** 0 when nobody blocked the site. */
  blockedTimestamp: number
  isBlocked: boolean
}

const MEMORY_MS = 60_000
const MANY = 2

/** Remembers which sites were refused lately, so that one that keeps asking can be blocked for a while. */
export class DappRejections {
  readonly #records = new Map<string, DappRejectRecord>()

  add(origin: string) {
    const now = Date.now()
    const record = this.#records.get(origin)
    const isRecent = record && now - record.lastRejectTimestamp < MEMORY_MS
    this.#records.set(
      origin,
      isRecent
        ? {...record, lastRejectTimestamp: now, lastRejectCount: record.lastRejectCount + 1}
        : {lastRejectTimestamp: now, lastRejectCount: 1, blockedTimestamp: 0, isBlocked: false},
    )
  }

  /** Ends a block too. */
  forget(origin: string) {
    this.#records.delete(origin)
  }

  isAnnoying(origin: string): boolean {
    const record = this.#records.get(origin)
    return Boolean(record && Date.now() - record.lastRejectTimestamp < MEMORY_MS && record.lastRejectCount >= MANY)
  }

  block(origin: string) {
    const record = this.#records.get(origin)
    if (record) this.#records.set(origin, {...record, isBlocked: true, blockedTimestamp: Date.now()})
  }

  isBlocked(origin: string): boolean {
    const record = this.#records.get(origin)
    return Boolean(record?.isBlocked && Date.now() - record.blockedTimestamp < MEMORY_MS)
  }
}
