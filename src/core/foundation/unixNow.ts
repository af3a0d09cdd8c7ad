/** Seconds since the epoch, as the remote API and the cache count. */
export function unixNow(): number {
  return Math.floor(Date.now() / 1000)
}
