import {BigNumber} from 'bignumber.js'
import type {TokenItem} from '@/core/foundation/api/TokenItem'

/** The balance in whole tokens, exactly. The record's `amount` is rounded. */
export function tokenAmountBn(token: Pick<TokenItem, 'raw_amount_hex_str' | 'decimals'>): BigNumber {
  return new BigNumber(token.raw_amount_hex_str || 0, 16).shiftedBy(-token.decimals)
}

/** An amount of whole tokens in the token's smallest unit, rounded down. */
export function toRawAmount(amount: BigNumber.Value, decimals: number): string {
  return new BigNumber(amount).shiftedBy(decimals).toFixed(0, BigNumber.ROUND_DOWN)
}

/** What can be paid of a typed amount. Digits beyond the token's decimals go, as the field would promise them in vain. */
export function withinDecimals(typed: string, decimals = Number.POSITIVE_INFINITY): string {
  return typed.slice(0, `${typed}.`.indexOf('.') + 1 + decimals)
}

/** "0.5" percent is "0.005". */
export function percentToFraction(percent: BigNumber.Value): string {
  return new BigNumber(percent).shiftedBy(-2).toFixed()
}
