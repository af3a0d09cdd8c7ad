import {formatSmallUsdValue} from '@/core/foundation/format/amounts'

export const UNKNOWN_BALANCE = '$-'

/** What an address is worth, in the same words on every screen. A balance that is not known is not zero. */
export function walletBalanceText(balance?: number): string {
  return balance === undefined ? UNKNOWN_BALANCE : formatSmallUsdValue(balance)
}
