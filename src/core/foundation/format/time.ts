import dayjs from 'dayjs'
import {type TextIn, type Translate, t} from '@/i18n'
import {unixNow} from '../unixNow'
import {coerceNumber} from './coerceNumber'

const MINUTE = 60
const HOUR = 60 * MINUTE
const DAY = 24 * HOUR

export interface TimeSpan {
  d: number
  h: number
  m: number
  s: number
}

export function getTimeSpan(seconds: unknown): TimeSpan {
  const time = Math.floor(coerceNumber(seconds))
  return {
    d: Math.trunc(time / DAY),
    h: Math.trunc((time / HOUR) % 24),
    m: Math.trunc((time / MINUTE) % 60),
    s: Math.trunc(time % 60),
  }
}

export function getTimeSpanByMs(ms: number): TimeSpan {
  const seconds = Math.floor(ms / 1000)
  const minutes = Math.floor(seconds / 60)
  const hours = Math.floor(minutes / 60)
  return {d: Math.floor(hours / 24), h: hours % 24, m: minutes % 60, s: seconds % 60}
}

/** Age of an event, both times in unix seconds. By a phone whose clock is behind, the event is still to come. */
export function fromNow(time: number, translate: Translate, now = unixNow()): string {
  const span = getTimeSpan(Math.max(now - time, 0))
  return spanText(span.h <= 0 && span.m <= 0 ? {...span, m: 1} : span, translate)
}

export function fromNowWithSecs(time: number, translate: Translate, now = unixNow()): string {
  const span = getTimeSpan(Math.max(now - time, 0))
  return span.d || span.h || span.m ? spanText(span, translate) : translate('global.time.short.sec', {t: span.s})
}

function spanText({d, h, m}: TimeSpan, translate: Translate): string {
  // The day's own blank and the separator make two blanks: "1day  2hour 3min".
  const days = d ? [`${translate(d > 1 ? 'global.time.short.days' : 'global.time.short.day', {t: d})} `] : []
  const hours = h || d ? [translate('global.time.short.hour', {t: h})] : []
  return [...days, ...hours, translate('global.time.short.min', {t: m})].join(' ')
}

export function sinceTime(time: number, translate: Translate): string {
  if (isOlderThanADay(time)) return formatDate(time * 1000, 'numericDateTime', translate)
  return translate('global.time.ago', {time: fromNow(time, translate)})
}

export function sinceTimeWithSecs(time: number, translate: Translate): string {
  if (isOlderThanADay(time)) return formatDate(time * 1000, 'numericDateTime', translate)
  return translate('global.time.ago', {time: fromNowWithSecs(time, translate)})
}

function isOlderThanADay(time: number): boolean {
  return unixNow() - time >= DAY
}

/** In local time, and in the order of day, month and year that the language has. */
export function formatDate(ms: number, format: TextIn<'global.time.format'>, translate: Translate): string {
  return dayjs(ms).format(translate(`global.time.format.${format}`))
}

const UNITS = {d: 'day', h: 'hr', m: 'min', s: 'sec'} as const

/** The largest unit only. */
export function formatTimeReadable(seconds: unknown): string {
  const span = getTimeSpan(seconds)
  const unit = (['d', 'h', 'm'] as const).find(name => span[name]) ?? 's'
  return t(`global.time.short.${UNITS[unit]}${span[unit] > 1 ? 's' : ''}`, {t: span[unit]})
}

export function getTimeFromNow(time: number): string {
  return formatTimeReadable(Math.max(unixNow() - time, 0))
}

export function formatSeconds(seconds: number): string {
  if (seconds < MINUTE) return `${seconds} sec`
  const rest = seconds % MINUTE
  return `${Math.floor(seconds / MINUTE)}min${rest > 0 ? ` ${rest}sec` : ''}`
}

/** Distance of two times in milliseconds. */
export function timeago(a: number, b: number): {hour: number; minute: number; second: number} {
  const seconds = Math.abs(a - b) / 1000
  return {
    hour: Math.floor(seconds / HOUR),
    minute: Math.floor((seconds % HOUR) / MINUTE),
    second: seconds % MINUTE,
  }
}

export function formatIntlTimestamp(ms: number, translate: Translate): string {
  return formatDate(ms, 'dateTime', translate)
}

export function formatTimestamp(ms: number, translate: Translate): string {
  const day = dayjs(ms)
  if (day.isSame(dayjs(), 'day')) return translate('page.transactions.Today')
  if (day.isSame(dayjs().subtract(1, 'day'), 'day')) return translate('page.transactions.Yesterday')
  return formatDate(ms, 'date', translate)
}

/** How long a gas level takes. */
export function calcGasEstimated(seconds: number | null | undefined, translate: Translate): string | undefined {
  if (seconds === null || seconds === undefined) return undefined
  if (seconds < MINUTE) return `~${translate('global.time.short.sec', {t: Math.round(seconds)})}`
  const minutes = seconds / MINUTE
  if (minutes >= 30) return `>${translate('page.bridge.duration', {duration: 30})}`
  return `~${translate('global.time.short.min', {t: Math.round(minutes)})}`
}
