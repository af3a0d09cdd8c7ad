import {formatGasUsdText} from '@/core/foundation/format/amounts'
import type {MiniApprovalGasState} from '@/core/signing/mini/directSignState'

/** A cost that is not known must not read as free. */
const UNKNOWN = '-'

/** What the chosen level costs whoever pays. */
export function chosenCostText({gasMethod, gasCostUsdStr, gasAccountCost}: MiniApprovalGasState): string {
  if (gasMethod === 'native') return gasCostUsdStr
  return gasAccountCost ? formatGasUsdText(gasAccountCost.total_cost ?? 0) : UNKNOWN
}

/** What any level costs whoever pays, and whether that is more than they have. */
export function levelCost(gas: MiniApprovalGasState, level: string): {text: string; isTooMuch: boolean} {
  const [isTooMuch = false, text] =
    gas.gasMethod === 'native'
      ? [gas.gasIsNotEnough[level], gas.gasUsdList[level]]
      : (gas.gasAccountIsNotEnough[level] ?? [])
  return {text: level === gas.selectedGas.level ? chosenCostText(gas) : text || UNKNOWN, isTooMuch}
}
