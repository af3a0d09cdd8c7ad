import type {KeyringAccount} from '@/core/accounts/Account'
import type {ApiTx} from '@/core/foundation/api/records/transactions'
import {INTERNAL_REQUEST_ORIGIN} from '@/core/foundation/config/constants'
import {calcGasLimit} from '@/core/gas/calcGasLimit'
import {withRecommendedGas, withSimulatedNonce} from '@/core/gas/draft/draftChanges'
import {gasCoinPrice, pricedTx, type TxDraft} from '@/core/gas/draft/TxDraft'
import {canEstimateL1Fee, explainGas, type GasExplainResult, readL1Fee} from '@/core/gas/explainGas'
import {isNonceFarAhead} from '@/core/provider/transaction/isNonceFarAhead'
import {explainTx, type TxExplanation} from '../transaction/explainTx'

/** One of the app's own transactions, with all that is needed to price and sign it. */
export interface SimulatedTx {
  draft: TxDraft
  explanation: TxExplanation
  /** Wei. It hardly depends on the gas price. */
  l1Fee: string
}

/**
 * `earlier` are transactions that will be sent before this one. That it would revert is an answer, not a failure. A
 * nonce that only a sheet could warn of is a failure.
 */
export async function simulateTx(prepared: TxDraft, account: KeyringAccount, earlier?: ApiTx[]): Promise<SimulatedTx> {
  const {request, chain} = prepared
  const explanation = await explainTx({
    draft: prepared,
    sender: account.address,
    origin: INTERNAL_REQUEST_ORIGIN,
    earlier,
  })
  const {recommendedGas, preExec} = explanation
  if (isNonceFarAhead(withSimulatedNonce(prepared, preExec))) throw new Error('The nonce is far ahead of the next one')
  const estimated = withRecommendedGas(prepared, recommendedGas, {isFromApp: true})
  const query = {...recommendedGas, draft: prepared, tightRatio: preExec.gas.gas_ratio, account}
  const draft = estimated.gasLimit === request.gas ? estimated : {...estimated, ...(await calcGasLimit(query))}
  const l1Fee = canEstimateL1Fee(chain) ? await readL1Fee(chain, pricedTx(draft), account) : '0x0'
  return {draft, explanation, l1Fee}
}

/** At the draft's own price, unless another is given. */
export function costOf({draft, explanation, l1Fee}: SimulatedTx, gasPrice = draft.selectedGas.price): GasExplainResult {
  const nativeTokenPrice = gasCoinPrice(draft, explanation.preExec)
  return explainGas({gasUsed: draft.gasUsed, gasLimit: draft.gasLimit, gasPrice, nativeTokenPrice}, l1Fee)
}
