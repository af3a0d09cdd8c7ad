import {keepPreviousData, skipToken, useQuery} from '@tanstack/react-query'
import {customRPCService} from '@/core/container'
import {INTERNAL_REQUEST_ORIGIN} from '@/core/foundation/config/constants'
import {withRecommendedGas, withRecommendedNonce, withSimulatedNonce} from '@/core/gas/draft/draftChanges'
import {prepareTx} from '@/core/gas/draft/prepareTx'
import type {TxDraft} from '@/core/gas/draft/TxDraft'
import {readNonce, type SenderNonce} from '@/core/gas/senderOnChain'
import {explainTx, type TxExplanation} from './explainTx'
import type {TxUnderApproval} from './TxUnderApproval'
import {usePreparedDraft} from './usePreparedDraft'

type Explained = TxExplanation & {senderNonce: SenderNonce}

/**
 * Prepares a transaction and has it explained, again each time it is prepared anew and after each edit of its call. The
 * call is part of the question, so `explanation` is either that of the draft as it is now, or absent.
 */
export function useExplainedDraft(tx: TxUnderApproval) {
  const {approvalId, account, origin} = tx
  const {prepared, draft: chosen, isChanged, setDraft} = usePreparedDraft(tx, () => prepare(tx))

  const explained = useQuery({
    queryKey: ['explain-tx', account.address, approvalId, chosen?.request, prepared.dataUpdatedAt],
    queryFn: chosen ? () => explain(tx, chosen, {hasFreshNonce: !isChanged}) : skipToken,
    placeholderData: keepPreviousData,
    // Each answer is judged anew, also when it equals the last.
    structuralSharing: false,
  })
  const isSettled = !prepared.isFetching && !explained.isFetching
  const isExplained = prepared.isSuccess && explained.isSuccess && !explained.isPlaceholderData
  const explanation = isSettled && isExplained ? explained.data : undefined

  return {
    draft: chosen && explanation ? withRecommendations(chosen, explanation, origin) : chosen,
    setDraft,
    explanation,
    /** The gas line stays on the screen with it while an edit is explained. */
    lastPreExec: explained.data?.preExec,
    error: isSettled ? (prepared.error ?? explained.error) : null,
    retry: () => (prepared.isSuccess ? explained : prepared).refetch(),
  }
}

function prepare(tx: TxUnderApproval): Promise<TxDraft> {
  // The endpoints are needed only for the push.
  void customRPCService.syncDefaultRPC()
  return prepareTx(tx)
}

async function explain(
  {account, chain, origin}: TxUnderApproval,
  draft: TxDraft,
  {hasFreshNonce}: {hasFreshNonce: boolean},
): Promise<Explained> {
  const senderNonce = hasFreshNonce ? draft : await readNonce({tx: draft.request, chainId: chain.id, account})
  const question = {draft: withRecommendedNonce(draft, senderNonce), sender: account.address, origin}
  return {...(await explainTx(question)), senderNonce}
}

function withRecommendations(draft: TxDraft, explained: Explained, origin: string): TxDraft {
  const {senderNonce, recommendedGas, preExec} = explained
  const numbered = withSimulatedNonce(withRecommendedNonce(draft, senderNonce), preExec)
  return withRecommendedGas(numbered, recommendedGas, {isFromApp: origin === INTERNAL_REQUEST_ORIGIN})
}
