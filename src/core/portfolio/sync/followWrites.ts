import type {RemoteDataUpserted} from '@/core/database/appOrmEvents'

/** A list is read again once its writes have paused this long, in milliseconds. They come every 1500. */
export const RELOAD_DELAY = 2000

/** Whether the cache now holds all of a list, or at least more of it than is shown. */
export function isWorthReloading({success, syncDetails}: RemoteDataUpserted, shownCount: number): boolean {
  const {batchSize, round, count, total} = syncDetails
  const saved = batchSize * round + count
  return success && (saved >= total || saved > shownCount)
}
