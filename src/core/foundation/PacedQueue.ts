import PQueue from 'p-queue'

interface Pace {
  /** At most this many tasks start in any window of `interval` milliseconds. */
  intervalCap: number
  interval: number
  /** At most this many run at once. */
  concurrency?: number
}

/** Starts tasks in the order in which they were added, no faster than a server allows. */
export class PacedQueue {
  readonly #queue: PQueue
  /** One function for each task that has not started. It fails the task's promise. */
  readonly #waiting = new Set<(error: Error) => void>()

  constructor(pace: Pace) {
    this.#queue = new PQueue({...pace, strict: true})
  }

  /** How many tasks wait to start. */
  get size(): number {
    return this.#waiting.size
  }

  add<Result>(task: () => Promise<Result>): Promise<Result> {
    return new Promise((resolve, reject) => {
      this.#waiting.add(reject)
      const start = () => {
        this.#waiting.delete(reject)
        return task()
      }
      this.#queue.add(start).then(resolve, reject)
    })
  }

  /** Tasks that have not started never will, and their promises fail. Running ones go on. */
  clear() {
    this.#queue.clear()
    for (const reject of this.#waiting) reject(new Error('The task was cleared from its queue'))
    this.#waiting.clear()
  }

  /** Resolves once nothing waits and nothing runs. */
  onIdle(): Promise<void> {
    return this.#queue.onIdle()
  }
}
