import {BigNumber} from 'bignumber.js'
import type {KeyringAccount} from '@/core/accounts/Account'
import {openapi} from '@/core/foundation/api/openapi'
import type {ApiTx, GasLevel} from '@/core/foundation/api/records/transactions'
import type {ChainServerId} from '@/core/foundation/chains/Chain'
import {findChain} from '@/core/foundation/chains/findChain'
import {GAS_NOT_ENOUGH} from '@/core/gas/checkGasAndNonce'
import {withGasChange, withUnusedNonce} from '@/core/gas/draft/draftChanges'
import {prepareTx} from '@/core/gas/draft/prepareTx'
import {checkDraft, finalTx, pricedTx, type TxDraft} from '@/core/gas/draft/TxDraft'
import type {GasExplainResult} from '@/core/gas/explainGas'
import {calcMaxPriorityFee} from '@/core/gas/fees'
import {readTxParams} from '@/core/gas/normalizeTxParams'
import type {RequestContext} from '@/core/history/sent/txRecords'
import {canSign} from '@/core/keyring/accountKinds'
import {t} from '@/i18n'
import {fitsTyped, isAsShown, type ShownOutcome} from '../mini/shownOutcome'
import {countCreateTransaction} from '../transaction/txReports'
import {FailedCode, SendTransactionFailure} from './FailedCode'
import {pushReviewed, type ReviewedPush, type SendTransactionResult} from './pushReviewed'
import {feignsFailedSimulation, isMockHash, rehearsedGasUsdLimit} from './rehearsal'
import {costOf, type SimulatedTx, simulateTx} from './simulateTx'
import {waitUntilMined} from './waitUntilMined'

type Delivery = ReviewedPush['delivery']

export interface SendTransactionOptions extends Delivery {
  tx: ApiTx
  chainServerId: ChainServerId
  account: KeyringAccount
  ga?: RequestContext['ga']
  /** One that would do anything else fails its simulation. */
  shown: ShownOutcome
  /** In place of the market's normal level. */
  gasLevel?: GasLevel
  /** Whole coins. The person was shown this cost, and pays it however high it is. */
  agreedGas?: BigNumber.Value | undefined
  ignoreGasNotEnoughCheck?: boolean
  ignoreSimulationFailed?: boolean
  /** The gas account pays when the balance is short, and only then. */
  autoUseGasAccount?: boolean
  gasAccount?: {sig?: string; accountId?: string}
  onUseGasAccount?: () => void
  /** On unless it is turned off. The result then tells the real cost. */
  waitCompleted?: boolean
  onProgress?: (stage: 'building' | 'builded' | 'signed') => void
}

/** Until the transaction is signed, a fee may rise by an eighth with each block. */
const SMALL_RISE = 1.25
const LONGEST_WAIT_MS = 10 * 60_000
const GAS_USD_LIMITS = {ethereum: 20, others: 5}

/**
 * Takes one of the app's own transactions to the chain without any screen. After a `MaybeSentError` or a
 * `StillPendingError` it must not be sent again.
 */
export async function sendTransaction(options: SendTransactionOptions): Promise<SendTransactionResult> {
  const {waitCompleted = true, onProgress} = options
  onProgress?.('building')
  const push = await review(options)
  onProgress?.('builded')
  const result = await pushReviewed(push)
  if (isMockHash(result.txHash)) return result
  onProgress?.('signed')
  if (!waitCompleted) return result
  const paid = await waitUntilMined(result.txHash, LONGEST_WAIT_MS)
  return {...result, gasCost: {...result.gasCost, ...paid}}
}

