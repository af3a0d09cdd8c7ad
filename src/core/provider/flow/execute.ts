import {dappService, notificationService, transactionHistoryService} from '@/core/container'
import {messageOf} from '@/core/foundation/errors'
import type {SignOutcome} from '@/core/foundation/events/BusEvents'
import {EVENTS, eventBus} from '@/core/foundation/events/eventBus'
import {userRejectedError} from '@/core/foundation/ProviderError'
import {gnosisController} from '@/core/safe/gnosisController'
import {reportError} from '@/platform/crashReports'
import type {Handler} from '../methods/dappMethods'
import {originOf, type ProviderRequest} from '../ProviderRequest'
import {isSignTxResult} from '../push/approvedTransaction'
import {MaybeSentError} from '../push/MaybeSentError'
import {SigningError} from '../push/SigningError'
import {adjustForRetry, type Retry} from '../transaction/txRetry'
import {type ApprovalResult, isApprovalResult} from './ApprovalResult'
import type {FlowStep} from './FlowContext'
import {signAsSafeOwner} from './signAsSafeOwner'
import {WaitingScreen} from './WaitingScreen'

/** One request with the method that answers it. */
interface Job {
  request: ProviderRequest
  handler: Handler
  /** Component of the approval that the person gave. */
  approvalType?: string | undefined
  screen?: WaitingScreen
}

/** Has the controller answer; where a keyring takes its time, while the person waits on a screen of its own. */
export const execute: FlowStep = async ({request, method, approvalRes}) => {
  const {handler, needs} = method
  const job = {request, handler, approvalType: typeof needs === 'string' ? undefined : needs.component}
  const result = isApprovalResult(approvalRes) ? approvalRes : {}
  takeNonce(result)
  try {
    return await (result.uiRequestComponent ? signOnScreen(job, result) : run(job, approvalRes))
  } catch (error) {
    // It goes out by itself, and whoever reads of an error on a page pays there once more.
    const isOfPage = request.data.method === 'eth_sendTransaction' && !dappService.isInternalDapp(originOf(request))
    if (isOfPage && error instanceof MaybeSentError) return error.hash
    throw error
  } finally {
    // Nobody can try it again. If it was not sent, its nonce is free for the next one.
    if (typeof result.signingTxId === 'string') transactionHistoryService.removeSigningTx(result.signingTxId)
  }
}

/** The screen that signs takes a moment to open. Whatever else the wallet sends meanwhile needs another nonce. */
function takeNonce(result: ApprovalResult) {
  if (!isSignTxResult(result) || !result.signingTxId) return
  const {signingTxId, from, chainId, nonce} = result
  transactionHistoryService.updateSigningTx(signingTxId, {rawTx: {from, chainId, nonce}, isSubmitted: true})
}

async function run(job: Job, approvalRes: unknown): Promise<unknown> {
  const {request, screen} = job
  const handler = handlerFor(job, approvalRes)
  if (screen && !(await screen.isReached())) throw userRejectedError()
  try {
    if (screen?.maybeSent) throw screen.maybeSent
    const result = await handler({...request, approvalRes, ...screen?.requestHooks})
    announce(screen, id => eventBus.emit(EVENTS.SIGN_FINISHED, {success: true, data: result}, id))
    return result
  } catch (error) {
    reportError(error)
    if (screen && error instanceof MaybeSentError) screen.maybeSent = error
    if (error instanceof SigningError) announce(screen, id => eventBus.emit(error.method, error.message, id))
    else announce(screen, id => eventBus.emit(EVENTS.SIGN_FINISHED, failureOf(error), id))
    throw error
  }
}

/** A Safe signs nothing itself: one of its owners does. */
function handlerFor(job: Job, approvalRes: unknown): Handler {
  const ownerSigning = isApprovalResult(approvalRes) && approvalRes.ownerSigning
  return ownerSigning ? request => signAsSafeOwner(request, ownerSigning) : job.handler
}

function failureOf(error: unknown): SignOutcome {
  const failure = {success: false, errorMsg: messageOf(error)} as const
  return error instanceof MaybeSentError ? {...failure, maybeSentHash: error.hash} : failure
}

/**
 * Waiting screens listen, each for the id of its own approval. Without a screen, or once it has closed, there is nobody
 * to tell: whatever screen is there now belongs to another request.
 */
function announce(screen: WaitingScreen | undefined, emit: (approvalId: string) => void) {
  if (screen && !screen.isClosed) emit(screen.approvalId)
}

/** The screen resolves its approval with the signature or the hash, which it hears of by event. */
async function signOnScreen(job: Job, result: ApprovalResult): Promise<unknown> {
  const screen = new WaitingScreen(job.request.data.$ctx?.ga?.category)
  const signing = {...job, screen}
  const signAgain = startSigning(signing, result)
  const answer = await askOnScreen({...signing, signAgain}, result)
    .catch(refusal => {
      // What is on its way to the network may take a minute more.
      leaveSheet(job.request)
      return screen.answerInSpiteOf(refusal)
    })
    // An owner's signature goes to the Safe's queue by itself, and whoever asked waits for that one too.
    .catch(error => (result.safeMessage && error instanceof MaybeSentError ? error.hash : Promise.reject(error)))
    .finally(() => screen.close())
  if (!result.safeMessage) return answer
  // The owners may take days.
  leaveSheet(job.request)
  const {safeAddress: address, ...message} = result.safeMessage
  return gnosisController.watchMessage({...message, address, isGone: job.request.session?.isGone})
}

/** It belongs to other requests from here on. */
function leaveSheet(request: ProviderRequest) {
  notificationService.unLock()
  request.requestedApproval = false
}

/** Gives the function for another try. That goes on from what the last one changed, and signs only on an open screen. */
function startSigning(job: Job & {screen: WaitingScreen}, result: ApprovalResult) {
  let tried = result
  // Nobody awaits a try: it announces its own failure.
  const sign = () => void run(job, tried).catch(() => {})
  sign()
  return (retry: Retry) => {
    if (job.approvalType === 'SignTx' && isSignTxResult(tried)) tried = adjustForRetry(tried, retry)
    sign()
  }
}

/** A screen may hand over to another one. */
async function askOnScreen(
  job: Job & {screen: WaitingScreen; signAgain: (retry: Retry) => void},
  result: ApprovalResult,
): Promise<unknown> {
  const {request, approvalType, screen, signAgain} = job
  const {uiRequestComponent, $account, ...params} = result
  request.requestedApproval = true
  const answer = await notificationService.requestApproval({
    approvalComponent: uiRequestComponent,
    params: {...params, $mobileCtx: params.$mobileCtx ?? request.session?.$mobileCtx},
    account: $account,
    origin: originOf(request),
    approvalType,
    isUnshift: true,
    approvalId: screen.expectApproval(),
    signAgain,
  })
  return isApprovalResult(answer) && answer.uiRequestComponent ? askOnScreen(job, answer) : answer
}
