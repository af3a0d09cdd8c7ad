import type {KeyringAccount} from '@/core/accounts/Account'
import {readPushFailure} from '@/core/chains/pushFailure'
import {gasAccountService, keyringService, receipts, transactionHistoryService} from '@/core/container'
import type {Chain} from '@/core/foundation/chains/Chain'
import {findChain} from '@/core/foundation/chains/findChain'
import {messageOf} from '@/core/foundation/errors'
import {EVENTS, eventBus} from '@/core/foundation/events/eventBus'
import {isRecord} from '@/core/foundation/isRecord'
import {invalidParamsError, userRejectedError} from '@/core/foundation/ProviderError'
import type {SigningTxRecord} from '@/core/history/sent/txRecords'
import type {Keyring, SignedTransaction} from '@/core/keyring/Keyring'
import {KEYRING_TYPE} from '@/core/keyring/keyringTypes'
import {t} from '@/i18n'
import type {RequestStatsData} from '../approval/ApprovalTask'
import {originOf, type ProviderRequest, paramsOf} from '../ProviderRequest'
import {type ApprovedTx, approvedTransaction, isSignTxResult, toUnsigned} from '../push/approvedTransaction'
import {MaybeSentError} from '../push/MaybeSentError'
import {PushAttempts} from '../push/PushAttempts'
import {type PushRoute, pushSigned} from '../push/pushSigned'
import {type PushedTx, recordBegun, recordPushed} from '../push/recordPushed'
import {SigningError} from '../push/SigningError'
import {assembleSigned, type SignedPush} from '../push/signedTransaction'
import {newTxStats, reportFailedSubmit} from '../push/signingStats'
import type {SignTxApprovalResult} from '../transaction/SignTxApprovalResult'
import {validateGasPriceRange} from '../transaction/transactionFees'
import {assertProviderRequest} from './assertProviderRequest'
import {_checkAddress} from './checkAddress'

const attempts = new PushAttempts(receipts)

/** One approved transaction, with all that it was approved for. */
interface Signing {
  request: ProviderRequest
  result: SignTxApprovalResult
  transaction: ApprovedTx
  chain: Chain
  account: KeyringAccount
  keyring: Keyring
  signingTx: SigningTxRecord
  stats: RequestStatsData
}

type Sent = Pick<PushedTx, 'transaction' | 'hash'>

/**
 * Signs the approved transaction and sends it. Gives its hash.
 * A `MaybeSentError` is the one error after which the transaction must not be sent again.
 */
export async function ethSendTransaction(request: ProviderRequest): Promise<string> {
  assertProviderRequest(request)
  const signing = await prepare(request)
  await assertWanted(request)
  const signed = await sign(signing)
  if (typeof signed === 'string') return finishSentByKeyring(signing, signed)

  const push = await checkSignature(signing, signed)
  // A device may sign long after its person has refused in the wallet, and the site was told so.
  await assertWanted(request)
  eventBus.emit(EVENTS.TX_SUBMITTING, {signingTxId: signing.signingTx.id})
  const hash = send(signing, push).then(sent => finish(signing, sent))
  request.onSending?.(hash)
  return hash
}

async function assertWanted(request: ProviderRequest) {
  await request.assertUseful?.()
  if (request.isRefused?.()) throw userRejectedError()
}

async function prepare(request: ProviderRequest): Promise<Signing> {
  const {approvalRes: result, account, data} = request
  const [requested] = paramsOf(request)
  if (!isRecord(requested) || typeof requested.from !== 'string') throw invalidParamsError('a transaction is required')
  const keyring = await _checkAddress(requested.from, request)
  if (!account || !isSignTxResult(result)) throw invalidParamsError('the transaction was not approved')

  const transaction = {...approvedTransaction(result), from: requested.from}
  validateGasPriceRange(transaction)
  // The site may have switched to another chain since: the transaction stays on the one that the person saw.
  const chain = findChain({id: transaction.chainId})
  if (!chain) throw new Error(t('background.error.invalidChainId'))
  if ('chainId' in requested && Number(requested.chainId) !== chain.id) {
    throw invalidParamsError('chainId should be same as current chainId')
  }
  const signingTx = takeSigningTx(result.signingTxId ?? '', transaction)
  const stats = newTxStats({account, chain, explain: signingTx.explain, $ctx: data.$ctx})
  return {request, result, transaction, chain, account, keyring, signingTx, stats}
}

