import {splitNumberByStep} from '@/core/foundation/format/numbers'

export const UNKNOWN_BALANCE = '$-'

/** With its cents, however large it is. */
export function exactBalanceText(balance?: number): string {
  return balance === undefined ? UNKNOWN_BALANCE : `$${splitNumberByStep(balance.toFixed(2))}`
}

/** Above ten dollars nobody counts cents. A balance that is not known is not zero. */
export function walletBalanceText(balance?: number): string {
  if (balance === undefined) return UNKNOWN_BALANCE
  return `$${splitNumberByStep(balance > 10 ? Math.floor(balance) : balance.toFixed(2))}`
}
