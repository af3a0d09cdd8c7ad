import type {KeyringAccount} from '@/core/accounts/Account'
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
import type {Chain} from '@/core/foundation/chains/Chain'
import {INTERNAL_REQUEST_SESSION} from '@/core/foundation/config/constants'
import type {RawTx, RequestContext, SigningTxRecord} from '@/core/history/sent/txRecords'
import {reportError} from '@/platform/crashReports'
import type {ProviderRequest} from '../ProviderRequest'
import {is1559Tx} from '../transaction/transactionFees'
import type {ApprovedTx} from './approvedTransaction'

export interface PushedTx extends Pick<ProviderRequest, 'onRecorded'> {
  hash: string
  /** With its signature, if the wallet made one. */
  transaction: ApprovedTx & Pick<RawTx, 'r' | 's' | 'v'>
  pushType: string
  chain: Chain
  origin: string
  account: KeyringAccount
  signingTx: SigningTxRecord
  $ctx?: RequestContext | undefined
}

/** A push is about to begin. Should the app end before its answer, the next start finds it pending and watches it. */
export function recordBegun(pushed: PushedTx) {
  const {hash, transaction, chain} = pushed
  void inBackground(() => addToHistory(pushed))
  void inBackground(() => swapService.reports.note(chain.enum, hash, transaction))
  void inBackground(() => bridgeService.reports.note(chain.enum, hash, transaction))
}

/** The transaction is out. Whatever fails in here must not make it look unsent: somebody would send it again. */
export function recordPushed(pushed: PushedTx) {
  const {hash, transaction, chain, signingTx} = pushed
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

function addToHistory({hash, transaction, pushType, chain, origin, account, signingTx, $ctx, onRecorded}: PushedTx) {
  const {rawTx} = signingTx
  const isNew = transactionHistoryService.addTx({
    address: transaction.from,
    nonce: Number(transaction.nonce),
    chainId: chain.id,
    rawTx: {...withoutFees(rawTx), ...withOneKindOfFee(transaction)},
    createdAt: Date.now(),
    hash,
    pushType,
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
