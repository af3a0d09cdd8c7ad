import dayjs from 'dayjs'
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

/** Age of an event, both times in unix seconds. */
export function fromNow(time: number, now = unixNow()): string {
  const span = getTimeSpan(now - time)
  return spanText(span.h <= 0 && span.m <= 0 ? {...span, m: 1} : span)
}

export function fromNowWithSecs(time: number, now = unixNow()): string {
  const span = getTimeSpan(now - time)
  return span.d || span.h || span.m ? spanText(span) : `${span.s}sec`
}

function spanText({d, h, m}: TimeSpan): string {
  // The day's own blank and the separator make two blanks: "1day  2hour 3min".
  let text = d ? `${d}day${d > 1 ? 's' : ''} ` : ''
  if (h || text) text += `${text && ' '}${h}hour`
  if (m || text) text += `${text && ' '}${m}min`
  return text
}

export function sinceTime(time: number): string {
  return isOlderThanADay(time) ? dateText(time) : `${fromNow(time)} ago`
}

export function sinceTimeWithSecs(time: number): string {
  return isOlderThanADay(time) ? dateText(time) : `${fromNowWithSecs(time)} ago`
}

function isOlderThanADay(time: number): boolean {
  return unixNow() - time >= DAY
}

function dateText(time: number): string {
  return dayjs.unix(time).format('YYYY/MM/DD HH:mm')
}

/** The largest unit only. */
export function formatTimeReadable(seconds: unknown): string {
  const {d, h, m, s} = getTimeSpan(seconds)
  const [count, unit] = d ? [d, 'day'] : h ? [h, 'hr'] : m ? [m, 'min'] : [s, 'sec']
  return `${count}${unit}${count > 1 ? 's' : ''}`
}

export function getTimeFromNow(time: number): string {
  return formatTimeReadable(unixNow() - time)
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

/** In English, whatever language the app shows. */
export function formatIntlTimestamp(ms: number): string {
  return dayjs(ms).locale('en').format('MMM D, YYYY [at] h:mm A')
}

export function formatTimestamp(
  ms: number,
  translate: (key: `page.transactions.${'Today' | 'Yesterday'}`) => string,
): string {
  const day = dayjs(ms).locale('en')
  if (day.isSame(dayjs(), 'day')) return translate('page.transactions.Today')
  if (day.isSame(dayjs().subtract(1, 'day'), 'day')) return translate('page.transactions.Yesterday')
  return day.format('MMM D, YYYY')
}

/** How long a gas level takes. */
export function calcGasEstimated(seconds: number): string
export function calcGasEstimated(seconds?: number | null): string | undefined
export function calcGasEstimated(seconds?: number | null): string | undefined {
  if (seconds === null || seconds === undefined) return undefined
  if (seconds < MINUTE) return `~${Math.round(seconds)}sec`
  const minutes = seconds / MINUTE
  return minutes < 30 ? `~${Math.round(minutes)}min` : '>30 min'
}
