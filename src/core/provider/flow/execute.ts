import {EVENTS, eventBus} from '@/core/foundation/events/eventBus'
import {notificationService} from '@/core/services/container'
import {reportError} from '@/platform/crashReports'
import {type ApprovalResult, isApprovalResult} from '../ApprovalResult'
import {findHandler, type Handler} from '../controller/ProviderController'
import {rulesOf, SIGNING_COMPONENTS} from '../methodTable'
import {methodNotFoundError, userRejectedError} from '../ProviderError'
import {originOf, type ProviderRequest} from '../ProviderRequest'
import {isSignTxResult} from '../push/approvedTransaction'
import {messageOf} from '../push/messageOf'
import {SigningError} from '../push/SigningError'
import {waitForSafeMessage} from '../safeMessageWatcher'
import {getRetryTxType} from '../txRetryState'
import {adjustForRetry} from './adjustForRetry'
import type {FlowStep} from './FlowContext'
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
  const handler = findHandler(mapMethod)
  if (!handler) throw methodNotFoundError(`method [${request.data.method}] doesn't has corresponding handler`)
  const job = {request, handler, approvalType: rulesOf(mapMethod).approval?.component}
  const result = isApprovalResult(approvalRes) ? approvalRes : {}
  return result.uiRequestComponent ? signOnScreen(job, result) : run(job, approvalRes)
}

async function run(job: Job, approvalRes: unknown): Promise<unknown> {
  if (isApprovalResult(approvalRes) && approvalRes.isGnosis) return undefined
  const {request, handler, screen} = job
  if (screen && !(await screen.isReached())) throw userRejectedError()
  try {
    const isRefused = () => screen?.isRefused ?? false
    const result = await handler({...request, approvalRes, isRefused})
    announce(job, EVENTS.SIGN_FINISHED, {success: true, data: result})
    return result
  } catch (error) {
    reportError(error)
    if (error instanceof SigningError) announce(job, error.method, error.message)
    else announce(job, EVENTS.SIGN_FINISHED, {success: false, errorMsg: messageOf(error)})
    throw error
  }
}

/** Waiting screens listen. One that has closed is out of the game: the next may belong to another request. */
function announce({approvalType, screen}: Job, event: string, outcome: unknown) {
  if (approvalType && SIGNING_COMPONENTS.includes(approvalType) && !screen?.isClosed) eventBus.emit(event, outcome)
}

/** The screen resolves its approval with the signature or the hash, which it hears of by event. */
async function signOnScreen(job: Job, result: ApprovalResult): Promise<unknown> {
  const screen = new WaitingScreen()
  const signing = {...job, screen}
  start(signing, result)
  try {
    const answer = await askOnScreen(signing, result)
    if (!result.safeMessage) return answer
  } finally {
    screen.close()
  }
  // The owners may take days. The sheet belongs to other requests from here on.
  notificationService.unLock()
  job.request.requestedApproval = false
  return waitForSafeMessage(result.safeMessage)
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
