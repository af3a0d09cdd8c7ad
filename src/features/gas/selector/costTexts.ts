/*
 * Formats the fee at a price in wei as a dollar text and a token text.
 */
import {formatGasHeaderUsdValue, formatTokenAmount} from '@/core/foundation/format/amounts'
import type {ReadyGasSelectorProps} from './GasSelectorProps'

/** Nothing when the gas estimate failed. */
export function costTexts({gas, gasCalcMethod, chain}: ReadyGasSelectorProps, price: number) {
  // Only an explicit false is a failure; an undefined `success` still gives texts.
  if (gas.error || gas.success === false) return undefined
  const {gasCostUsd, gasCostAmount} = gasCalcMethod(price)
  return {
    usd: formatGasHeaderUsdValue(gasCostUsd),
    amount: `${formatTokenAmount(gasCostAmount, 6, true)} ${chain.nativeTokenSymbol}`,
  }
}
