import type {BigNumber} from 'bignumber.js'
import type {KeyringAccount} from '@/core/accounts/Account'
import {transactionHistoryService} from '@/core/container'
import {INTERNAL_REQUEST_SESSION} from '@/core/foundation/config/constants'
import {messageOf} from '@/core/foundation/errors'
import {EVENTS, eventBus} from '@/core/foundation/events/eventBus'
import {type DraftTx, gasCoinPrice} from '@/core/gas/draft/TxDraft'
import type {RequestContext} from '@/core/history/sent/txRecords'
import {ethSendTransaction} from '@/core/provider/apiProvider'
import type {RequestStatsData} from '@/core/provider/approval/ApprovalTask'
import type {ProviderRequest} from '@/core/provider/ProviderRequest'
import {MaybeSentError} from '@/core/provider/push/MaybeSentError'
import {reportTxStats} from '@/core/provider/push/signingStats'
import type {SignTxApprovalResult} from '@/core/provider/transaction/SignTxApprovalResult'
import {t} from '@/i18n'
import type {Delivery} from '../transaction/approveTx'
import {reportSignTransaction} from '../wait/signingReports'
import {FailedCode, SendTransactionFailure} from './FailedCode'
import {MOCK_HASH, mocksSubmit} from './rehearsal'
import {costOf, type SimulatedTx} from './simulateTx'

export interface SendGasCost {
  gasCostUsd: BigNumber
  /** Whole native tokens. */
  gasCostAmount: BigNumber
  nativeTokenSymbol: string
  /** Wei for a unit of gas. */
  gasPrice: number
  /** Dollars. */
  nativeTokenPrice: number
}

export interface SendTransactionResult {
  txHash: string
  gasCost: SendGasCost
}

/** A transaction about which nothing is left to decide. */
export interface ReviewedPush {
  /** What is signed. After a retry its nonce or fee differs from what was simulated. */
  tx: DraftTx & Pick<SignTxApprovalResult, 'keepsNonce'>
  simulated: SimulatedTx
  /** The checks of gas and nonce found nothing. */
  calcSuccess: boolean
  delivery: Delivery & {lowGasDeadline?: number}
  account: KeyringAccount
  ga?: RequestContext['ga']
}

interface PushOptions extends Pick<ProviderRequest, 'isRefused' | 'onSending' | 'onRecorded'> {
  /** For a caller that may try again: the tries of one record know of each other. The caller removes the record. */
  signingTxId?: string
}

/** Signs and pushes without asking anybody. Fails with "SubmitTxFailed", or with a `MaybeSentError`. */
export async function pushReviewed(push: ReviewedPush, options: PushOptions = {}): Promise<SendTransactionResult> {
  if (mocksSubmit()) return {txHash: MOCK_HASH, gasCost: estimatedCost(push)}
  const {tx, simulated, calcSuccess, delivery, account, ga} = push
  const [{actionData, requireData}] = await simulated.explanation.actions
  const {signingTxId = transactionHistoryService.addSigningTx(tx), ...hooks} = options
  const explain = {...simulated.explanation.preExec, calcSuccess}
  transactionHistoryService.updateSigningTx(signingTxId, {explain, action: {actionData, requiredData: requireData}})
  reportSignTransaction({account, chain: simulated.draft.chain, explain, $ctx: {ga}})

  let figures: RequestStatsData | undefined
  const request: ProviderRequest = {
    ...hooks,
    data: {method: 'eth_sendTransaction', params: [tx], $ctx: {ga}},
    session: INTERNAL_REQUEST_SESSION,
    approvalRes: {...tx, ...delivery, signingTxId},
    account,
    keepStats: stats => {
      figures = stats
    },
  }
  try {
    const txHash = await ethSendTransaction(request, {keepsRecord: options.signingTxId !== undefined})
    if (!txHash) throw new Error(t('background.error.submitTxFailed'))
    return {txHash, gasCost: estimatedCost(push)}
  } catch (error) {
    if (error instanceof MaybeSentError) throw error
    const message = messageOf(error)
    eventBus.emit(EVENTS.COMMON_HARDWARE.REJECTED, message)
    throw new SendTransactionFailure(FailedCode.SubmitTxFailed, {message})
  } finally {
    reportTxStats(figures)
  }
}

function estimatedCost({tx, simulated}: ReviewedPush): SendGasCost {
  const gasPrice = Number(tx.maxFeePerGas ?? tx.gasPrice)
  const {gasCostUsd, gasCostAmount} = costOf(simulated, gasPrice)
  const {draft, explanation} = simulated
  const nativeTokenPrice = gasCoinPrice(draft, explanation.preExec)
  return {gasCostUsd, gasCostAmount, gasPrice, nativeTokenSymbol: draft.chain.nativeTokenSymbol, nativeTokenPrice}
}

/** What the history holds of a push. */
export function findPushed({from, chainId}: DraftTx, hash: string) {
  const groups = transactionHistoryService.getTransactionGroups({address: from, chainId})
  return groups.flatMap(({txs}) => txs).find(record => record.hash === hash)
}
