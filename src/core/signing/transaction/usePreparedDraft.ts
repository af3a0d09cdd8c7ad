import {useQuery} from '@tanstack/react-query'
import {useAtomValue} from 'jotai'
import {useState} from 'react'
import {useRenewal} from '@/core/foundation/useRenewal'
import type {TxDraft} from '@/core/gas/draft/TxDraft'
import {withWishedGas} from '../mini/simulatedBatch'
import {HOLDS_FOR_MS, isReviewInUseAtom} from '../review'
import type {TxUnderApproval} from './TxUnderApproval'

/** The draft of a transaction under approval, which the person can change. It is prepared anew once it has grown old. */
export function usePreparedDraft({approvalId, account}: TxUnderApproval, prepare: () => Promise<TxDraft>) {
  const prepared = useQuery({queryKey: ['prepare-tx', account.address, approvalId], queryFn: prepare})
  const isHeld = useAtomValue(isReviewInUseAtom)
  useRenewal({subject: approvalId, maxAge: HOLDS_FOR_MS, isHeld, renew: prepared.refetch})

  const {data: fresh, dataUpdatedAt: preparedAt} = prepared
  const [changed, setChanged] = useState<{draft: TxDraft; preparedAt: number}>()
  const isOutdated = changed?.preparedAt !== preparedAt
  const draft = changed && fresh && isOutdated ? withChangesOf(changed.draft, fresh) : (changed?.draft ?? fresh)
  const setDraft = (draft: TxDraft) => setChanged({draft, preparedAt})
  return {prepared, draft, isChanged: changed !== undefined, setDraft}
}

/** Only what the person has changed stays. An estimate of then may be too little gas by now. */
function withChangesOf(changed: TxDraft, fresh: TxDraft): TxDraft {
  const {request, selectedGas, nonce, nonceChanged, gasLimit, manuallyChangeGasLimit} = changed
  const typed = {
    ...(nonceChanged && {nonce, nonceChanged}),
    ...(manuallyChangeGasLimit && {gasLimit, manuallyChangeGasLimit}),
  }
  return withWishedGas({...fresh, request, ...typed}, selectedGas)
}
