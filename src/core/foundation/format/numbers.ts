import {BigNumber} from 'bignumber.js'
import {coerceNumber} from './coerceNumber'

type Numeric = number | string
type Maybe<T> = T | null | undefined

const SUFFIXES = ['', 'K', 'M', 'B', 'T']
const BILLION = 1e9

interface FormatNumOptions {
  /** Smaller amounts are written as "<" and this number. */
  floor?: number
  /** Text for what is not a number. */
  placeholder?: string
  prefix?: string
  keepPostiveSign?: boolean
  /** Index of the first suffix that is used: 3 starts at a billion. */
  abbrStart?: number
  trimFractionZero?: boolean
  abbrs?: readonly string[]
}

export function formatNum(
  value: Maybe<Numeric>,
  decimals = 2,
  {
    floor = 0.0001,
    placeholder = '-',
    prefix = '',
    keepPostiveSign = false,
    abbrStart = 3,
    trimFractionZero = true,
    abbrs = SUFFIXES,
  }: FormatNumOptions = {},
): string {
  const plus = keepPostiveSign ? '+' : ''
  if (value === 0) return `${plus}${prefix}${trimFractionZero ? '0' : fixed(0, decimals)}`
  const number = readNumber(value)
  if (!number) return placeholder

  const sign = number.isNegative() ? '-' : plus
  const size = number.abs()
  if (size.lt(floor)) return `<${sign}${prefix}${new BigNumber(floor).toFixed()}`

  const group = Math.floor((size.e ?? 0) / 3)
  const index = group >= abbrStart ? Math.min(group, abbrs.length - 1) : 0
  const text = fixed(size.shiftedBy(-3 * index), decimals)
  return `${sign}${prefix}${splitNumberByStep(trimFractionZero ? trimZeros(text) : text)}${abbrs[index]}`
}

/**
 * Token amount of the portfolio: always with its fraction's zeros, so that columns line up. Approval screens and
 * forms use the shorter `formatAmount` of `amounts.ts`.
 */
export function formatAmount(value: Maybe<Numeric>, keepPostiveSign = false): string {
  const number = readNumber(value)
  if (!number) return ''
  const size = number.abs()
  if (size.gte(1)) {
    return formatNum(number.toFixed(), amountDecimals(size), {trimFractionZero: false, keepPostiveSign})
  }
  const plus = keepPostiveSign && !number.isNegative() ? '+' : ''
  return `${plus}${number.isZero() ? '0.0000' : fourDigits(number)}`
}

function amountDecimals(size: BigNumber): number {
  if (size.lt(10_000) || size.gt(BILLION)) return 4
  return size.lt(1_000_000) ? 2 : 0
}

export function formatNetworth(value: Maybe<Numeric>, trimFractionZero = false): string {
  const number = readNumber(value)
  if (!number) return ''
  if (number.gte(1_000_000) && number.lte(BILLION)) return formatNum(value, 0, {prefix: '$', trimFractionZero})
  return formatNum(value, 2, {prefix: '$', floor: 0.01, trimFractionZero})
}

export function formatPriceMainsite(value: Maybe<Numeric>): string {
  const number = readNumber(value)
  if (!number) return ''
  if (number.gte(1)) return formatNum(value, 2, {prefix: '$', trimFractionZero: false})
  return `$${fourDigits(number)}`
}

export function numFormat(
  value: Maybe<Numeric>,
  decimals?: number,
  prefix = '',
  plusSign = false,
  billions = true,
): string {
  if (value === 0) return `${plusSign ? '+' : ''}${prefix}0`
  const number = readNumber(value)
  if (!number) return '-'
  if (billions && number.gte(BILLION)) return `${prefix}${trimZeros(fixed(number.div(BILLION), 1))}B`
  const sign = number.isNegative() ? '-' : plusSign ? '+' : ''
  const text = trimZeros(fixed(number.abs(), decimals ?? (number.lt(1) ? 4 : 2)))
  return `${sign}${prefix}${splitNumberByStep(text)}`
}