/** From here on its nonce counts as used. */
function takeSigningTx(id: string, {from, chainId, nonce}: ApprovedTx): SigningTxRecord {
  const signingTx = transactionHistoryService.getSigningTx(id)
  if (!signingTx?.rawTx || !signingTx.explain) throw new Error(`approvingTx not found: ${id}`)
  transactionHistoryService.updateSigningTx(id, {rawTx: {from, chainId, nonce}, isSubmitted: true})
  attempts.keepOnly(known => transactionHistoryService.getSigningTx(known) !== undefined)
  return signingTx
}

async function sign({keyring, transaction, result}: Signing): Promise<SignedTransaction | string> {
  try {
    return await keyringService.signTransaction(keyring, toUnsigned(transaction), transaction.from, result.extra)
  } catch (error) {
    throw new SigningError(error)
  }
}

async function checkSignature(signing: Signing, signed: SignedTransaction): Promise<SignedPush> {
  signing.stats.signed = true
  try {
    const push = await assembleSigned(signing.transaction, signed)
    signing.stats.signedSuccess = true
    return push
  } catch (error) {
    signing.request.keepStats?.(signing.stats)
    throw new Error(messageOf(error))
  }
}

/** Gives what reached the chain. That may be an earlier try: its push only seemed to have failed. */
async function send(signing: Signing, push: SignedPush): Promise<Sent> {
  const {signingTx, chain, stats, request} = signing
  recordBegun(pushedOf(signing, push))
  try {
    await pushSigned(push, routeOf(signing))
    // Its own hash, and not the one that the server names: that could be somebody else's payment.
    return push
  } catch (error) {
    const failure = readPushFailure(error)
    const sent = await attempts.afterFailure(signingTx.id, chain, push, failure)
    if (sent === push) return push
    // Its speed-up may have paid already. The history follows both.
    if (sent === 'unknown' || !transactionHistoryService.removeUnsent(push.hash)) throw finishUnknown(signing, push)
    gasAccountService.removeUnreportedDeposit({tx_id: push.hash})
    if (sent !== 'notSent') return sent
    reportFailedSubmit(stats)
    request.keepStats?.(stats)
    throw new Error(failure.said)
  }
}

function routeOf({request, result, chain, account}: Signing): PushRoute {
  const {pushType, isGasLess, isGasAccount, sig, logId} = result
  return {chain, account, origin: originOf(request), pushType, isGasLess, isGasAccount, sig, logId}
}

function finish(signing: Signing, sent: Sent): string {
  Object.assign(signing.stats, {submit: true, submitSuccess: true})
  record(signing, sent)
  return sent.hash
}

/** What may be out is kept as if it were: its nonce is taken, and the wallet sends it again until a node has it. */
function finishUnknown(signing: Signing, push: SignedPush): MaybeSentError {
  const {from: address, chainId, nonce} = push.transaction
  const kept = transactionHistoryService.getMinableHashes({address, chainId, nonce: Number(nonce)})
  // Unless the person has cleared it meanwhile, or deleted the wallet.
  if (kept.includes(push.hash)) record(signing, push)
  return new MaybeSentError(push.hash)
}

function record(signing: Signing, sent: Sent) {
  attempts.forget(signing.signingTx.id)
  recordPushed(pushedOf(signing, sent))
  signing.request.keepStats?.(signing.stats)
}

function pushedOf(signing: Signing, {transaction, hash}: Sent): PushedTx {
  const {onRecorded, data} = signing.request
  return {hash, transaction, route: routeOf(signing), signingTx: signing.signingTx, $ctx: data.$ctx, onRecorded}
}

/** The connected wallet has sent it itself. */
function finishSentByKeyring(signing: Signing, hash: string): string {
  const {result, transaction, account, stats} = signing
  if (account.type === KEYRING_TYPE.WalletConnectKeyring) Object.assign(stats, {signed: true, signedSuccess: true})
  return finish({...signing, result: {...result, pushType: 'default'}}, {transaction, hash})
}
