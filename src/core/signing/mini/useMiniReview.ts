import {skipToken, useQuery} from '@tanstack/react-query'
import {useAtom, useAtomValue} from 'jotai'
import {useEffect, useState} from 'react'
import {customRPCService} from '@/core/container'
import {openapi} from '@/core/foundation/api/openapi'
import type {Chain} from '@/core/foundation/chains/Chain'
import {EVENT_PAY_GAS_BY_GAS_ACCOUNT_AND_NOT_CAN_PAY, eventBus} from '@/core/foundation/events/eventBus'
import {matomoRequestEvent} from '@/core/foundation/reports/analytics'
import {useRenewal} from '@/core/foundation/useRenewal'
import {prepareTx} from '@/core/gas/draft/prepareTx'
import type {TxDraft} from '@/core/gas/draft/TxDraft'
import type {GasChange} from '@/core/gas/fees'
import {readTxParams} from '@/core/gas/normalizeTxParams'
import type {GasPayment} from '../footer/GasPayment'
import type {GasPayer} from '../footer/payerOf'
import {signButtonState} from '../footer/signButtonState'
import {HOLDS_FOR_MS, isReviewInUseAtom} from '../review'
import type {ReviewedPush} from '../send/pushReviewed'
import {type PaymentOptions, useGasPayment} from '../transaction/useGasPayment'
import type {GasWish, MiniApprovalRequest} from './miniRequest'
import {
  atGas,
  checkBatch,
  isShortOfGas,
  pricedTxs,
  type SimulatedBatch,
  simulateBatch,
  txsToSign,
  withWishedGas,
} from './simulatedBatch'

const ASK_AGAIN_MS = 5000

export type MiniReview = ReturnType<typeof useMiniReview>

/**
 * All that is known about a batch until it is signed. It is simulated anew only once it has grown old: another gas level
 * only changes its price.
 */
export function useMiniReview(request: MiniApprovalRequest, chain: Chain) {
  const {id, account, ga, directSubmit: isDirect} = request
  const {first, preparedAt, initError} = useFirstDraft(request, chain)
  const simulated = useQuery({
    queryKey: ['simulate-batch', account.address, id, preparedAt],
    queryFn: first ? () => simulateBatch(first, request) : skipToken,
    staleTime: Number.POSITIVE_INFINITY,
  })
  const explained = useQuery({
    queryKey: ['explain-batch', account.address, id, preparedAt],
    queryFn: simulated.data ? () => readActions(simulated.data) : skipToken,
    staleTime: Number.POSITIVE_INFINITY,
  })
  const {data: gasStats} = useQuery({
    queryKey: ['gas-price-stats', chain.serverId],
    queryFn: () => openapi.gasPriceStats(chain.serverId),
  })

  const [wish, setWish] = useAtom(request.wish)
  const payment = {
    account,
    isDirect,
    wish: {payer: wish.payer, isFirm: !isDirect || wish.requestId === id},
    choosePayer: (payer: GasPayer) => choose({payer}),
  }
  const draft = useWishedDraft(first, simulated.data, wish.gas, payment)
  const batch = draft && simulated.data && atGas(simulated.data, draft.selectedGas)
  const checkErrors = batch ? checkBatch(batch) : []
  const priced = batch && {txs: pricedTxs(batch)}
  const gasPayment = useGasPayment({...payment, priced, isGasNotEnough: isShortOfGas(checkErrors)})
  useCannotPayEvent(gasPayment)

  const isLoading = !batch || explained.isPending || gasPayment.isAwaitingPayer

  /** What the person has not chosen now stays as it is shown. */
  function choose(change: Pick<GasWish, 'payer' | 'gas'>) {
    const shown = {payer: gasPayment.payer, gas: wish.gas && draft?.selectedGas}
    setWish({...shown, ...change, chosenAt: change.gas ? Date.now() : wish.chosenAt, requestId: id})
  }

  function toItems(): ReviewedPush[] {
    const delivery: ReviewedPush['delivery'] = {
      pushType: draft?.request.swapPreferMEVGuarded ? 'mev' : 'default',
      isGasLess: gasPayment.useGasLess,
      isGasAccount: gasPayment.gasAccountCanPay,
      sig: gasPayment.sig,
    }
    return txsToSign(batch ?? []).map(signed => ({...signed, calcSuccess: true, delivery, account, ga}))
  }

  return {
    chain,
    /** Of the first transaction. Its gas levels and its choice count for all. */
    draft,
    batch,
    checkErrors,
    gasPayment,
    choose,
    gasPriceMedian: gasStats?.median,
    /** An answer that signing depends on is still to come. */
    isLoading,
    disabledProcess: signButtonState({disabledProcess: isLoading, checkErrors, gasPayment}).disabledProcess,
    toItems,
    initError,
    simulationError: simulated.error ?? explained.error,
  }
}

