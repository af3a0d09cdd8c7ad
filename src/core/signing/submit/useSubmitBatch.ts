import {queryOptions, useQuery, useQueryClient} from '@tanstack/react-query'
import {atom, useAtomValue, useStore} from 'jotai'
import {useEffect, useEffectEvent, useId, useState} from 'react'
import type {KeyringAccount} from '@/core/accounts/Account'
import type {ApiTx} from '@/core/foundation/api/records/transactions'
import type {Chain} from '@/core/foundation/chains/Chain'
import {isFresh} from '@/core/foundation/isFresh'
import {hashWithAmounts} from '@/core/foundation/query/queryClient'
import {useRenewal} from '@/core/foundation/useRenewal'
import type {RequestContext} from '@/core/history/sent/txRecords'
import {awaitsGasCostAtom, useTellNoEstimate} from '../mini/directSignState'
import {discardPrepared, type MiniBatch, miniApprovalAtom, newWish, prepareMiniTransactions} from '../mini/miniRequest'
import type {ShownOutcome} from '../mini/shownOutcome'
import {HOLDS_FOR_MS, isReviewInUseAtom} from '../review'
import {type SubmitOutcome, submitBatch, submitWayOf} from './submitBatch'

/** What is too old is not signed unseen, so a form that stays open is prepared anew before that. */
const RENEWED_AFTER_MS = HOLDS_FOR_MS - 60_000

export interface BatchForm<Input> {
  account: KeyringAccount | null | undefined
  chain: Chain | null | undefined
  ga?: RequestContext['ga']
  /** Plain data: all that the transactions depend on, and no more. Absent while the form cannot be submitted. */
  builtFrom: Input | undefined
  build: (input: Input) => Promise<readonly ApiTx[]>
  /** In place of sending each built transaction through the full approval. Gives the hash of the last one. */
  sendInFull?: (input: Input) => Promise<string | undefined>
  /** Keeps what the form knows of the payment, as its push begins. `sendInFull` keeps that itself. */
  record?: (input: Input, hash: string) => void
  /** A batch whose simulation tells of anything else goes through the full approval, which shows that. */
  shownOf: (input: Input) => ShownOutcome
  allowsDirect?: boolean
  /** Asked at the press. What the form has shown is then not enough, so the full approval builds it anew and shows it. */
  needsReview?: (input: Input) => boolean
  /** Only the form in front has its batch prepared. */
  isFocused?: boolean
}

/** A payment that was confirmed and is not over. */
interface Press {
  form: string
  payer: string
  prepared: MiniBatch | undefined
}

/** Whoever leaves a form and opens it again must find it busy, and not ready to pay once more. */
const pressesAtom = atom<readonly Press[]>([])

/** Somebody confirms a form, or what they have confirmed is not over. No form replaces meanwhile what they have read. */
export const isConfirmingAtom = atom(get => get(isReviewInUseAtom) || get(pressesAtom).length > 0)

/** What a form's button needs to know. */
export interface BatchState {
  /** Changes with whatever the transactions are built from. Absent while the form cannot be submitted. */
  key: string | undefined
  isSubmitting: boolean
  /** A direct submit whose form has not told its cost yet. */
  awaitsGasCost?: boolean
}

/**
 * The submit of every form that sends transactions. For a direct submit the batch is built and simulated while the
 * person still looks at the form, again after each change. From the press until its outcome nothing changes it.
 */
