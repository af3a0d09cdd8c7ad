/** The labelled values of a position. One whose source is missing, empty or 0 is left out. */

import dayjs from 'dayjs'
import type {PositionDetail} from '@/core/foundation/api/records/positionDetail'
import {formatAmount, formatNetworth, formatPriceMainsite} from '@/core/foundation/format/numbers'
import {getTokenSymbol} from '@/core/foundation/tokens/getTokenSymbol'

export interface PositionFact {
  label: string
  content: string
  trend?: 'gain' | 'loss'
}

type FactReader = (detail: PositionDetail) => PositionFact | undefined

const HIGHEST_SHOWN_HEALTH = 10

function fact<Value>(
  label: string,
  sourceOf: (detail: PositionDetail) => Value | null | undefined,
  format: (value: Value) => string = String,
): FactReader {
  return detail => {
    const source = sourceOf(detail)
    return source ? {label, content: format(source)} : undefined
  }
}

const twoDecimals = (value: number) => Number(value).toFixed(2)
const health = (rate: number) => (rate > HIGHEST_SHOWN_HEALTH ? `>${HIGHEST_SHOWN_HEALTH}` : twoDecimals(rate))
const times = (factor: number) => `${twoDecimals(factor)}x`
const date = (seconds: number | string) => dayjs.unix(Number(seconds)).format('YYYY/MM/DD')

function strikePrice({strike_token, underlying_token}: PositionDetail): string | undefined {
  if (!underlying_token?.amount) return undefined
  const price = (strike_token?.amount ?? 0) / underlying_token.amount
  return `${formatPriceMainsite(price)} ${getTokenSymbol(strike_token)}`
}

function profit({pnl_usd_value: value}: PositionDetail): PositionFact | undefined {
  if (!value) return undefined
  return {label: 'P&L', content: `${value > 0 ? '+' : ''}${formatNetworth(value)}`, trend: value < 0 ? 'loss' : 'gain'}
}

export const FACTS = {
  healthRate: fact('Health rate', detail => detail.health_rate, health),
  unlockAt: fact('Unlock at', detail => detail.unlock_at, date),
  debtRatio: fact('Debt Ratio', detail => detail.debt_ratio, twoDecimals),
  claimable: fact('Claimable', detail => detail.token?.claimable_amount, formatAmount),
  endAt: fact('End at', detail => detail.end_at, date),
  dailyUnlock: fact('Daily unlock', detail => detail.daily_unlock_amount, formatAmount),
  optionType: fact('Type', detail => detail.type),
  strikePrice: fact('Strike price', strikePrice),
  exerciseEnd: fact('Exercise end', detail => detail.exercise_end_at, date),
  tradePair: fact('Trade pair', detail => `${getTokenSymbol(detail.base_token)}/${getTokenSymbol(detail.quote_token)}`),
  side: fact('Side', detail => detail.side),
  leverage: fact('Leverage', detail => detail.leverage, times),
  profit,
} satisfies Record<string, FactReader>
