/** Remembers what an asynchronous function gave for a key. Failures are not remembered. */
export function cached<Args extends unknown[], Result>(fn: (...args: Args) => Promise<Result>, ttl = 180_000) {
  const known = new Map<string, {expire: number; value: Result}>()

  return async (args: Args, key: string, force = false): Promise<Result> => {
    const start = Date.now()
    const entry = known.get(key)
    if (entry && entry.expire > start && !force) return entry.value
    const value = await fn(...args)
    known.set(key, {expire: start + ttl, value})
    return value
  }
}
