/** Smaller changes count as none. */
export const LEAST_CHANGE = 0.00001

/** A change that comes as a fraction, with its sign: "+12.34%". */
export function formatPercentage(fraction: number): string {
  if (Math.abs(fraction) < LEAST_CHANGE) return '0%'
  return `${fraction > 0 ? '+' : ''}${(fraction * 100).toFixed(2)}%`
}
