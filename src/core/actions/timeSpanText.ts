import {getTimeSpan} from '@/core/foundation/format/time'
import type {Translate} from '@/i18n'

/** A permit without an end names the largest number there is. In days that would read "1.3e+72", like a short time. */
const MOST_DAYS = 36_500

/** Only the largest whole unit. Anything under two minutes, a negative span too, reads "1 minute". */
export function timeSpanText(seconds: number, t: Translate): string {
  const {d, h, m} = getTimeSpan(seconds)
  if (d > MOST_DAYS) return t('page.signTx.timeSpan.overCentury')
  if (d > 0) return t(`page.signTx.timeSpan.${d > 1 ? 'days' : 'day'}`, {t: d})
  if (h > 0) return t(`page.signTx.timeSpan.${h > 1 ? 'hours' : 'hour'}`, {t: h})
  return t(`page.signTx.timeSpan.${m > 1 ? 'minutes' : 'minute'}`, {t: Math.max(m, 1)})
}
