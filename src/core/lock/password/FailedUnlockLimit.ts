import {createPersistStore} from '@/core/foundation/storage/createPersistStore'
import type {StorageAdapter} from '@/core/foundation/storage/StorageAdapter'

const STORAGE_KEY = '@failed_unlock'
const LIMIT = 5
const FREEZE_MS = 66_000

interface FailedUnlockState {
  /** Failures since the last success or the start of the last freeze. */
  count: number
  /** End of the last freeze; 0 when there was none since the last success. */
  expireTimeUTC0: number
  /** What was left of the freeze when somebody last looked. */
  lastTimeCountdown: number
}

const CLEAN: FailedUnlockState = {count: 0, expireTimeUTC0: 0, lastTimeCountdown: 0}

/** Five wrong passwords are free; the sixth in a row freezes unlocking, and a restart does not shorten the freeze. */
export class FailedUnlockLimit {
  readonly #state: FailedUnlockState

  constructor(storage: StorageAdapter) {
    // The right password must open the wallet on a full disk too, where nothing can be counted for the next start.
    this.#state = createPersistStore({name: STORAGE_KEY, template: CLEAN}, {storage})
    const {expireTimeUTC0, lastTimeCountdown} = this.#state
    // Over, but nobody saw its end: the device's clock may have been moved.
    if (expireTimeUTC0 <= Date.now() && lastTimeCountdown) this.#freeze(lastTimeCountdown)
    else this.shouldRejectUnlockDueToMultipleFailed()
  }

  /** Asked before the password is looked at. `timeDiff` is the rest of the freeze in milliseconds. */
  shouldRejectUnlockDueToMultipleFailed(): {reject: boolean; timeDiff: number} {
    const {count, expireTimeUTC0} = this.#state
    if (!expireTimeUTC0) return {reject: false, timeDiff: 0}
    const timeDiff = this.#freeze(expireTimeUTC0 - Date.now(), count)
    return {reject: timeDiff > 0, timeDiff}
  }

  /** Counts a wrong password. */
  checkMultipleFailed() {
    const {count, expireTimeUTC0} = this.#state
    const timeLeft = expireTimeUTC0 - Date.now()
    if (timeLeft > 0) Object.assign(this.#state, {count: 0, lastTimeCountdown: timeLeft})
    else if (count >= LIMIT) this.#freeze(FREEZE_MS)
    else Object.assign(this.#state, {count: count + 1, lastTimeCountdown: 0})
  }

  resetMultipleFailed() {
    Object.assign(this.#state, CLEAN)
  }

  #freeze(timeLeft: number, count = 0): number {
    const lastTimeCountdown = Math.min(Math.max(timeLeft, 0), FREEZE_MS)
    Object.assign(this.#state, {count, expireTimeUTC0: Date.now() + lastTimeCountdown, lastTimeCountdown})
    return lastTimeCountdown
  }
}
