import {useQuery} from '@tanstack/react-query'
import {useState} from 'react'
import {prepareTestnetTx} from '@/core/gas/draft/prepareTx'
import {checkDraft, type TxDraft} from '@/core/gas/draft/TxDraft'
import {useExplainGas} from '@/core/gas/draft/useExplainGas'
import type {TxUnderApproval} from './TxUnderApproval'

/** A transaction on a custom network while the person decides. Nobody explains it, and its coin has no price. */
export function useTestnetReview(tx: TxUnderApproval) {
  const {approvalId, account} = tx
  const {data, error, refetch} = useQuery({
    queryKey: ['prepare-testnet-tx', account.address, approvalId],
    queryFn: () => prepareTestnetTx(tx),
  })
  const [changed, setDraft] = useState<TxDraft>()
  const draft = changed ?? data
  const cost = useExplainGas({draft, nativeTokenPrice: 0, account, isReady: draft !== undefined})
  return {signable: draft && {draft, checkErrors: checkDraft(draft, cost)}, setDraft, cost, error, retry: refetch}
}
