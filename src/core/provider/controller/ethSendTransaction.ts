import type {KeyringAccount} from '@/core/accounts/Account'
import {keyringService, requestChain, transactionHistoryService} from '@/core/container'
import {HttpError, isAnswerLost, mayActLate, wordsOf} from '@/core/foundation/api/fetchBody'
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
import {isPublicRoute, pushSigned} from '../push/pushSigned'
import {type PushedTx, recordBegun, recordPushed} from '../push/recordPushed'
import {SigningError} from '../push/SigningError'
import {assembleSigned, type SignedPush} from '../push/signedTransaction'
import {newTxStats, reportFailedSubmit} from '../push/signingStats'
import type {SignTxApprovalResult} from '../transaction/SignTxApprovalResult'
import {validateGasPriceRange} from '../transaction/transactionFees'
import {assertProviderRequest} from './assertProviderRequest'
import {_checkAddress} from './checkAddress'

const attempts = new PushAttempts({requestChain})

/** It has the very same transaction from an earlier push. Each kind of node has its own words for that. */
const KNOWN = /already ?known|\bknown transaction|same hash|\btx already (in|exists)/i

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
  const {transaction, chain, signingTx} = signing

  const earlier = await attempts.beforeTry(signingTx.id, chain, transaction.nonce)
  if (earlier.status === 'landed') return finish(signing, earlier.push)
  if (earlier.status === 'unknown') throw finishUnknown(signing, earlier.pushes)
  // Looking for earlier tries takes time. A device must not be asked for what was refused meanwhile.
  await assertWanted(request)

  const signed = await sign(signing)
  if (typeof signed === 'string') return finishSentByKeyring(signing, signed)

  const push = await checkSignature(signing, signed)
  // A device may sign long after its person has refused in the wallet, and the site was told so.
  await assertWanted(request)
  eventBus.emit(EVENTS.TX_SUBMITTING, {signingTxId: signingTx.id})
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
  try {
    validateGasPriceRange(signing.transaction)
    recordBegun(pushedOf(signing, push))
    await tryPush(signing, push)
    // Its own hash, and not the one that the server names: that could be somebody else's payment.
    return push
  } catch (error) {
    const outcome = await attempts.afterFailure(signing.signingTx.id, signing.chain, wordsOf(error))
    // Whatever is out after all, or may be, is recorded again.
    const isRemoved = transactionHistoryService.removeUnsent(push.hash)
    if (outcome.status === 'landed') return outcome.push
    if (outcome.status === 'unknown') throw finishUnknown(signing, outcome.pushes)
    // Its speed-up may have paid already. The history follows both.
    if (!isRemoved) throw finishUnknown(signing, [push])
    reportFailedSubmit(signing.stats)
    signing.request.keepStats?.(signing.stats)
    throw new Error(reasonOf(error))
  }
}

/**
 * Nodes that lag behind may have denied a payment whose answer was lost. The usual words for a broken connection ask to
 * try again, and whoever does so at once pays twice.
 */
function reasonOf(error: unknown): string {
  const isBroken = error instanceof HttpError && error.kind !== 'damaged' && isAnswerLost(error)
  return isBroken ? t('background.error.maybeSent') : messageOf(error)
}

async function tryPush({request, result, chain, account, signingTx}: Signing, push: SignedPush) {
  const {pushType, isGasLess, isGasAccount, sig, logId} = result
  const route = {chain, account, origin: originOf(request), pushType, isGasLess, isGasAccount, sig, logId}
  try {
    await pushSigned(push, route)
  } catch (error) {
    if (KNOWN.test(wordsOf(error))) return
    const wouldShow = isPublicRoute(route) && !mayActLate(error)
    attempts.add(signingTx.id, {...push, isLost: isAnswerLost(error), wouldShow})
    throw error
  }
}

function finish(signing: Signing, sent: Sent): string {
  Object.assign(signing.stats, {submit: true, submitSuccess: true})
  record(signing, sent)
  return sent.hash
}

/** What may be out is kept as if it were: its nonce is taken, and the watcher learns what became of it. */
function finishUnknown(signing: Signing, pushes: [SignedPush, ...SignedPush[]]): MaybeSentError {
  for (const push of pushes) record(signing, push)
  return new MaybeSentError(pushes[0].hash)
}

function record(signing: Signing, sent: Sent) {
  attempts.forget(signing.signingTx.id)
  recordPushed(pushedOf(signing, sent))
  signing.request.keepStats?.(signing.stats)
}

function pushedOf({request, result, chain, account, signingTx}: Signing, {transaction, hash}: Sent): PushedTx {
  const {pushType = 'default'} = result
  const {onRecorded, data} = request
  const origin = originOf(request)
  return {hash, transaction, pushType, chain, origin, account, signingTx, $ctx: data.$ctx, onRecorded}
}

/** The connected wallet has sent it itself. */
function finishSentByKeyring(signing: Signing, hash: string): string {
  const {result, transaction, account, stats} = signing
  if (account.type === KEYRING_TYPE.WalletConnectKeyring) Object.assign(stats, {signed: true, signedSuccess: true})
  return finish({...signing, result: {...result, pushType: 'default'}}, {transaction, hash})
}