export function abbreviateNumber(value: number | null, decimals?: number): string | null
export function abbreviateNumber(value: Maybe<number>, decimals = 1): string | null {
  if (value === null) return null
  if (!value) return '0'
  const exponent = new BigNumber(value).sd(2).e ?? 0
  const index = exponent >= 2 ? Math.floor(Math.min(exponent, 14) / 3) : 0
  const scaled = new BigNumber(value).shiftedBy(-3 * index).dp(Math.max(decimals, 0), BigNumber.ROUND_HALF_UP)
  const text = scaled.isNegative() && !scaled.isZero() ? fixed(scaled, Math.max(decimals, 0)) : scaled.abs().toFixed()
  return `${text}${SUFFIXES[index]}`
}

export function calcPercent(oldValue: Maybe<number>, newValue: Maybe<number>, decimals = 2, showSign = true): string {
  const before = oldValue ?? 0
  const after = newValue ?? 0
  const change = new BigNumber(after).minus(before)
  const percent = before ? fixed(change.div(before).times(100), decimals) : after ? '100.00' : '0.00'
  // Against a debt a rise is a negative percentage, which carries its own sign.
  const sign = showSign && change.gte(0) && !percent.startsWith('-') ? '+' : ''
  return `${sign}${percent}%`
}

export function unreadCountFormat(count: Maybe<Numeric>, max = 99): string {
  if (!count) return '0'
  const number = Math.max(coerceNumber(count, 0), 0)
  if (!number) return ''
  return number <= max ? String(number) : `${max}+`
}

const SMALL_WORDS =
  'zero one two three four five six seven eight nine ten eleven twelve thirteen fourteen fifteen sixteen seventeen eighteen nineteen twenty'.split(
    ' ',
  )
const TENS_WORDS = 'zero ten twenty thirty forty fifty sixty seventy eighty ninety'.split(' ')

/** English words of a whole number from 0 to 9999. */
export function numberToWords(value: number): string {
  if (value <= 20) return SMALL_WORDS[value] ?? 'Number out of range'
  if (value < 100) return withRest(TENS_WORDS[Math.floor(value / 10)] ?? '', value % 10)
  if (value < 1000) return withRest(`${numberToWords(Math.floor(value / 100))} hundred`, value % 100)
  if (value < 10_000) return withRest(`${numberToWords(Math.floor(value / 1000))} thousand`, value % 1000)
  return 'Number out of range'
}

function withRest(words: string, rest: number): string {
  return rest ? `${words} ${numberToWords(rest)}` : words
}

/** Groups the digits of the whole part in threes. */
export function splitNumberByStep(value: Numeric): string {
  // As text a tiny or huge number would have an exponent.
  const text = typeof value === 'string' ? value : new BigNumber(value).toFixed()
  const [whole = '', fraction] = text.split('.')
  const grouped = whole.replace(/\B(?=(\d{3})+$)/g, ',')
  return fraction === undefined ? grouped : `${grouped}.${fraction}`
}

function readNumber(value: Maybe<Numeric>): BigNumber | null {
  if (value === null || value === undefined || value === '') return null
  const number = new BigNumber(value)
  return number.isNaN() ? null : number
}

/** Ties go away from zero. */
function fixed(value: BigNumber | number, decimals: number): string {
  return new BigNumber(value).toFixed(decimals, BigNumber.ROUND_HALF_UP)
}

function trimZeros(text: string): string {
  return text.includes('.') ? text.replace(/\.?0+$/, '') : text
}

/** For numbers below 1. Exponent form begins where the plain one would grow too long. */
function fourDigits(value: BigNumber): string {
  const text = value.toPrecision(4, BigNumber.ROUND_HALF_UP)
  return text.length > 10 ? value.toExponential(4, BigNumber.ROUND_HALF_UP) : text
}
