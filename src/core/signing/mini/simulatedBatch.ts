import {BigNumber} from 'bignumber.js'
import type {KeyringAccount} from '@/core/accounts/Account'
import {transactionHistoryService} from '@/core/container'
import {formatGasHeaderUsdValue, formatTokenAmount} from '@/core/foundation/format/amounts'
import {GAS_NOT_ENOUGH, type GasNonceCheckIssue} from '@/core/gas/checkGasAndNonce'
import {withGasChange} from '@/core/gas/draft/draftChanges'
import {checkDraft, type DraftTx, finalTx, pricedTx, type TxDraft} from '@/core/gas/draft/TxDraft'
import type {GasChange} from '@/core/gas/fees'
import {readTxParams} from '@/core/gas/normalizeTxParams'
import {toQuantity} from '@/core/gas/units'
import {costOf, type SimulatedTx, simulateTx} from '../send/simulateTx'
import type {MiniBatch} from './miniRequest'
import {isAsShown} from './shownOutcome'

export type SimulatedBatch = readonly SimulatedTx[]

/** Simulates all at once, each on top of those before it. `first` is the draft of the first transaction. */
export async function simulateBatch(first: TxDraft, {txs, account, shown}: MiniBatch): Promise<SimulatedBatch> {
  const drafts = txs.map(readTxParams).map((request, index) => ({
    ...first,
    request,
    nonce: request.nonce || toQuantity(Number(first.recommendNonce) + index),
  }))
  const batch = await Promise.all(drafts.map((draft, index) => simulateOne(draft, drafts.slice(0, index), account)))
  const changes = batch.map(({explanation}) => explanation.preExec.balance_change)
  if (shown && !isAsShown(shown, changes)) throw new Error('The transactions do something else than the form shows')
  return batch
}

async function simulateOne(draft: TxDraft, before: TxDraft[], account: KeyringAccount): Promise<SimulatedTx> {
  if (Number(draft.request.chainId) !== draft.chain.id) throw new Error('The transactions are for different chains')
  const earlier = before.map(each => ({...pricedTx(each), gas: each.request.gas ?? ''}))
  const simulated = await simulateTx(draft, account, earlier)
  const {pre_exec, balance_change} = simulated.explanation.preExec
  if (!pre_exec.success || !balance_change.success) throw new Error('Pre exec failed')
  return simulated
}

export function atGas(batch: SimulatedBatch, gas: GasChange): SimulatedBatch {
  return batch.map(tx => ({...tx, draft: withGasChange(tx.draft, gas)}))
}

/** What all of them cost at a price in wei. */
export function summedCost(batch: SimulatedBatch, price: number) {
  const costs = batch.map(tx => costOf(tx, price))
  return {
    gasCostAmount: BigNumber.sum(0, ...costs.map(cost => cost.gasCostAmount)),
    gasCostUsd: BigNumber.sum(0, ...costs.map(cost => cost.gasCostUsd)),
  }
}

/** In dollars. A coin without a price must not make the gas look free, so then it is in coins. */
export function summedCostText(batch: SimulatedBatch, price: number): string {
  const {gasCostAmount, gasCostUsd} = summedCost(batch, price)
  if (gasCostUsd.gt(0) || gasCostAmount.isZero()) return formatGasHeaderUsdValue(gasCostUsd)
  return `${formatTokenAmount(gasCostAmount.toFixed(), 8)} ${batch[0]?.draft.chain.nativeTokenSymbol}`
}

/** Each transaction has only what those before it leave of the balance. Its nonce and gas limit are taken as right. */
export function checkBatch(batch: SimulatedBatch): GasNonceCheckIssue[] {
  let spent = new BigNumber(0)
  return batch.flatMap(tx => {
    const {draft} = tx
    const cost = costOf(tx)
    const nativeTokenBalance = new BigNumber(draft.nativeTokenBalance).minus(spent).toFixed()
    const value = new BigNumber(draft.request.value ?? 0)
    spent = spent.plus(cost.maxGasCostAmount.shiftedBy(18)).plus(value.isNaN() ? 0 : value)
    const own = {recommendGasLimit: draft.gasLimit, recommendNonce: draft.nonce}
    return checkDraft({...draft, ...own, nativeTokenBalance}, cost)
  })
}

export function isShortOfGas(issues: readonly GasNonceCheckIssue[]): boolean {
  return issues.some(({code}) => code === GAS_NOT_ENOUGH)
}

export function pricedTxs(batch: SimulatedBatch): DraftTx[] {
  return batch.map(({draft}) => pricedTx(draft))
}

/** What is signed now. If the wallet has sent something since the simulation, it follows that and does not replace it. */
export function txToSign({draft}: SimulatedTx): DraftTx {
  const {request, chain, nonce, recommendNonce} = draft
  const next = transactionHistoryService.getNonceByChain(request.from, chain.id) ?? 0
  const sentSince = request.nonce ? 0 : Math.max(0, next - Number(recommendNonce))
  return finalTx({...draft, nonce: toQuantity(Number(nonce) + sentSince)})
}