export function useSubmitBatch<Input>(form: BatchForm<Input>) {
  const {account, chain, ga, builtFrom: input, build, sendInFull, record, shownOf, needsReview} = form
  const {allowsDirect = true, isFocused = true} = form
  const way = submitWayOf(account?.type, chain, allowsDirect)
  const canSubmit = Boolean(account) && input !== undefined
  const key = canSubmit ? hashWithAmounts([account?.address, account?.type, chain?.id, input]) : undefined
  const id = useId()
  const payer = `${account?.address.toLowerCase()} ${ga?.category}`
  const isOfForm = (press: Press) => press.form === id || press.payer === payer
  const presses = useAtomValue(pressesAtom)
  const press = presses.find(({form}) => form === id)
  const isSubmitting = presses.some(isOfForm)
  // Whatever came of a submit, an allowance or the nonce may have changed, and prices move.
  const [round, setRound] = useState(0)
  const buildAnew = () => setRound(count => count + 1)

  // Each quote brings a new batch. What was chosen for one sender on one chain counts until the payment is out.
  const sender = `${account?.address} ${account?.type} ${chain?.id}`
  const [{wish, of}, setWish] = useState(() => ({of: sender, wish: newWish()}))
  if (of !== sender) setWish({of: sender, wish: newWish()})

  const client = useQueryClient()
  const store = useStore()
  const batchQuery = queryOptions({
    queryKey: ['own-batch', key, id, round],
    queryFn: () => buildSome(build, input),
    staleTime: Number.POSITIVE_INFINITY,
  })
  const buildsAhead = way === 'direct' && isFocused && canSubmit
  const {data: txs, error, dataUpdatedAt: builtAt} = useQuery({...batchQuery, enabled: buildsAhead && !isSubmitting})
  const prepared =
    buildsAhead && account && txs ? {txs, account, ga, shown: shownOf(input), directSubmit: true, wish} : undefined
  // A form may change at its own press. The review must outlive that: it holds the gas that the person chose.
  usePrepared(press ? press.prepared : prepared, isSubmitting)
  useTellNoEstimate(buildsAhead && error !== null)
  const isHeld = useAtomValue(isConfirmingAtom) || !prepared
  useRenewal({subject: txs, maxAge: RENEWED_AFTER_MS, isHeld, renew: buildAnew})

  async function submit(): Promise<SubmitOutcome<Input>> {
    // A second press may come before the next draw.
    if (store.get(pressesAtom).some(isOfForm) || !account || input === undefined) return {status: 'ignored'}
    const build = () => client.fetchQuery(batchQuery)
    const {requestId, gas, chosenAt = 0} = store.get(wish)
    // The press has kept what was shown. A cost that has come only since would be paid unseen.
    const isPriced = way !== 'direct' || (requestId !== undefined && requestId === store.get(miniApprovalAtom)?.id)
    // A level gets its price with each batch. A typed one stays as it was.
    const pricedAt = gas?.level === 'custom' ? [builtAt, chosenAt] : [builtAt]
    const isOld = way === 'direct' && txs !== undefined && !pricedAt.every(time => isFresh(time, HOLDS_FOR_MS))
    const isAgreed = isPriced && !isOld && !needsReview?.(input)
    const payment = {input, account, ga, sendInFull, record, build, shown: shownOf(input)}
    store.set(pressesAtom, presses => [...presses, {form: id, payer, prepared}])
    const outcome = await submitBatch({...payment, way, isAgreed})
    store.set(pressesAtom, presses => presses.filter(({form}) => form !== id))
    buildAnew()
    if (outcome.status === 'sent' || outcome.status === 'maybeSent') store.set(wish, {})
    return outcome
  }

  const canDirectSign = way === 'direct'
  const awaitsGasCost = useAtomValue(awaitsGasCostAtom) && canDirectSign
  return {way, canDirectSign, key, isSubmitting, awaitsGasCost, buildError: error, submit}
}

async function buildSome<Input>(build: BatchForm<Input>['build'], input: Input | undefined) {
  const txs = input === undefined ? [] : await build(input)
  if (!txs.length) throw new Error('no txs')
  return txs
}

/** Keeps the batch with the host whenever that has nothing else to do: a change of the route empties it. */
function usePrepared(batch: MiniBatch | undefined, isSubmitting: boolean) {
  const txs = batch?.txs
  const store = useStore()
  const prepareIfFree = useEffectEvent(() => {
    if (batch && !store.get(miniApprovalAtom)) prepareMiniTransactions(batch)
  })
  // It listens to the store itself: on the way back to a form, the host is filled and emptied between two draws.
  useEffect(() => {
    if (!txs || isSubmitting) return
    const stop = store.sub(miniApprovalAtom, () => prepareIfFree())
    prepareIfFree()
    return stop
  }, [txs, isSubmitting, store])
  // Stands second, so that nothing listens any more when it discards.
  useEffect(() => txs && (() => discardPrepared(txs)), [txs])
}
