import type {ActionRequireData} from '@/core/actions/ActionRequireData'
import type {ParsedActionData} from '@/core/actions/ParsedActionData'
import type {ReviewedAction, TxHistoryRecord} from './txRecords'

/** Their details open what was known about the spender. */
const GRANTS = [
  'approveToken',
  'approveNFT',
  'approveNFTCollection',
  'revokeToken',
  'revokeNFT',
  'revokeNFTCollection',
] as const

/** What these do is drawn from the action. Of all others, screens draw what the simulation foresaw. */
const TOLD_BY_ACTION = [...GRANTS, 'send', 'swap', 'wrapToken', 'unWrapToken', 'cancelTx'] as const

/**
 * What the history keeps of a transaction. While it is pending that is everything, but for the groups that a cancellation
 * replaces: they hold earlier cancellations, and those again. Once it has ended, the parts of its review go that neither
 * its row nor its detail draws.
 */
export function keptPart(tx: TxHistoryRecord): TxHistoryRecord {
  const {action, explain} = tx
  if (tx.isPending) return action?.requiredData?.pendingTxs ? {...tx, action: withPricesOnly(action)} : tx
  const {balance_change, pre_exec_version} = explain ?? {}
  return {
    ...tx,
    route: undefined,
    action: action && {...action, requiredData: drawnFacts(action)},
    explain: explain && !isOneOf(TOLD_BY_ACTION, action) ? {balance_change, pre_exec_version} : undefined,
  }
}

function withPricesOnly({actionData, requiredData}: ReviewedAction): ReviewedAction {
  const pendingTxs = requiredData?.pendingTxs?.map(({txs}) => ({
    txs: txs.map(({rawTx: {gasPrice, maxFeePerGas}}) => ({rawTx: {gasPrice, maxFeePerGas}})),
  }))
  return {actionData, requiredData: {...requiredData, pendingTxs}}
}

function drawnFacts(action: ReviewedAction): ActionRequireData | null | undefined {
  const {requiredData} = action
  if (!requiredData || isOneOf(GRANTS, action)) return requiredData
  return {id: requiredData.id, protocol: requiredData.protocol}
}

function isOneOf(kinds: readonly (keyof ParsedActionData)[], action: ReviewedAction | undefined): boolean {
  return kinds.some(kind => action?.actionData?.[kind])
}
