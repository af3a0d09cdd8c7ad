import {splitNumberByStep} from '@/core/foundation/format/numbers'

/** Above ten dollars nobody counts cents. */
export function walletBalanceText(balance = 0): string {
  return `$${splitNumberByStep(balance > 10 ? Math.floor(balance) : balance.toFixed(2))}`
}
