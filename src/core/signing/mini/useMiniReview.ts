import {skipToken, useQuery} from '@tanstack/react-query'
import {useEffect, useState} from 'react'
import {customRPCService} from '@/core/container'
import {openapi} from '@/core/foundation/api/openapi'
import type {Chain} from '@/core/foundation/chains/Chain'
import {EVENT_PAY_GAS_BY_GAS_ACCOUNT_AND_NOT_CAN_PAY, eventBus} from '@/core/foundation/events/eventBus'
import {matomoRequestEvent} from '@/core/foundation/reports/analytics'
import {prepareTx} from '@/core/gas/draft/prepareTx'
import type {TxDraft} from '@/core/gas/draft/TxDraft'
import {readTxParams} from '@/core/gas/normalizeTxParams'
import {type GasPayment, paysWithFreeGas} from '../footer/GasPayment'
import {signButtonState} from '../footer/signButtonState'
import type {ReviewedPush} from '../send/pushReviewed'
import {useGasPayment} from '../transaction/useGasPayment'
import type {ChosenGas, MiniApprovalRequest} from './miniRequest'
import {
  atGas,
  checkBatch,
  isShortOfGas,
  type OtherPayer,
  pricedTxs,
  simulateBatch,
  txsToSign,
  withChosenGas,
} from './simulatedBatch'

const ASK_AGAIN_MS = 5000

export type MiniReview = ReturnType<typeof useMiniReview>

/** All that is known about a batch until it is signed. It is simulated once: another gas level only prices it anew. */
export function useMiniReview(request: MiniApprovalRequest, chain: Chain) {
  const {id, account, ga} = request
  const {first, initError} = useFirstDraft(request, chain)
  const simulated = useQuery({
    queryKey: ['simulate-batch', account.address, id],
    queryFn: first ? () => simulateBatch(first, request) : skipToken,
    staleTime: Number.POSITIVE_INFINITY,
  })
  const {data: gasStats} = useQuery({
    queryKey: ['gas-price-stats', chain.serverId],
    queryFn: () => openapi.gasPriceStats(chain.serverId),
  })

  // The press replaces the request, and must not change what was shown.
  const [chosen = {}] = useState(request.chosenGas)
  const [changed, setDraft] = useState<TxDraft>()
  // Somebody else was chosen to pay, and may not be able to this time.
  const hasChosenPayer = chosen.payer === 'gasAccount' || chosen.wantsFreeGas === true
  const [knownPayer, setKnownPayer] = useState<OtherPayer>()
  const otherPayer = knownPayer ?? (hasChosenPayer ? 'chosen' : 'inNeed')
  const draft =
    changed ?? (first && simulated.data ? withChosenGas(first, simulated.data, chosen.gas, otherPayer) : first)
  const batch = draft && simulated.data && atGas(simulated.data, draft.selectedGas)
  const checkErrors = batch ? checkBatch(batch) : []
  const isGasNotEnough = isShortOfGas(checkErrors)
  const gasPayment = useGasPayment({
    priced: batch && {txs: pricedTxs(batch)},
    account,
    isGasNotEnough,
    tookFreeGas: chosen.wantsFreeGas,
  })
  // Only the first answers count: those for another level must not bring the chosen one back.
  if (!knownPayer && !gasPayment.isGasCostLoading && !gasPayment.isGasLessLoading) {
    setKnownPayer(otherPayerOf(gasPayment, chosen))
  }
  const needsGasAccount = isGasNotEnough || (chosen.payer !== 'native' && gasPayment.showGasLess)
  useCannotPayEvent(gasPayment)

  const isAwaitingPayer =
    gasPayment.isAwaitingFreeGas || (gasPayment.gasMethod === 'gasAccount' && gasPayment.isGasCostLoading)
  const isLoading = !batch || isAwaitingPayer

  function toItems(): ReviewedPush[] {
    const delivery: ReviewedPush['delivery'] = {
      pushType: draft?.request.swapPreferMEVGuarded ? 'mev' : 'default',
      isGasLess: paysWithFreeGas(gasPayment),
      isGasAccount: gasPayment.gasAccountCanPay,
      sig: gasPayment.sig,
    }
    return txsToSign(batch ?? []).map(signed => ({...signed, calcSuccess: true, delivery, account, ga}))
  }

  return {
    chain,
    /** Of the first transaction. Its gas levels and its choice count for all. */
    draft,
    setDraft,
    batch,
    checkErrors,
    gasPayment,
    hasChosenPayer,
    onGasChosen: request.onGasChosen,
    /** The gas account pays from the start, if it can: by choice, or in need. */
    takesGasAccount: chosen.payer === 'gasAccount' || (needsGasAccount && !gasPayment.useGasLess),
    gasPriceMedian: gasStats?.median,
    /** An answer that signing depends on is still to come. */
    isLoading,
    disabledProcess: signButtonState({disabledProcess: isLoading, checkErrors, gasPayment}).disabledProcess,
    toItems,
    initError,
    simulationError: simulated.error,
  }
}

/** Signing waits for it, so a failure is not the end. The first failure stands until a try succeeds. */
function useFirstDraft(request: MiniApprovalRequest, chain: Chain) {
  const {id, account} = request
  const {data: first, error} = useQuery({
    queryKey: ['prepare-batch', account.address, id],
    queryFn: () => prepare(request, chain),
    staleTime: Number.POSITIVE_INFINITY,
    refetchInterval: ({state}) => state.status === 'error' && ASK_AGAIN_MS,
  })
  const [firstError, setFirstError] = useState<Error>()
  if (error && !firstError) setFirstError(error)
  useEffect(() => {
    void matomoRequestEvent({category: 'Transaction', action: 'init', label: account.brandName})
  }, [account.brandName])
  return {first, initError: first ? undefined : firstError}
}

function prepare({txs, account, directSubmit}: MiniApprovalRequest, chain: Chain): Promise<TxDraft> {
  // The endpoints are needed only for the push.
  void customRPCService.syncDefaultRPC()
  return prepareTx({request: readTxParams(txs[0]), chain, account}, {ignoresLastChoice: directSubmit})
}

function otherPayerOf({useGasLess, canGotoUseGasAccount}: GasPayment, {payer}: ChosenGas): OtherPayer {
  if (useGasLess || (canGotoUseGasAccount && payer === 'gasAccount')) return 'chosen'
  return canGotoUseGasAccount ? 'inNeed' : 'none'
}

/** The batch revoke pauses while the gas account is chosen and cannot pay. */
function useCannotPayEvent({gasAccountCanPay, gasMethod}: GasPayment) {
  useEffect(() => {
    if (!gasAccountCanPay) eventBus.emit(EVENT_PAY_GAS_BY_GAS_ACCOUNT_AND_NOT_CAN_PAY, gasMethod === 'gasAccount')
  }, [gasAccountCanPay, gasMethod])
}
