import {formatDate, timeago} from '@/core/foundation/format/time'
import type {Translate} from '@/i18n'

/** How long ago something entered the queue; after a day, its date. */
export function ageText(date: string, t: Translate, now = Date.now()): string {
  const {hour, minute} = timeago(now, Math.min(Date.parse(date), now))
  if (hour >= 24) return formatDate(Date.parse(date), 'numericDate', t)
  const hours = hour > 0 ? [hour, t('hour')] : []
  const minutes = minute > 0 || hour <= 0 ? [Math.max(minute, 1), t('min')] : []
  return [...hours, ...minutes, t('ago')].join(' ')
}
