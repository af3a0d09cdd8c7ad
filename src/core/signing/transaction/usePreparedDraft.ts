import {useQuery} from '@tanstack/react-query'
import {useAtomValue} from 'jotai'
import {useState} from 'react'
import {useRenewal} from '@/core/foundation/useRenewal'
import type {TxDraft} from '@/core/gas/draft/TxDraft'
import {isReviewInUseAtom} from '../mini/directSignState'
import {withWishedGas} from '../mini/simulatedBatch'
import type {TxUnderApproval} from './TxUnderApproval'

/** A request can wait for hours, and gas prices and balances move. */
const KEPT_MS = 5 * 60_000

/** The draft of a transaction under approval, which the person can change. It is prepared anew once it has grown old. */
export function usePreparedDraft({approvalId, account}: TxUnderApproval, prepare: () => Promise<TxDraft>) {
  const prepared = useQuery({queryKey: ['prepare-tx', account.address, approvalId], queryFn: prepare})
  const isHeld = useAtomValue(isReviewInUseAtom)
  useRenewal({subject: approvalId, maxAge: KEPT_MS, isHeld, renew: prepared.refetch})
  const [changed, setDraft] = useState<TxDraft>()
  const draft = changed && prepared.data ? withPricesOf(prepared.data, changed) : prepared.data
  return {prepared, draft, isChanged: changed !== undefined, setDraft}
}

/** What the person has changed stays, at the prices of now. */
function withPricesOf({gasList, nativeTokenBalance, coinPrice}: TxDraft, changed: TxDraft): TxDraft {
  return withWishedGas({...changed, gasList, nativeTokenBalance, coinPrice}, changed.selectedGas)
}
