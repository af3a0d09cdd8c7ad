/*
 * Keeps one 24-hour net-worth curve per address in a cache file and asks the API when it is
 * missing, expired or forced. getNetCurve passes other periods straight to the API, while the
 * daily one goes through get24hCurveDataWithCache to renewCurve, which alone fetches and stores
 * it.
 */
import {openapi} from '@/core/foundation/api/openapi'
import type {CurvePoint} from '@/core/foundation/api/records/balances'
import {safeParseJSON} from '@/core/foundation/format/safeParse'
import {isFresh} from '@/core/foundation/isFresh'
import {queryClient} from '@/core/foundation/query/queryClient'
import {MMKV_FILE_NAMES} from '@/core/foundation/storage/appStorage'
import {openCache} from '@/core/foundation/storage/makeAppStorage'
import {joinSyncTask} from '../batchSave'
import {CurveDayType} from './CurveDayType'

interface StoredCurve {
  data: CurvePoint[]
  /** When it was asked for, in milliseconds since the epoch. */
  updateTime: number
}

interface CachedCurve extends StoredCurve {
  /**
   * Worked out at each reading and never stored.
   */
  isExpired: boolean
}

/**
 * Past this age a curve is fetched again; past the next one the clean-up deletes it.
 */
const CURE_CACHE_TIME = 600_000
const LONG_TIME_UNTIL_EXPIRED = 14_400_000

const file = openCache({id: MMKV_FILE_NAMES.DAYCURVE})

/** The last 24-hour curve of an address. */
export function getCurveCache(address: string): CachedCurve | null {
  const stored = safeParseJSON<StoredCurve | null>(file.getString(address.toLowerCase()))
  // Text that cannot be parsed counts as no curve.
  if (!stored) return null
  const {data, updateTime} = stored
  return {data, updateTime, isExpired: !isFresh(updateTime, CURE_CACHE_TIME)}
}

export function setCurveCache(address: string, {data, updateTime}: StoredCurve) {
  file.set(address.toLowerCase(), JSON.stringify({data, updateTime}))
}

export function deleteCurveCache(address: string) {
  file.delete(address.toLowerCase())
}

export function deleteLongTimeCurveCache() {
  for (const address of file.getAllKeys()) {
    const curve = getCurveCache(address)
    // Unreadable entries go too, not just old ones.
    if (!curve || !isFresh(curve.updateTime, LONG_TIME_UNTIL_EXPIRED)) deleteCurveCache(address)
  }
}

export async function get24hCurveDataWithCache(address: string, force = false): Promise<CachedCurve> {
  // Forcing skips the shared request as well as the cache.
  if (force) return renewCurve(address)
  const cached = getCurveCache(address)
  if (cached && !cached.isExpired) return cached
  // Who asks meanwhile shares the request.
  return queryClient.fetchQuery({queryKey: ['dayCurve', address.toLowerCase()], queryFn: () => renewCurve(address)})
}

async function renewCurve(address: string): Promise<CachedCurve> {
  // Joined before the request, so that an abort of the address's tasks during it is noticed.
  const {signal} = joinSyncTask('holdings', address)
  // Taken before the request: age counts from asking, and the start times of two requests can be
  // compared.
  const updateTime = Date.now()
  const data = await openapi.getNetCurve(address.toLowerCase(), CurveDayType.DAY)
  const known = getCurveCache(address)
  // Asked at 1000 but answered after a request of 1200, this curve is older, so the saved one is
  // returned.
  if (known && !known.isExpired && known.updateTime > updateTime) return known
  // After an abort the caller still gets the curve, but nothing is written back for the address.
  if (!signal.aborted) setCurveCache(address, {data, updateTime})
  return {data, updateTime, isExpired: false}
}

/** Only the 24-hour curve is kept. */
export async function getNetCurve(address: string, period: CurveDayType, force = false): Promise<CurvePoint[]> {
  if (period !== CurveDayType.DAY) return openapi.getNetCurve(address, period)
  const {data} = await get24hCurveDataWithCache(address, force)
  return data
}
