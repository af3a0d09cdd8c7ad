import {prepareTestnetTx} from '@/core/gas/draft/prepareTx'
import {checkDraft} from '@/core/gas/draft/TxDraft'
import {useExplainGas} from '@/core/gas/draft/useExplainGas'
import type {TxUnderApproval} from './TxUnderApproval'
import {usePreparedDraft} from './usePreparedDraft'

/** A transaction on a custom network while the person decides. Nobody explains it, and its coin has no price. */
export function useTestnetReview(tx: TxUnderApproval) {
  const {prepared, draft: chosen, setDraft} = usePreparedDraft(tx, () => prepareTestnetTx(tx))
  const {error, refetch} = prepared
  const draft = prepared.isSuccess && !prepared.isFetching ? chosen : undefined
  const cost = useExplainGas({draft, nativeTokenPrice: 0, account: tx.account, isReady: draft !== undefined})
  return {signable: draft && {draft, checkErrors: checkDraft(draft, cost)}, setDraft, cost, error, retry: refetch}
}
