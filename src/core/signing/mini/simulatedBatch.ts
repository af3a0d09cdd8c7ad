import {BigNumber} from 'bignumber.js'
import type {KeyringAccount} from '@/core/accounts/Account'
import {transactionHistoryService} from '@/core/container'
import {formatGasHeaderUsdValue, formatTokenAmount} from '@/core/foundation/format/amounts'
import {GAS_NOT_ENOUGH, type GasNonceCheckIssue} from '@/core/gas/checkGasAndNonce'
import {withGasChange} from '@/core/gas/draft/draftChanges'
import {checkDraft, type DraftTx, finalTx, pricedTx, type TxDraft} from '@/core/gas/draft/TxDraft'
import {calcMaxPriorityFee, type GasChange, toGasChange} from '@/core/gas/fees'
import {readTxParams, type TxParams} from '@/core/gas/normalizeTxParams'
import {toQuantity} from '@/core/gas/units'
import {costOf, type SimulatedTx, simulateTx} from '../send/simulateTx'
import type {MiniBatch} from './miniRequest'
import {fitsTyped, isAsShown} from './shownOutcome'

export type SimulatedBatch = readonly SimulatedTx[]

const NOT_AS_SHOWN = 'The transactions do something else than the form shows'

/** Simulates all at once, each on top of those before it. `first` is the draft of the first transaction. */
export async function simulateBatch(first: TxDraft, {txs, account, shown}: MiniBatch): Promise<SimulatedBatch> {
  if (!fitsTyped(shown, txs, first.chain)) throw new Error(NOT_AS_SHOWN)
  const nonceOf = numbering(first)
  const drafts = txs.map(readTxParams).map(request => ({...first, request, nonce: nonceOf(request)}))
  const batch = await Promise.all(drafts.map((draft, index) => simulateOne(draft, drafts.slice(0, index), account)))
  const simulations = batch.map(({explanation}) => explanation.preExec)
  if (!isAsShown(shown, txs, simulations)) throw new Error(NOT_AS_SHOWN)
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

/** The draft at the level that the person has chosen, at its present price. A custom price or tip stays. */
export function withWishedGas(first: TxDraft, gas: GasChange | undefined): TxDraft {
  const level = gas?.level === 'custom' ? gas : first.gasList.find(({level}) => level === gas?.level)
  if (!gas || !level) return first
  const hasOwnTip = gas.maxPriorityFee !== calcMaxPriorityFee(gas)
  return withGasChange(first, hasOwnTip ? {...level, maxPriorityFee: gas.maxPriorityFee} : toGasChange(level))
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

/** What is signed now. They follow what the wallet has sent since the simulation, and leave no gap where it has failed. */
export function txsToSign(batch: SimulatedBatch): {tx: DraftTx; simulated: SimulatedTx}[] {
  const [first] = batch
  if (!first) return []
  const nonceOf = numbering(first.draft)
  return batch.map(simulated => {
    const {draft} = simulated
    return {tx: finalTx({...draft, nonce: nonceOf(draft.request)}), simulated}
  })
}

/** Gives each transaction the next nonce that this wallet has not used, unless it brings its own. */
function numbering({chain, mined}: TxDraft) {
  let next = mined
  return ({nonce: own, from}: TxParams): string => {
    const nonce = Number(own || transactionHistoryService.getNonceByChain(from, chain.id, next))
    next = nonce + 1
    return toQuantity(nonce)
  }
}
