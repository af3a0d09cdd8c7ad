interface Pace {
  /** At most this many tasks start in any window of `interval` milliseconds. */
  intervalCap: number
  interval: number
  /** At most this many run at once. */
  concurrency?: number
}

interface Waiting {
  /** Never fails. */
  start(): Promise<void>
  reject(error: Error): void
}

/** Starts tasks in the order in which they were added, no faster than a server allows. */
export class PacedQueue {
  readonly #pace: Pace
  #waiting: Waiting[] = []
  #running = 0
  /** When the last tasks started, in milliseconds since the epoch: as many as a window may hold. */
  readonly #starts: number[] = []
  #timer: ReturnType<typeof setTimeout> | undefined
  #idleListeners: (() => void)[] = []

  constructor(pace: Pace) {
    this.#pace = pace
  }

  /** How many tasks wait to start. */
  get size(): number {
    return this.#waiting.length
  }

  add<Result>(task: () => Promise<Result>): Promise<Result> {
    return new Promise((resolve, reject) => {
      const start = async () => {
        try {
          resolve(await task())
        } catch (error) {
          reject(error)
        }
        this.#end()
      }
      this.#waiting.push({start, reject})
      this.#startNext()
    })
  }

  /** Tasks that have not started never will, and their promises fail. Running ones go on. */
  clear() {
    const cleared = this.#waiting
    this.#waiting = []
    for (const {reject} of cleared) reject(new Error('The task was cleared from its queue'))
    this.#tellIdle()
  }

  /** Resolves once nothing waits and nothing runs. */
  onIdle(): Promise<void> {
    return new Promise(resolve => {
      this.#idleListeners.push(resolve)
      this.#tellIdle()
    })
  }

  #startNext() {
    const {concurrency = Number.POSITIVE_INFINITY, intervalCap} = this.#pace
    while (this.#waiting.length && this.#running < concurrency && !this.#isPausing()) {
      this.#running++
      if (this.#starts.push(Date.now()) > intervalCap) this.#starts.shift()
      void this.#waiting.shift()?.start()
    }
  }

  /** Whether the window is full. Then the next task starts when it has moved on. */
  #isPausing(): boolean {
    const {intervalCap, interval} = this.#pace
    const [oldest = 0] = this.#starts
    const pause = this.#starts.length < intervalCap ? 0 : oldest + interval - Date.now()
    // A longer pause than a whole window means that the phone's clock was put back.
    if (pause <= 0 || pause > interval) return false
    this.#timer ??= setTimeout(() => {
      this.#timer = undefined
      this.#startNext()
    }, pause)
    return true
  }

  #end() {
    this.#running--
    this.#startNext()
    this.#tellIdle()
  }

  #tellIdle() {
    if (this.#running || this.#waiting.length) return
    const listeners = this.#idleListeners
    this.#idleListeners = []
    for (const listener of listeners) listener()
  }
}
