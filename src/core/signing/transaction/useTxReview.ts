import {useQuery} from '@tanstack/react-query'
import {useEffect, useEffectEvent, useState} from 'react'
import {openapi} from '@/core/foundation/api/openapi'
import {useRecovery} from '@/core/foundation/connectivity/useRecovery'
import {GAS_NOT_ENOUGH} from '@/core/gas/checkGasAndNonce'
import {checkDraft, gasCoinPrice, pricedTx} from '@/core/gas/draft/TxDraft'
import {useExplainGas} from '@/core/gas/draft/useExplainGas'
import {useFindings} from '../findings/useFindings'
import {holdsTransaction} from '../findings/whatHoldsSign'
import type {GasPayer} from '../footer/payerOf'
import {type ReviewedTx, recordReview} from './approveTx'
import type {TxUnderApproval} from './TxUnderApproval'
import {useBlockedParty} from './useBlockedParty'
import {useExplainedDraft} from './useExplainedDraft'
import {useGasPayment} from './useGasPayment'

export type TxReview = ReturnType<typeof useTxReview>

/** All that is known about a transaction on an integrated chain while the person decides. */
export function useTxReview(tx: TxUnderApproval) {
  const {request, chain, account} = tx
  const {draft, setDraft, explanation, lastPreExec, error, retry} = useExplainedDraft(tx)
  const findings = useFindings(explanation?.actions, holdsTransaction)
  useRecovery(findings.lacksAnswers, retry)
  const isBlocked = useBlockedParty(request)
  const {data: gasStats} = useQuery({
    queryKey: ['gas-price-stats', chain.serverId],
    queryFn: () => openapi.gasPriceStats(chain.serverId),
  })

  const nativeTokenPrice = gasCoinPrice(draft, lastPreExec)
  const cost = useExplainGas({draft, nativeTokenPrice, account, isReady: explanation !== undefined})
  const explained = draft && explanation && {draft, explanation, checkErrors: checkDraft(draft, cost)}
  const priced = cost.isExplainingGas || cost.isCostUnknown ? undefined : explained
  const [payer, choosePayer] = useState<GasPayer>()
  const gasPayment = useGasPayment({
    priced: priced && {tx: pricedTx(priced.draft), preExec: priced.explanation.preExec},
    account,
    isGasNotEnough: Boolean(priced?.checkErrors.some(({code}) => code === GAS_NOT_ENOUGH)),
    wish: {payer, isFirm: true},
    choosePayer,
  })
  // The first answer settles who pays. From then on only a press changes that.
  if (!payer && gasPayment.isSettled) choosePayer(gasPayment.payer)
  useRecordedReview(tx, explained)

  const maySign = findings.status === 'success' && !isBlocked && !gasPayment.isAwaitingPayer
  return {
    draft,
    setDraft,
    explained,
    /** Absent while Sign has to wait. Open findings and failed checks are the footer's to weigh. */
    signable: maySign ? priced : undefined,
    lastPreExec,
    findings,
    cost,
    gasPayment,
    gasPriceMedian: gasStats?.median,
    isBlocked,
    error,
    hasFailed: error !== null || findings.status === 'error',
    retry,
  }
}

/** The queue reports how the simulation went also of a transaction that is then refused. */
function useRecordedReview(tx: TxUnderApproval, review: ReviewedTx | undefined) {
  const explanation = review?.explanation
  const record = useEffectEvent(() => review && recordReview(tx, review))
  useEffect(() => {
    if (explanation) record()
  }, [explanation])
}
