import {skipToken, useQuery} from '@tanstack/react-query'
import {useState} from 'react'
import type {KeyringAccount} from '@/core/accounts/Account'
import {canEstimateL1Fee, explainGas, readL1Fee} from '../explainGas'
import {pricedTx, type TxDraft} from './TxDraft'

const ASK_AGAIN_MS = 3000

interface Options {
  draft: TxDraft | undefined
  /** Dollars. */
  nativeTokenPrice: number
  account: KeyringAccount
  isReady: boolean
}

/**
 * What a draft costs. Only a rollup's L1 fee has to be waited for, so the figures always belong to the price that is
 * chosen now. `gasCalcMethod` gives them for any other price.
 */
export function useExplainGas({draft, nativeTokenPrice, account, isReady}: Options) {
  const {l1Fee, error} = useL1Fee(draft, account, isReady)
  const gasCalcMethod = (gasPrice: number) =>
    explainGas({gasUsed: draft?.gasUsed ?? 0, gasLimit: draft?.gasLimit, gasPrice, nativeTokenPrice}, l1Fee ?? 0)
  const isKnown = l1Fee !== undefined
  return {
    ...gasCalcMethod(draft?.selectedGas.price ?? 0),
    gasCalcMethod,
    isExplainingGas: !draft?.gasLimit || (!isKnown && !error),
    /** The L1 fee could not be read, so the figures are too low. */
    isCostUnknown: !isKnown && Boolean(error),
  }
}

/** The fee hardly depends on the price or the nonce: the last one stands until there is a newer one. */
function useL1Fee(draft: TxDraft | undefined, account: KeyringAccount, isReady: boolean) {
  const isCharged = draft !== undefined && canEstimateL1Fee(draft.chain)
  const {data, error} = useQuery({
    queryKey: ['l1Fee', account.address, draft && pricedTx(draft)],
    queryFn: isCharged && isReady ? () => readL1Fee(draft.chain, pricedTx(draft), account) : skipToken,
    // Sign waits for the fee, so one failure must not be the end.
    refetchInterval: ({state}) => state.status === 'error' && ASK_AGAIN_MS,
  })
  const [last, setLast] = useState(data)
  if (data !== undefined && data !== last) setLast(data)
  return {l1Fee: isCharged ? (data ?? last) : '0x0', error}
}
