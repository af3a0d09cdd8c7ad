import type {KeyringAccount} from '@/core/accounts/Account'
import {summedCost} from '@/core/signing/mini/simulatedBatch'
import type {MiniReview} from '@/core/signing/mini/useMiniReview'

/** What the gas line takes of a review, beside its draft. The cost is that of the whole batch. */
export function gasLineOf({chain, batch, gasPayment, gasPriceMedian}: MiniReview, account: KeyringAccount) {
  return {
    isReady: batch !== undefined,
    chainId: chain.id,
    account,
    // A batch whose simulation failed never gets as far as a gas line.
    gas: {success: true},
    gasCalcMethod: (price: number) => summedCost(batch ?? [], price),
    gasPriceMedian,
    gasMethod: gasPayment.gasMethod,
    gasAccountCost: gasPayment.gasAccountCost,
    isGasCostLoading: gasPayment.isGasCostLoading,
    onChangeGasMethod: gasPayment.setGasMethod,
  }
}
