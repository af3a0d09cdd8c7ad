import {HttpError, isAnswerLost} from '../api/fetchBody'
import {isFresh} from '../isFresh'

/** The waits before the first rounds of probes. Later rounds wait the longest. */
const PROBE_PAUSES_MS = [3000, 6000, 12_000]
const LONGEST_PAUSE_MS = 30_000
/** The answers of one round are gathered for this long, so that a screen reads again once and not for each. */
export const GATHER_MS = 500
/** A failure this soon after reading again may be the same one, such as a burst that the server throttles. */
const RELAPSE_MS = 10_000

/** Something that shows a failed read, and can read again. */
export interface Waiter {
  /** Always, if absent. */
  isWaiting?(): boolean
  /** It is not called again before the promise that it may give has settled. */
  readAgain(): unknown
}

/**
 * Ends failures without a press. While somebody waits, requests that have failed are sent again unseen, and once one
 * of them is answered, those who wait read again. So a failure stays calmly on its screen for as long as it lasts.
 */
export class Recovery {
  /** The last failed request of each kind. */
  readonly #probes = new Map<string, () => Promise<unknown>>()
  readonly #waiters = new Set<Waiter>()
  /** Those that have not yet ended what they were last told to read, and whether they were to read again meanwhile. */
  readonly #reading = new Map<Waiter, boolean>()
  #timer: ReturnType<typeof setTimeout> | undefined
  #gathering: ReturnType<typeof setTimeout> | undefined
  #rounds = 0
  #relapses = 0
  #readAgainAt = Number.NEGATIVE_INFINITY
  #forgettings = 0
  #isStarted = false
  #mayAsk = () => true

  /** Nothing is sent and nobody reads again while `mayAsk` says no. */
  start(mayAsk = () => true) {
    this.#isStarted = true
    this.#mayAsk = mayAsk
    this.#plan()
  }

  stop() {
    this.#isStarted = false
    this.#plan()
  }

  /**
   * Drops the failed requests with the logins and drafts in them, and those under way should they fail. Whoever still
   * waits reads again once instead.
   */
  forget() {
    this.#forgettings++
    if (!this.#probes.size) return
    this.#probes.clear()
    this.#oweReading()
  }

  /** For who has found out by other means that the server answers: those who wait read at once, without a probe. */
  resume() {
    if (!this.#isStarted || !this.#probes.size) return
    this.#probes.clear()
    this.#readIfAllowed()
  }

  /** Sends a request that does no harm if it is sent again: a read, or a report that counts once. */
  async watch<Reply>(kind: string, read: () => Promise<Reply>, probe: () => Promise<unknown> = read): Promise<Reply> {
    const forgettings = this.#forgettings
    try {
      return await read()
    } catch (error) {
      if (!isOutage(error)) throw error
      if (forgettings !== this.#forgettings) {
        this.#oweReading()
        throw error
      }
      const isNew = !this.#probes.has(kind)
      this.#probes.set(kind, probe)
      if (isNew) this.#hurry()
      throw error
    }
  }

  /** Until the returned function is called. */
  addWaiter(waiter: Waiter): () => void {
    this.#waiters.add(waiter)
    this.#hurry()
    return () => void this.#waiters.delete(waiter)
  }

  /** A new failure does not wait as long as an old one, unless reading again has brought it back time after time. */
  #hurry() {
    const rounds = isFresh(this.#readAgainAt, RELAPSE_MS) ? this.#relapses : 0
    if (this.#timer !== undefined && this.#rounds <= rounds) return
    this.#rounds = rounds
    this.#plan()
  }

  #plan() {
    clearTimeout(this.#timer)
    const pause = pauseAfter(this.#rounds)
    this.#timer = this.#isStarted && this.#probes.size ? setTimeout(() => this.#round(), pause) : undefined
  }

  #round() {
    this.#rounds++
    this.#plan()
    if (!this.#mayAsk() || !this.#waiting().length) return
    for (const [kind, probe] of this.#probes) {
      // A refusal is an answer too. Any other failure stays for the next round.
      probe().then(
        () => this.#answered(kind, probe),
        error => isOutage(error) || this.#answered(kind, probe),
      )
    }
  }

  #answered(kind: string, probe: () => Promise<unknown>) {
    // Whoever waited for it has been told already.
    if (!this.#probes.has(kind)) return
    if (this.#probes.get(kind) === probe) this.#probes.delete(kind)
    this.#gathering ??= setTimeout(() => this.#readIfAllowed(), GATHER_MS)
  }

  #readIfAllowed() {
    clearTimeout(this.#gathering)
    this.#gathering = undefined
    if (this.#mayAsk()) this.#readAgain()
    else this.#oweReading()
  }

  #readAgain() {
    const isRelapse = isFresh(this.#readAgainAt, RELAPSE_MS + pauseAfter(this.#relapses))
    this.#relapses = isRelapse ? this.#relapses + 1 : 0
    this.#readAgainAt = Date.now()
    // The next failure plans anew.
    if (!this.#probes.size) this.#plan()
    // The queries wait since the start. Coming last, they leave out what a screen has begun to read by itself.
    for (const waiter of this.#waiting().reverse()) void this.#tell(waiter)
  }

  async #tell(waiter: Waiter) {
    const isReading = this.#reading.has(waiter)
    this.#reading.set(waiter, isReading)
    if (isReading) return
    try {
      await waiter.readAgain()
    } finally {
      const isBehind = this.#reading.get(waiter)
      this.#reading.delete(waiter)
      // A part of what it read may have failed before the answer that came meanwhile.
      if (isBehind) this.#oweReading()
    }
  }

  /** Stands as a probe that asks nobody and is always answered. */
  #oweReading() {
    this.#probes.set('owed', async () => {})
    this.#hurry()
  }

  #waiting() {
    return [...this.#waiters].filter(waiter => waiter.isWaiting?.() ?? true)
  }
}

function pauseAfter(rounds: number): number {
  return PROBE_PAUSES_MS[rounds] ?? LONGEST_PAUSE_MS
}

/** A request that its caller gave up, or that the server refused, would end the same way again. */
function isOutage(error: unknown): boolean {
  // A node's refusal is a bare record.
  if (!(error instanceof HttpError)) return error instanceof Error
  return error.kind !== 'cancelled' && isAnswerLost(error)
}

export const recovery = new Recovery()
