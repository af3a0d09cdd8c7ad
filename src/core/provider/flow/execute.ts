import {notificationService, transactionHistoryService} from '@/core/container'
import {messageOf} from '@/core/foundation/errors'
import type {SignOutcome} from '@/core/foundation/events/BusEvents'
import {EVENTS, eventBus} from '@/core/foundation/events/eventBus'
import {gnosisController} from '@/core/safe/gnosisController'
import {reportError} from '@/platform/crashReports'
import {findHandler, type Handler} from '../controller/ProviderController'
import {rulesOf} from '../methods/methodTable'
import {methodNotFoundError, userRejectedError} from '../ProviderError'
import {originOf, type ProviderRequest} from '../ProviderRequest'
import {isSignTxResult} from '../push/approvedTransaction'
import {MaybeSentError} from '../push/MaybeSentError'
import {SigningError} from '../push/SigningError'
import {adjustForRetry, getRetryTxType} from '../transaction/txRetryState'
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
export const execute: FlowStep = async ({request, mapMethod, approvalRes}) => {
  const handler = findHandler(request.data.method)
  if (!handler) throw methodNotFoundError(`method [${request.data.method}] doesn't has corresponding handler`)
  const job = {request, handler, approvalType: rulesOf(mapMethod).approval?.component}
  const result = isApprovalResult(approvalRes) ? approvalRes : {}
  try {
    return await (result.uiRequestComponent ? signOnScreen(job, result) : run(job, approvalRes))
  } finally {
    // Nobody can try it again. If it was not sent, its nonce is free for the next one.
    if (typeof result.signingTxId === 'string') transactionHistoryService.removeSigningTx(result.signingTxId)
  }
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
  const screen = new WaitingScreen()
  const signing = {...job, screen}
  start(signing, result)
  try {
    const answer = await askOnScreen(signing, result)
    if (!result.safeMessage) return answer
  } catch (error) {
    return await screen.answerInSpiteOf(error)
  } finally {
    screen.close()
  }
  // The owners may take days. The sheet belongs to other requests from here on.
  notificationService.unLock()
  job.request.requestedApproval = false
  return gnosisController.watchMessage({...result.safeMessage, address: result.safeMessage.safeAddress})
}

/** Nobody awaits this run. Its failure has been announced, and a retry may follow. */
function start(job: Job, result: ApprovalResult) {
  letRetry(job, result)
  run(job, result).catch(() => {})
}

/** Belongs to this request as long as its screen is open. A further retry goes on from what this one changed. */
function letRetry(job: Job, result: ApprovalResult) {
  notificationService.setCurrentRequestDeferFn(isRetry => {
    const adjusted =
      isRetry && job.approvalType === 'SignTx' && isSignTxResult(result) ? adjustForRetry(result) : result
    if (getRetryTxType()) letRetry(job, adjusted)
    const outcome = run(job, adjusted)
    outcome.catch(() => {})
    return outcome
  })
}

/** A screen may hand over to another one. */
async function askOnScreen(job: Job & {screen: WaitingScreen}, result: ApprovalResult): Promise<unknown> {
  const {request, approvalType, screen} = job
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
  })
  return isApprovalResult(answer) && answer.uiRequestComponent ? askOnScreen(job, answer) : answer
}
