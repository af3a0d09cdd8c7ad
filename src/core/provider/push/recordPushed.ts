import {
  bridgeService,
  dappService,
  swapService,
  transactionHistoryService,
  transactionWatcherService,
} from '@/core/container'
import {createDappBySession} from '@/core/dapps/createDappBySession'
import {PENDGING_TIME} from '@/core/database/expiry'
import {updateExpiredTime} from '@/core/database/updateExpiredTime'
import {INTERNAL_REQUEST_SESSION} from '@/core/foundation/config/constants'
import type {RawTx, RequestContext, SigningTxRecord} from '@/core/history/sent/txRecords'
import {reportError} from '@/platform/crashReports'
import type {ProviderRequest} from '../ProviderRequest'
import {is1559Tx} from '../transaction/transactionFees'
import type {ApprovedTx} from './approvedTransaction'
import {keptRoute, type PushRoute} from './pushSigned'

export interface PushedTx extends Pick<ProviderRequest, 'onRecorded'> {
  hash: string
  /** With its signature, if the wallet made one. */
  transaction: ApprovedTx & Pick<RawTx, 'r' | 's' | 'v'>
  route: PushRoute
  signingTx: SigningTxRecord
  $ctx?: RequestContext | undefined
}

/** A push is about to begin. Should the app end before its answer, the next start finds it pending and watches it. */
export function recordBegun(pushed: PushedTx) {
  const {hash, transaction, route} = pushed
  void inBackground(() => addToHistory(pushed))
  void inBackground(() => swapService.reports.note(route.chain.enum, hash, transaction))
  void inBackground(() => bridgeService.reports.note(route.chain.enum, hash, transaction))
}

/** The transaction is out. Whatever fails in here must not make it look unsent: somebody would send it again. */
export function recordPushed(pushed: PushedTx) {
  const {hash, transaction, route, signingTx} = pushed
  const {chain} = route
  const {from, nonce} = transaction
  const steps: (() => unknown)[] = [
    () => swapService.postSwap(chain.enum, hash, transaction),
    () => bridgeService.postBridge(chain.enum, hash, transaction),
    () => updateExpiredTime(from.toLowerCase(), PENDGING_TIME),
    () => addToHistory(pushed),
    () => transactionHistoryService.removeSigningTx(signingTx.id),
    () => transactionWatcherService.watch(from, {nonce, hash, chain: chain.enum}),
  ]
  for (const step of steps) void inBackground(step)
}

/** The step itself has run when this returns; what it started may still be going on. */
async function inBackground(step: () => unknown) {
  try {
    await step()
  } catch (error) {
    reportError(error)
  }
}

function addToHistory({hash, transaction, route, signingTx, $ctx, onRecorded}: PushedTx) {
  const {chain, origin, account, pushType = 'default'} = route
  const {rawTx} = signingTx
  const isNew = transactionHistoryService.addTx({
    address: transaction.from,
    nonce: Number(transaction.nonce),
    chainId: chain.id,
    rawTx: {...withoutFees(rawTx), ...withOneKindOfFee(transaction)},
    createdAt: Date.now(),
    hash,
    pushType,
    // A connected wallet sends by itself.
    route: transaction.r ? keptRoute(route) : undefined,
    ...($ctx?.execution ? reviewOfExecution(signingTx) : {explain: signingTx.explain, action: signingTx.action}),
    site: dappService.isInternalDapp(origin)
      ? createDappBySession(INTERNAL_REQUEST_SESSION)
      : dappService.getDapp(origin),
    isPending: true,
    $ctx,
    keyringType: account.type,
  })
  if (isNew) onRecorded?.(hash)
}

/** Whoever executes a Safe's transaction pays the gas. What it moves is the Safe's. */
function reviewOfExecution({explain: {balance_change: _, ...explain} = {}}: SigningTxRecord) {
  return {explain}
}

/** What was requested may name another kind of fee than what was signed. */
function withoutFees({gasPrice: _, maxFeePerGas: _max, maxPriorityFeePerGas: _priority, ...others}: RawTx): RawTx {
  return others
}

function withOneKindOfFee(transaction: RawTx): RawTx {
  const {gasPrice, maxFeePerGas, maxPriorityFeePerGas} = transaction
  const fees = is1559Tx(transaction) ? {maxFeePerGas, maxPriorityFeePerGas} : {gasPrice}
  return {...withoutFees(transaction), ...fees}
}
