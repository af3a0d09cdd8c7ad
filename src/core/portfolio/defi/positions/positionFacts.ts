/** The labelled values of a position. One whose source is missing, empty or 0 is left out. */

import type {PositionDetail} from '@/core/foundation/api/records/positionDetail'
import {formatAmount, formatNetworth, formatPriceMainsite} from '@/core/foundation/format/numbers'
import {formatDate} from '@/core/foundation/format/time'
import {getTokenSymbol} from '@/core/foundation/tokens/getTokenSymbol'
import type {TextIn, Translate} from '@/i18n'

type FactLabel = TextIn<'page.defiDetail.fact'>

export interface PositionFact {
  label: FactLabel
  content: string
  trend?: 'gain' | 'loss'
}

/**
 * Undefined leaves the fact out: the `flatMap` in `describePosition` drops it.
 */
type FactReader = (detail: PositionDetail, t: Translate) => PositionFact | undefined

const HIGHEST_SHOWN_HEALTH = 10

/**
 * Builds a reader from two steps: `sourceOf` picks the raw value and `format` turns it into text.
 * Without a `format` the value is shown as `String` gives it, as for `type` and `side`.
 */
function fact<Value>(
  label: FactLabel,
  sourceOf: (detail: PositionDetail) => Value | null | undefined,
  format: (value: Value, t: Translate) => string = String,
): FactReader {
  return (detail, t) => {
    const source = sourceOf(detail)
    // `format` runs only on a truthy source, so formatters need no check for null, and NaN is
    // dropped as well.
    return source ? {label, content: format(source, t)} : undefined
  }
}

/**
 * `Number` also accepts a numeric string, which has no `toFixed` of its own.
 */
const twoDecimals = (value: number) => Number(value).toFixed(2)
/**
 * Exactly 10 still reads "10.00", while 10.01 reads ">10".
 */
const health = (rate: number) => (rate > HIGHEST_SHOWN_HEALTH ? `>${HIGHEST_SHOWN_HEALTH}` : twoDecimals(rate))
const times = (factor: number) => `${twoDecimals(factor)}x`
const amount = (value: number) => formatAmount(value)
/**
 * The source counts seconds and may be a string, hence the conversion to a number of milliseconds.
 */
const date = (seconds: number | string, t: Translate) => formatDate(Number(seconds) * 1000, 'numericDate', t)

/**
 * The price of one underlying token in strike tokens: 3000 against 2 gives 1500, followed by the
 * strike token's symbol. Leaving early on an underlying amount of 0 avoids a division by zero.
 */
function strikePrice({strike_token, underlying_token}: PositionDetail): string | undefined {
  if (!underlying_token?.amount) return undefined
  const price = (strike_token?.amount ?? 0) / underlying_token.amount
  return `${formatPriceMainsite(price)} ${getTokenSymbol(strike_token)}`
}

/**
 * Not built with `fact`, since that sets no `trend`. Only the plus is added here; a loss goes to
 * `formatNetworth` with its sign.
 */
function profit({pnl_usd_value: value}: PositionDetail): PositionFact | undefined {
  if (!value) return undefined
  return {
    label: 'profit',
    content: `${value > 0 ? '+' : ''}${formatNetworth(value)}`,
    trend: value < 0 ? 'loss' : 'gain',
  }
}

export const FACTS = {
  healthRate: fact('healthRate', detail => detail.health_rate, health),
  unlockAt: fact('unlockAt', detail => detail.unlock_at, date),
  debtRatio: fact('debtRatio', detail => detail.debt_ratio, twoDecimals),
  claimable: fact('claimable', detail => detail.token?.claimable_amount, amount),
  endAt: fact('endAt', detail => detail.end_at, date),
  dailyUnlock: fact('dailyUnlock', detail => detail.daily_unlock_amount, amount),
  optionType: fact('type', detail => detail.type),
  strikePrice: fact('strikePrice', strikePrice),
  exerciseEnd: fact('exerciseEnd', detail => detail.exercise_end_at, date),
  tradePair: fact('tradePair', detail => `${getTokenSymbol(detail.base_token)}/${getTokenSymbol(detail.quote_token)}`),
  side: fact('side', detail => detail.side),
  leverage: fact('leverage', detail => detail.leverage, times),
  profit,
} satisfies Record<string, FactReader>
