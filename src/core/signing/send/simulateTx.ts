import type {KeyringAccount} from '@/core/accounts/Account'
import type {ApiTx} from '@/core/foundation/api/records/transactions'
import {INTERNAL_REQUEST_ORIGIN} from '@/core/foundation/config/constants'
import {calcGasLimit, readBlockGasLimit} from '@/core/gas/calcGasLimit'
import {withRecommendedGas, withSimulatedNonce} from '@/core/gas/draft/draftChanges'
import {gasCoinPrice, pricedTx, type TxDraft} from '@/core/gas/draft/TxDraft'
import {canEstimateL1Fee, explainGas, type GasExplainResult, readL1Fee} from '@/core/gas/explainGas'
import {isNonceFarAhead} from '@/core/provider/transaction/isNonceFarAhead'
import {simulateCall, type TxOutcome} from '../transaction/explainTx'

/** The fee of a rollup goes by the length of the transaction, and all limits are about as long. */
const ANY_LIMIT = '0xfffff'

/** One of the app's own transactions, with all that is needed to price and sign it. */
export interface SimulatedTx {
  draft: TxDraft
  explanation: TxOutcome
  /** Wei. It hardly depends on the gas price. */
  l1Fee: string
}

/**
 * `earlier` are transactions that will be sent before this one. That it would revert is an answer, not a failure. A
 * nonce that only a sheet could warn of is a failure.
 */
export async function simulateTx(prepared: TxDraft, account: KeyringAccount, earlier?: ApiTx[]): Promise<SimulatedTx> {
  const {request, chain} = prepared
  const [explanation, block, l1Fee] = await Promise.all([
    simulateCall({draft: prepared, sender: account.address, origin: INTERNAL_REQUEST_ORIGIN, earlier}),
    request.gas ? undefined : readBlockGasLimit(chain, account),
    canEstimateL1Fee(chain) ? readL1Fee(chain, {...pricedTx(prepared), gas: ANY_LIMIT}, account) : '0x0',
  ])
  const {recommendedGas, preExec} = explanation
  if (isNonceFarAhead(withSimulatedNonce(prepared, preExec))) throw new Error('The nonce is far ahead of the next one')
  const estimated = withRecommendedGas(prepared, recommendedGas, {isFromApp: true})
  if (estimated.gasLimit === request.gas) return {draft: estimated, explanation, l1Fee}

  const blockLimit = request.gas ? await readBlockGasLimit(chain, account) : block
  const limit = calcGasLimit({...recommendedGas, draft: prepared, tightRatio: preExec.gas.gas_ratio, blockLimit})
  return {draft: {...estimated, ...limit}, explanation, l1Fee}
}

/** At the draft's own price, unless another is given. */
export function costOf({draft, explanation, l1Fee}: SimulatedTx, gasPrice = draft.selectedGas.price): GasExplainResult {
  const nativeTokenPrice = gasCoinPrice(draft, explanation.preExec)
  return explainGas({gasUsed: draft.gasUsed, gasLimit: draft.gasLimit, gasPrice, nativeTokenPrice}, l1Fee)
}
