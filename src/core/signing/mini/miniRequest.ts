import {atom, getDefaultStore, type PrimitiveAtom} from 'jotai'
import type {KeyringAccount} from '@/core/accounts/Account'
import type {ApiTx} from '@/core/foundation/api/records/transactions'
import {uniqueId} from '@/core/foundation/uniqueId'
import type {GasChange} from '@/core/gas/fees'
import type {RequestContext} from '@/core/history/sent/txRecords'
import type {ProviderRequest} from '@/core/provider/ProviderRequest'
import type {GasPayer} from '../footer/payerOf'
import type {SendTransactionResult} from '../send/pushReviewed'
import {MiniApprovalTask, NOT_STARTED} from './MiniApprovalTask'
import type {ShownOutcome} from './shownOutcome'

/** What a person has chosen on the gas line. All else about level and payer follows from it and from what is on offer. */
export interface GasWish {
  payer?: GasPayer
  gas?: GasChange
  /** When they chose `gas`: a typed price grows old. */
  chosenAt?: number
  /** The request whose gas line it was. For a later one it counts only as far as it is still possible. */
  requestId?: string
}

/** Transactions of the app's own, all on one chain and in the order in which they are sent. */
export interface MiniBatch {
  txs: readonly ApiTx[]
  account: KeyringAccount
  ga?: RequestContext['ga']
  /** They are signed without a sheet: the form has shown the cost and asked for the confirmation. */
  directSubmit?: boolean
  /** Given by a form, whose batches share it. */
  wish?: PrimitiveAtom<GasWish>
  /** What the sheet says that it does. Absent when the form behind it does. */
  title?: string
  /** A batch that would do anything else fails its simulation. */
  shown: ShownOutcome
  /** For the last of them, the payment itself: the history holds it under this hash, and its push begins. */
  onRecorded?: ProviderRequest['onRecorded']
}

export interface MiniApprovalRequest extends MiniBatch {
  id: string
  wish: PrimitiveAtom<GasWish>
  /** Absent while the batch is only prepared, and nobody waits for it. */
  task?: MiniApprovalTask
  /** The pause before the sheet is over. */
  visible?: boolean
}

export const newWish = () => atom<GasWish>({})

/** A sheet that the caller has just closed needs this long to go. */
const SHEET_PAUSE_MS = 600

const store = getDefaultStore()

/** The one request that the host reviews. It is gone once it has settled. */
export const miniApprovalAtom = atom<MiniApprovalRequest | undefined>(undefined)

export const miniProgressAtom = atom(get => {
  const task = get(miniApprovalAtom)?.task
  return task ? get(task.progressAtom) : NOT_STARTED
})

/** A form has confirmed a direct submit, and waits for it. */
export const directSigningAtom = atom(get => {
  const request = get(miniApprovalAtom)
  return Boolean(request?.directSubmit && request.task)
})

/** Has a batch simulated before anybody confirms it. A request that somebody waits for is never replaced by this. */
export function prepareMiniTransactions(batch: MiniBatch) {
  if (!store.get(miniApprovalAtom)?.task) store.set(miniApprovalAtom, toRequest(batch))
}

/** Forgets these transactions, unless they were confirmed. */
export function discardPrepared(txs: MiniBatch['txs']) {
  const request = store.get(miniApprovalAtom)
  if (request?.txs === txs && !request.task) store.set(miniApprovalAtom, undefined)
}

/**
 * Has the batch signed and pushed, and gives one result for each transaction. If these very transactions were prepared,
 * their review goes on, with the gas that the person chose there. Any other request is refused.
 */
export function sendMiniTransactions(batch: MiniBatch): Promise<SendTransactionResult[]> {
  if (!batch.txs.length) return Promise.resolve([])
  const held = store.get(miniApprovalAtom)
  const task = new MiniApprovalTask(batch.ga?.category, batch.onRecorded)
  const request = {...(held && isPreparationOf(held, batch) ? {...held, ...batch} : toRequest(batch)), task}
  held?.task?.abandon(held.directSubmit)
  store.set(miniApprovalAtom, request)

  const replace = (next: MiniApprovalRequest | undefined) =>
    store.set(miniApprovalAtom, now => (now?.task === task ? next : now))
  if (!batch.directSubmit) setTimeout(() => replace({...request, visible: true}), SHEET_PAUSE_MS)
  return task.outcome.finally(() => replace(undefined))
}

/** The person has left the screen that asked. */
export function abandonMiniApproval() {
  const request = store.get(miniApprovalAtom)
  request?.task?.abandon(request.directSubmit)
  store.set(miniApprovalAtom, undefined)
}

function toRequest(batch: MiniBatch): MiniApprovalRequest {
  return {wish: newWish(), ...batch, id: uniqueId('mini-approval')}
}

function isPreparationOf(held: MiniApprovalRequest, {txs, directSubmit}: MiniBatch): boolean {
  return !held.task && held.txs === txs && Boolean(held.directSubmit) === Boolean(directSubmit)
}