/** Decides in the person's place. Fails with the first reason not to send. */
async function review(options: SendTransactionOptions): Promise<ReviewedPush> {
  const {account, ga, pushType, lowGasDeadline, isGasLess, sig} = options
  const draft = await prepare(options)
  countCreateTransaction({account, chain: draft.chain, $ctx: {ga}})
  const simulated = await simulateTx(draft, account)
  const gasCost = costOf(simulated)
  const refusal = (code: FailedCode, cost = gasCost) => new SendTransactionFailure(code, {gasCost: cost})
  if (!options.ignoreSimulationFailed && hasFailed(simulated, options)) throw refusal(FailedCode.SimulationFailed)

  if (isTooDear(draft, gasCost, options.agreedGas)) throw refusal(FailedCode.GasTooHigh)
  const issues = options.ignoreGasNotEnoughCheck ? [] : checkDraft(simulated.draft, gasCost)
  const pushPaidBy = async (payer: Pick<Delivery, 'isGasAccount' | 'sig'>): Promise<ReviewedPush> => {
    // The push needs these, and what the wallet sends until they are there takes a nonce. So this one is numbered after.
    await simulated.explanation.actions
    const tx = finalTx(withUnusedNonce(simulated.draft))
    const delivery = {pushType, lowGasDeadline, isGasLess, sig, ...payer}
    return {tx, simulated, calcSuccess: issues.length === 0, delivery, account, ga}
  }
  if (!isGasLess && issues.some(({code}) => code === GAS_NOT_ENOUGH)) {
    const charge = await chargeOfGasAccount(simulated.draft, options)
    if (charge === undefined) throw refusal(FailedCode.GasNotEnough)
    const charged = chargedCost(gasCost, charge)
    if (isTooDear(draft, charged, options.agreedGas)) throw refusal(FailedCode.GasTooHigh, charged)
    options.onUseGasAccount?.()
    return pushPaidBy({isGasAccount: true, sig: options.gasAccount?.sig})
  }
  return pushPaidBy({isGasAccount: !options.autoUseGasAccount && options.isGasAccount})
}

/** The transaction's own nonce and fee come first. The checks then go by what will really be paid. */
async function prepare({tx, chainServerId, account, gasLevel}: SendTransactionOptions): Promise<TxDraft> {
  const chain = findChain({serverId: chainServerId})
  if (!chain) throw new Error(t('background.error.invalidChainId'))
  const request = readTxParams(tx)
  if (Number(request.chainId) !== chain.id) throw new Error(t('background.error.invalidChainId'))
  const draft = await prepareTx({request, chain, account}, {ignoresLastChoice: true})
  const level = gasLevel ?? draft.selectedGas
  const price = Number(request.maxFeePerGas || request.gasPrice) || level.price
  const maxPriorityFee = Number(request.maxPriorityFeePerGas) || calcMaxPriorityFee(level)
  const nonce = request.nonce || draft.nonce
  return {...withGasChange(draft, {...level, price, maxPriorityFee}), nonce, nonceChanged: nonce === request.nonce}
}

/** Dollars. Nothing if it cannot pay; a check that fails counts as a refusal. */
async function chargeOfGasAccount(draft: TxDraft, options: SendTransactionOptions): Promise<number | undefined> {
  const {autoUseGasAccount, account, gasAccount: {sig, accountId} = {}} = options
  if (!autoUseGasAccount || !sig || !accountId || !canSign(account)) return undefined
  const reply = await openapi
    .checkGasAccountTxs({sig, account_id: accountId, tx_list: [pricedTx(draft)]})
    .catch(() => undefined)
  const canPay = reply?.balance_is_enough && reply.is_gas_account && !reply.chain_not_support
  return canPay ? reply.gas_account_cost.total_cost : undefined
}

/** The gas account takes more than the gas costs. Whoever agrees to its charge does so in coins, as to any other. */
function chargedCost(gasCost: GasExplainResult, charge: number): GasExplainResult {
  const gasCostUsd = BigNumber.max(charge, gasCost.gasCostUsd)
  if (gasCost.gasCostUsd.isZero()) return {...gasCost, gasCostUsd}
  return {...gasCost, gasCostUsd, gasCostAmount: gasCost.gasCostAmount.times(gasCostUsd).div(gasCost.gasCostUsd)}
}

function hasFailed({draft, explanation: {preExec}}: SimulatedTx, {tx, shown}: SendTransactionOptions): boolean {
  if (feignsFailedSimulation() || !preExec.balance_change.success) return true
  return !fitsTyped(shown, [tx], draft.chain) || !isAsShown(shown, [tx], [preExec])
}

/** Whoever pays. A cost whose dollars are unknown may be any. */
function isTooDear(
  draft: TxDraft,
  {gasCostUsd, gasCostAmount}: GasExplainResult,
  agreed: BigNumber.Value = 0,
): boolean {
  if (gasCostAmount.lte(new BigNumber(agreed).times(SMALL_RISE))) return false
  return gasCostUsd.isZero() || gasCostUsd.gt(gasUsdLimit(draft))
}

function gasUsdLimit({chain}: TxDraft): number {
  return rehearsedGasUsdLimit(chain) ?? GAS_USD_LIMITS[chain.enum === 'ETH' ? 'ethereum' : 'others']
}
