import {getTimeSpan} from '@/core/foundation/format/time'

/** Only the largest whole unit. Anything under two minutes, a negative span too, reads "1 minute". */
export function timeSpanText(seconds: number): string {
  const {d, h, m} = getTimeSpan(seconds)
  const [count, unit] = d > 0 ? [d, 'day'] : h > 0 ? [h, 'hour'] : [Math.max(m, 1), 'minute']
  return `${count} ${unit}${count > 1 ? 's' : ''}`
}
