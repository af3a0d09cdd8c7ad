import {explainActions} from '@/core/actions/explainActions'
import type {ExplainedAction} from '@/core/actions/makeExplainActions'
import {openapi} from '@/core/foundation/api/openapi'
import type {ApiTx, PreExecResult} from '@/core/foundation/api/records/transactions'
import {INTERNAL_REQUEST_ORIGIN} from '@/core/foundation/config/constants'
import {type TxDraft, updatesNonce, workingTx} from '@/core/gas/draft/TxDraft'
import {estimateOf, getRecommendGas, type RecommendedGas} from '@/core/gas/recommendGas'
import {getPendingTxs} from '@/core/history/apisTransactionHistory'
import {isDelegateCall} from './QueuedSafeTx'

export interface TxExplanation {
  preExec: PreExecResult
  recommendedGas: RecommendedGas
  actions: Actions
}

type Actions = [ExplainedAction, ...ExplainedAction[]]

/** `actions` come later: neither the outcome nor the cost depends on the facts about the parties. */
export type TxOutcome = Omit<TxExplanation, 'actions'> & {actions: Promise<Actions>}

interface TxToExplain {
  draft: TxDraft
  /** The signing account's address. */
  sender: string
  origin: string
  /** Not sent yet, but they will be before this one. */
  earlier?: readonly ApiTx[] | undefined
}

/** What a transaction would do, and the gas it needs. That it would revert is an answer too, not a failure. */
export async function explainTx(tx: TxToExplain): Promise<TxExplanation> {
  const outcome = await simulateCall(tx)
  return {...outcome, actions: await outcome.actions}
}

export async function simulateCall({draft, sender, origin, earlier = []}: TxToExplain): Promise<TxOutcome> {
  const {chain} = draft
  const tx = workingTx(draft)
  const call = {...tx, gas: '0x0'}
  const pending = getPendingTxs({recommendNonce: draft.nonce, address: sender})
  const {queuedSafeTx} = draft.request
  const isDelegated = isDelegateCall(queuedSafeTx)
  // Another owner may have put a Safe's transaction into its queue.
  const isOwnCall = origin === INTERNAL_REQUEST_ORIGIN && !queuedSafeTx
  const simulating = openapi.preExecTx({
    tx,
    origin,
    address: sender,
    updateNonce: updatesNonce(draft),
    pending_tx_list: [...pending, ...earlier],
    delegate_call: isDelegated,
  })
  const parsing = openapi
    .parseTx({chainId: chain.serverId, tx: {...call, to: call.to ?? ''}, origin, addr: sender})
    // The person has seen in the app what it builds. Any other call is not signed unread.
    .catch(error => (isOwnCall ? {action: null} : Promise.reject(error)))
  const actions = Promise.all([parsing, simulating]).then(([parsed, preExec]) => {
    // The data is parsed as if it were a plain call, and says nothing of what a delegate call does with it.
    const reply = isDelegated ? {...parsed, action: null} : parsed
    return explainActions({type: 'transaction', sender, reply, tx: call, chain, isOwnCall, preExec})
  })
  // Whoever waits for them meets the failure.
  actions.catch(() => {})
  const preExec = await simulating
  return {preExec, recommendedGas: await getRecommendGas({...estimateOf(preExec), tx}), actions}
}
