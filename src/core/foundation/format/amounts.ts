import {BigNumber} from 'bignumber.js'
import {formatNum, formatPriceMainsite, splitNumberByStep} from './numbers'
import {trimInvisible} from './withoutInvisible'

type Numeric = number | string | BigNumber

const UNKNOWN = '-'
const MILLION = 1e6
/** Smaller fractions than a hundred-millionth are not written out. */
const MAX_DECIMALS = 8
const SMALLEST = new BigNumber(1).shiftedBy(-MAX_DECIMALS)

/** What an amount field accepts while somebody types. */
export const ALLOWED_NUMBIC_INPUT = /^\d*(\.\d*)?$/

export function intToHex(value: number): `0x${string}` {
  if (!Number.isSafeInteger(value) || value < 0) throw new Error(`${value} is not a whole number`)
  return `0x${value.toString(16)}`
}

/**
 * Short token amount of approval screens and forms, without zeros at its end. The portfolio uses the `formatAmount`
 * of `numbers.ts`, whose columns line up.
 */
export function formatAmount(amount: Numeric): string {
  return formatTokenAmount(amount)
}

/** Without `decimals`, small amounts get as many as they need. `abbreviate` writes a million and more as "1.23M". */
export function formatTokenAmount(amount: Numeric, decimals?: number, abbreviate = false): string {
  const number = new BigNumber(amount)
  if (number.isNaN()) return UNKNOWN
  const size = number.abs()
  const sign = number.lt(0) ? '-' : ''
  if (abbreviate && size.gte(MILLION)) return sign + formatNum(size.toFixed(), 2, {abbrStart: 2})

  const places = decimals ?? placesFor(size, {normal: 4, significant: 4})
  const smallest = new BigNumber(10).pow(-places)
  if (size.gt(0) && size.lt(smallest)) return `${sign}<${smallest.toFixed()}`
  return sign + splitNumberByStep(size.dp(places, BigNumber.ROUND_HALF_UP).toFixed())
}

/** "$" and the value in cents; smaller values get the decimals they need. A debt begins with "-$". */
export function formatUsdValue(value: Numeric, decimals?: number, abbreviate = false): string {
  const number = new BigNumber(value)
  if (number.isNaN()) return UNKNOWN
  const size = number.abs()
  const sign = number.lt(0) ? '-' : ''
  if (abbreviate && size.gte(MILLION)) return sign + formatNum(size.toFixed(), 2, {abbrStart: 2, prefix: '$'})
  if (decimals === undefined && size.gt(0) && size.lt(SMALLEST)) return `${sign}$<${SMALLEST.toFixed()}`
  return `${sign}$${splitNumberByStep(size.toFixed(decimals ?? usdPlaces(size), BigNumber.ROUND_HALF_UP))}`
}

/** A net worth: cents up to ten dollars, whole dollars above, and millions in short. */
export function formatSmallUsdValue(value?: number | null): string {
  if (!value) return '$0'
  if (value < 0.01) return '<$0.01'
  if (value <= 10) return `$${value.toFixed(2)}`
  return formatUsdValue(value, value > 1_000_000 ? 2 : 0, true)
}

/** A gas cost. What follows the "$" reads as a plain number. */
export function formatGasHeaderUsdValue(value: Numeric): string {
  const number = new BigNumber(value)
  return `$${number.isNaN() ? 0 : number.dp(usdPlaces(number.abs()), BigNumber.ROUND_HALF_UP).toFixed()}`
}

/** A gas cost that may be tiny: below a hundredth of a cent it keeps all its digits. */
export function formatGasUsdText(value: Numeric): string {
  const number = new BigNumber(value)
  return number.lt(0.0001) ? `$${number.toFixed()}` : formatGasHeaderUsdValue(number)
}

/** Without a currency sign. */
export function formatPrice(price: Numeric): string {
  const number = new BigNumber(price)
  if (number.isNaN()) return UNKNOWN
  return number.isZero() ? '0' : formatPriceMainsite(number.toFixed()).replace('$', '')
}

export function formatNumber(value: Numeric): string {
  return formatTokenAmount(value, 2)
}

/**
 * A typed number as plain decimal text. Number pads type the digits of their language, and many have a comma for the
 * point, so "1,5" is 1.5. What can be read in two ways ("1,234") stays as it is, and the field refuses it: an amount
 * never changes its size.
 */
export function formatSpeicalAmount(typed: string): string {
  const text = trimInvisible(typed)
    .replace(/\p{Nd}/gu, plainDigit)
    .replace(/[．。｡]/, '.')
    .replace(/[，،٫]/, ',')
  const readsAsThousands = /^[1-9]\d{0,2},\d{3}$/.test(text)
  return /^\d*,\d*$/.test(text) && !readsAsThousands ? text.replace(',', '.') : text
}

/** The ten digits of every language stand in a row. */
function plainDigit(digit: string): string {
  const code = digit.codePointAt(0) ?? 0
  let zero = code
  while (/\p{Nd}/u.test(String.fromCodePoint(zero - 1))) zero--
  return String((code - zero) % 10)
}

function usdPlaces(size: BigNumber): number {
  return size.gte(0.01) ? 2 : placesFor(size, {normal: 2, significant: 2})
}

/** Decimals that show the first significant digits of a number below 1. */
function placesFor(size: BigNumber, {normal, significant}: {normal: number; significant: number}): number {
  if (size.isZero() || size.gte(1)) return normal
  return Math.min(significant - 1 - (size.e ?? 0), MAX_DECIMALS)
}
