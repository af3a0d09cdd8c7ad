export interface TimedPrice {
  /** Milliseconds since the epoch. */
  timestamp: number
  price: number
}

const MINUTE = 60_000
const HOUR = 60 * MINUTE
export const DAY = 24 * HOUR

/** The remote API's first point may lie a little inside the period. Up to `slack` that is not a missing start. */
const RECENT_CURVES = {
  1: {slack: 10 * MINUTE, step: 5 * MINUTE},
  7: {slack: HOUR, step: HOUR},
}

export type RecentDays = keyof typeof RECENT_CURVES

/** Puts points of price 0 before a curve that begins after `start`. Times are in milliseconds. */
export function patchCurveData(points: readonly TimedPrice[], start: number, step: number): TimedPrice[] {
  const first = points[0]?.timestamp ?? 0
  const missing = Math.max(0, Math.ceil((first - start) / step))
  return [...Array.from({length: missing}, (_, index) => ({timestamp: start + index * step, price: 0})), ...points]
}

/** The same for a curve of the last day or week. It ends at the present, which a slow clock of the phone has yet to reach. */
export function patchRecentCurve(points: readonly TimedPrice[], days: RecentDays): TimedPrice[] {
  const {slack, step} = RECENT_CURVES[days]
  const now = Math.max(Date.now(), points.at(-1)?.timestamp ?? 0)
  return patchCurveData(points, now - days * DAY + slack, step)
}
