import {PacedQueue} from '@/core/foundation/PacedQueue'

/** Paces the requests for tokens, DeFi projects and prices of all addresses together. */
export const pQueue = new PacedQueue({concurrency: 40, intervalCap: 100, interval: 1000})
