import {isFresh} from './isFresh'

/** Remembers what an asynchronous function gave for a key. Failures are not remembered. */
export function cached<Args extends unknown[], Result>(fn: (...args: Args) => Promise<Result>, ttl = 180_000) {
  const known = new Map<string, {askedAt: number; value: Result}>()

  return async (args: Args, key: string, force = false): Promise<Result> => {
    const entry = known.get(key)
    if (entry && isFresh(entry.askedAt, ttl) && !force) return entry.value
    const askedAt = Date.now()
    const value = await fn(...args)
    known.set(key, {askedAt, value})
    return value
  }
}
