import {useQuery} from '@tanstack/react-query'
import {useState} from 'react'
import {INTERNAL_REQUEST_ORIGIN} from '@/core/foundation/config/constants'
import {useRecovery} from '@/core/foundation/connectivity/useRecovery'
import {intToHex} from '@/core/foundation/format/amounts'
import {useFindings} from '@/core/signing/findings/useFindings'
import {holdsTransaction} from '@/core/signing/findings/whatHoldsSign'
import type {TxUnderApproval} from '@/core/signing/transaction/TxUnderApproval'
import {useBlockedParty} from '@/core/signing/transaction/useBlockedParty'
import {useExplainedDraft} from '@/core/signing/transaction/useExplainedDraft'
import {readQueue} from '../queue/readQueue'
import {getSafeOnChain} from './getSafeOnChain'
import {recommendedNonce} from './safeNonce'

const LOOK_AGAIN_MS = 10_000

/** All that is known about a Safe's transaction while the person decides. Its gas is paid by whoever executes it. */
export function useSafeTxReview(tx: TxUnderApproval) {
  const {draft, setDraft, explanation, ...explaining} = useExplainedDraft(tx)
  const findings = useFindings(explanation?.actions, holdsTransaction)
  useRecovery(findings.lacksAnswers, explaining.retry)
  const isBlocked = useBlockedParty(tx.request)
  // Other owners go on while the sheet is open, and nobody may take the place of what they queue.
  const safe = useQuery({
    queryKey: ['safe-of-tx', tx.account.address, tx.approvalId],
    queryFn: () => readSafe(tx),
    refetchInterval: ({state}) => state.data !== undefined && LOOK_AGAIN_MS,
  })
  // The person's choice, which is no number while the field holds none.
  const [choice, setChoice] = useState<{nonce: number | undefined}>()
  const nonce = choice ? choice.nonce : safe.data?.nonce

  const safeInfo = safe.data?.info
  const explained = draft &&
    explanation && {draft: {...draft, nonce: intToHex(nonce ?? 0)}, explanation, checkErrors: []}
  const error = (safe.isLoadingError ? safe.error : null) ?? explaining.error
  // The Safe would never execute one whose nonce it has used.
  const hasFreeNonce = safeInfo !== undefined && nonce !== undefined && nonce >= safeInfo.nonce
  // The simulation runs on the chain as it is now, without what the Safe has to execute first.
  const isBehindOthers = safeInfo !== undefined && nonce !== undefined && nonce > safeInfo.nonce
  const maySign = findings.status === 'success' && !isBlocked && hasFreeNonce
  return {
    safeInfo,
    nonce,
    setNonce: (chosen: number | undefined) => setChoice({nonce: chosen}),
    /** What the other owners have signed cannot be edited. */
    setDraft: tx.request.queuedSafeTx ? undefined : setDraft,
    explained,
    /** Absent while Sign has to wait. */
    signable: maySign && explained ? {reviewed: explained, nonce, info: safeInfo} : undefined,
    lacksEarlier: isBehindOthers && explanation?.preExec.balance_change.success === false,
    findings,
    isBlocked,
    error,
    hasFailed: error !== null || findings.status === 'error',
    retry: () => Promise.all([explaining.retry(), safe.isError && safe.refetch()]),
  }
}

async function readSafe({account, chain, request, origin}: TxUnderApproval) {
  const info = await getSafeOnChain(account.address, chain)
  // A site could name one that the Safe reaches only in years, or that of a queued payment.
  const named = origin === INTERNAL_REQUEST_ORIGIN ? request.nonce : undefined
  // It stays also when it is used up: with another one, a payment would go out beside the one that it was to replace.
  if (named) return {info, nonce: Number(named)}
  return {info, nonce: recommendedNonce(info.nonce, await readQueue(info, chain))}
}
