import {transactionHistoryService} from '@/core/container'
import type {PreExecResult} from '@/core/foundation/api/records/transactions'
import {nextNonce} from '@/core/provider/transaction/recommendNonce'
import type {GasChange} from '../fees'
import {gasLimitRatioOf, type RecommendedGas} from '../recommendGas'
import type {SenderNonce} from '../senderOnChain'
import {isReplacement, withLeastTip} from '../startingGas'
import {toQuantity} from '../units'
import {type TxDraft, updatesNonce} from './TxDraft'

export interface AdvancedSettings {
  gasLimit: number
  nonce: number
}

export function withRecommendedNonce(draft: TxDraft, {mined, recommendNonce}: SenderNonce): TxDraft {
  const nonce = updatesNonce(draft) ? recommendNonce : draft.nonce
  return {...draft, mined, recommendNonce, expectedNonce: recommendNonce, nonce}
}

/**
 * To be called at the press. With a nonce that the wallet has used since, this one would replace that payment. Behind one
 * that a refused payment has left free, it would wait until something else takes that.
 */
export function withUnusedNonce(draft: TxDraft): TxDraft {
  const {request, chain} = draft
  if (!updatesNonce(draft)) return draft
  return {...draft, nonce: nextNonce({from: request.from, chainId: chain.id}, draft.mined)}
}

/** The simulation counts what the sender has sent by itself, so it tells when the node's count is out of all reason. */
export function withSimulatedNonce(draft: TxDraft, {recommend}: Partial<PreExecResult>): TxDraft {
  const {request, chain, recommendNonce} = draft
  if (!recommend?.nonce) return draft
  const simulated = transactionHistoryService.getNonceByChain(request.from, chain.id, Number(recommend.nonce))
  return {...draft, expectedNonce: toQuantity(Math.min(simulated, Number(recommendNonce)))}
}

/**
 * The first recommendation sets the gas limit. It replaces a dapp's own, but not one that the app worked out, unless the
 * transaction needs more: it would fail, and burn its gas for nothing.
 */
export function withRecommendedGas(
  draft: TxDraft,
  {gas, gasUsed, needRatio}: RecommendedGas,
  {isFromApp}: {isFromApp: boolean},
): TxDraft {
  const recommended = {...draft, gasUsed, recommendGasLimit: toQuantity(gas)}
  if (draft.gasLimit) return recommended
  const own = draft.request.gas
  if (isFromApp && own && Number(own) >= gasUsed) return {...recommended, gasLimit: own}
  const ratio = needRatio ? gasLimitRatioOf(draft.chain) : 1
  return {...recommended, recommendGasLimitRatio: ratio, gasLimit: toQuantity(gas.times(ratio))}
}

export function withGasChange(draft: TxDraft, change: GasChange): TxDraft {
  const selectedGas = withLeastTip(draft.request, {...change, price: Math.round(change.price)})
  const gasList = draft.gasList.map(gas => (gas.level === 'custom' && change.level === 'custom' ? selectedGas : gas))
  return {...draft, selectedGas, gasList}
}

/** A replacement keeps its nonce: with another one it would be mined beside the first, and pay twice. */
export function withAdvancedSettings(draft: TxDraft, {gasLimit, nonce}: AdvancedSettings): TxDraft {
  const isNewLimit = gasLimit !== Number(draft.gasLimit)
  const isNewNonce = nonce !== Number(draft.nonce) && !isReplacement(draft.request)
  return {
    ...draft,
    ...(isNewLimit && {gasLimit: toQuantity(gasLimit), manuallyChangeGasLimit: true}),
    ...(isNewNonce && {nonce: toQuantity(nonce), nonceChanged: true}),
  }
}

/** After an edit of the call, such as a lower approval. The draft then needs a new explanation. */
export function withCallData(draft: TxDraft, data: string): TxDraft {
  return {...draft, request: {...draft.request, data}}
}
