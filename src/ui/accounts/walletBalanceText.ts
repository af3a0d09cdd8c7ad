import {formatUsdValue} from '@/core/foundation/format/amounts'

export const UNKNOWN_BALANCE = '$-'

/** With its cents, however large it is. */
export function exactBalanceText(balance?: number): string {
  return balance === undefined ? UNKNOWN_BALANCE : formatUsdValue(balance, 2)
}

/** In a row nobody counts cents above ten dollars. A balance that is not known is not zero. */
export function walletBalanceText(balance?: number): string {
  return balance !== undefined && balance > 10 ? formatUsdValue(Math.floor(balance), 0) : exactBalanceText(balance)
}