/** They are kept with the payment. One that cannot be read is for the full approval, like a failed simulation. */
function readActions(batch: SimulatedBatch) {
  return Promise.all(batch.map(({explanation}) => explanation.actions))
}

/** At the level that the person has chosen. One from an earlier batch counts only while its payer can pay it. */
function useWishedDraft(
  first: TxDraft | undefined,
  simulated: SimulatedBatch | undefined,
  gas: GasChange | undefined,
  payment: Omit<PaymentOptions, 'priced' | 'isGasNotEnough'>,
): TxDraft | undefined {
  const {payer, isFirm} = payment.wish
  const wished = first && withWishedGas(first, gas)
  const batch = simulated && wished && atGas(simulated, wished.selectedGas)
  const isDearer = wished && wished.selectedGas.price > first.selectedGas.price
  const isTooMuch = batch && !isFirm && isDearer && isShortOfGas(checkBatch(batch))
  const priced = isTooMuch && payer !== 'native' ? {txs: pricedTxs(batch)} : undefined
  const {payer: helper = payer} = useGasPayment({...payment, priced, isGasNotEnough: true})
  return isTooMuch && (payer === 'native' || helper !== payer) ? first : wished
}

/** Signing waits for it, so a failure is not the end. The first failure stands until a try succeeds. */
function useFirstDraft(request: MiniApprovalRequest, chain: Chain) {
  const {id, account, directSubmit, task} = request
  const prepared = useQuery({
    queryKey: ['prepare-batch', account.address, id],
    queryFn: () => prepare(request, chain),
    staleTime: Number.POSITIVE_INFINITY,
    refetchInterval: ({state}) => state.status === 'error' && ASK_AGAIN_MS,
  })
  // A form begins its review anew itself.
  const isHeld = useAtomValue(isReviewInUseAtom) || directSubmit || task?.hasStarted
  useRenewal({subject: id, maxAge: HOLDS_FOR_MS, isHeld: Boolean(isHeld), renew: prepared.refetch})
  const {data, error, isSuccess, isFetching, dataUpdatedAt: preparedAt} = prepared
  const first = isSuccess && !isFetching ? data : undefined

  const [firstError, setFirstError] = useState<Error>()
  if (error && !firstError) setFirstError(error)
  useEffect(() => {
    void matomoRequestEvent({category: 'Transaction', action: 'init', label: account.brandName})
  }, [account.brandName])
  return {first, preparedAt, initError: isSuccess ? undefined : firstError}
}

function prepare({txs, account, directSubmit}: MiniApprovalRequest, chain: Chain): Promise<TxDraft> {
  // The endpoints are needed only for the push.
  void customRPCService.syncDefaultRPC()
  return prepareTx({request: readTxParams(txs[0]), chain, account}, {ignoresLastChoice: directSubmit})
}

/** The batch revoke pauses while the gas account is chosen and cannot pay. */
function useCannotPayEvent({gasAccountCanPay, gasMethod}: GasPayment) {
  useEffect(() => {
    if (!gasAccountCanPay) eventBus.emit(EVENT_PAY_GAS_BY_GAS_ACCOUNT_AND_NOT_CAN_PAY, gasMethod === 'gasAccount')
  }, [gasAccountCanPay, gasMethod])
}
