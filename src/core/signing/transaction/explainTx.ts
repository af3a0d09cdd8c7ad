import {explainActions} from '@/core/actions/explainActions'
import type {ExplainedAction} from '@/core/actions/makeExplainActions'
import {openapi} from '@/core/foundation/api/openapi'
import type {ApiTx, PreExecResult} from '@/core/foundation/api/records/transactions'
import {type TxDraft, updatesNonce, workingTx} from '@/core/gas/draft/TxDraft'
import {estimateOf, getRecommendGas, type RecommendedGas} from '@/core/gas/recommendGas'
import {getPendingTxs} from '@/core/history/apisTransactionHistory'
import {isDelegateCall} from './QueuedSafeTx'

export interface TxExplanation {
  preExec: PreExecResult
  recommendedGas: RecommendedGas
  actions: [ExplainedAction, ...ExplainedAction[]]
}

interface TxToExplain {
  draft: TxDraft
  /** The signing account's address. */
  sender: string
  origin: string
  /** Not sent yet, but they will be before this one. */
  earlier?: readonly ApiTx[] | undefined
}

/** What a transaction would do, and the gas it needs. That it would revert is an answer too, not a failure. */
export async function explainTx({draft, sender, origin, earlier = []}: TxToExplain): Promise<TxExplanation> {
  const {chain} = draft
  const tx = workingTx(draft)
  const call = {...tx, gas: '0x0'}
  const pending = getPendingTxs({recommendNonce: draft.nonce, address: sender})
  const isDelegated = isDelegateCall(draft.request.queuedSafeTx)
  const [preExec, parsed] = await Promise.all([
    openapi.preExecTx({
      tx,
      origin,
      address: sender,
      updateNonce: updatesNonce(draft),
      pending_tx_list: [...pending, ...earlier],
      delegate_call: isDelegated,
    }),
    openapi.parseTx({chainId: chain.serverId, tx: {...call, to: call.to ?? ''}, origin, addr: sender}),
  ])
  // The data is parsed as if it were a plain call, and says nothing of what a delegate call does with it.
  const reply = isDelegated ? {...parsed, action: null} : parsed
  const [recommendedGas, actions] = await Promise.all([
    getRecommendGas({...estimateOf(preExec), tx}),
    explainActions({type: 'transaction', sender, reply, tx: call, chain, preExec}),
  ])
  return {preExec, recommendedGas, actions}
}
