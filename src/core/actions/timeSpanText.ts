import {getTimeSpan} from '@/core/foundation/format/time'

/** A permit without an end names the largest number there is. In days that would read "1.3e+72", like a short time. */
const MOST_DAYS = 36_500

/** Only the largest whole unit. Anything under two minutes, a negative span too, reads "1 minute". */
export function timeSpanText(seconds: number): string {
  const {d, h, m} = getTimeSpan(seconds)
  if (d > MOST_DAYS) return 'Over 100 years'
  const [count, unit] = d > 0 ? [d, 'day'] : h > 0 ? [h, 'hour'] : [Math.max(m, 1), 'minute']
  return `${count} ${unit}${count > 1 ? 's' : ''}`
}
