/** Counts requests within a moving window of milliseconds. */
export class RequestRateLimiter {
  #requestTimestamps: number[] = []

  constructor(
    readonly timeWindow: number,
    readonly maxRequests: number,
  ) {}

  /** Whether the last request was one too many. */
  isOverLimit(): boolean {
    return this.#requestTimestamps.length > this.maxRequests
  }

  /** Counts a request, and tells whether it is one too many. */
  checkRateLimit(): boolean {
    const now = Date.now()
    this.#requestTimestamps = [...this.#requestTimestamps.filter(time => now - time <= this.timeWindow), now]
    return this.isOverLimit()
  }
}
