import type {KeyringAccount} from '@/core/accounts/Account'
import {isAccountSupportDirectSign, isAccountSupportMiniApproval} from '@/core/accounts/accountUtils'
import type {ApiTx} from '@/core/foundation/api/records/transactions'
import type {Chain} from '@/core/foundation/chains/Chain'
import {INTERNAL_REQUEST_SESSION} from '@/core/foundation/config/constants'
import {EVENT_ROUTE_CHANGE, eventBus} from '@/core/foundation/events/eventBus'
import {retryOnce} from '@/core/foundation/retryOnce'
import type {RequestContext} from '@/core/history/sent/txRecords'
import {sendRequest} from '@/core/provider/inApp/sendRequest'
import {isUserRejection} from '@/core/provider/ProviderError'
import {MaybeSentError} from '@/core/provider/push/MaybeSentError'
import {failureBeforeLast, isAbortedDirectSubmitError, isSimulateError} from '../mini/miniErrors'
import {sendMiniTransactions} from '../mini/miniRequest'
import type {ShownOutcome} from '../mini/shownOutcome'

/** Without a sheet, in the mini approval's sheet, or through the full approval of each transaction. */
export type SubmitWay = 'direct' | 'mini' | 'full'

/** `hash` is that of the last transaction, for a Safe that of its proposal. `input` is what it was built from. */
export type SubmitOutcome<Input> =
  | {status: 'sent'; way: SubmitWay; input: Input; hash: string | undefined}
  /** It stands in the history as pending. To send it again could pay twice. */
  | {status: 'maybeSent'; way: SubmitWay; input: Input; hash: string}
  /** Cancelled or refused, or its push failed. The person has seen why. */
  | {status: 'failed'; way: SubmitWay; error: unknown}
  | {status: 'unbuilt'; error: unknown}
  /** It ended before anything was asked or signed. */
  | {status: 'aborted'}
  | {status: 'ignored'}

export interface Submission<Input> {
  way: SubmitWay
  input: Input
  account: KeyringAccount
  ga?: RequestContext['ga']
  /** Never gives an empty list. */
  build: () => Promise<readonly ApiTx[]>
  sendInFull?: ((input: Input) => Promise<string | undefined>) | undefined
  shown?: ShownOutcome | undefined
}

export function submitWayOf(
  type: string | undefined,
  chain: Chain | null | undefined,
  allowsDirect: boolean,
): SubmitWay {
  if (chain?.isTestnet || !isAccountSupportMiniApproval(type)) return 'full'
  return allowsDirect && isAccountSupportDirectSign(type) ? 'direct' : 'mini'
}

/** Sends a form's transactions the given way, and through the full approval if their simulation fails. Never rejects. */
export async function submitBatch<Input>(submission: Submission<Input>): Promise<SubmitOutcome<Input>> {
  const {way, input, account, ga, build, sendInFull, shown} = submission
  if (way === 'full' && sendInFull) return outcomeOf('full', input, () => sendInFull(input))

  const built = await buildHere(build)
  if (built.status !== 'built') return built
  const {txs} = built
  const inFull = () => outcomeOf('full', input, () => (sendInFull ? sendInFull(input) : sendEach(txs, submission)))
  if (way === 'full') return inFull()

  const outcome = await outcomeOf(way, input, async () => {
    const results = await sendMiniTransactions({txs, account, ga, shown, directSubmit: way === 'direct'})
    return results.at(-1)?.txHash
  })
  return outcome.status === 'failed' && isSimulateError(outcome.error) ? inFull() : outcome
}

/** The mini approval shows its own failures. A full approval ends in a refusal once it has shown one. */
export function wasShown({way, error}: {way: SubmitWay; error: unknown}): boolean {
  return way !== 'full' || isUserRejection(error)
}

/** If the person leaves the form meanwhile, nothing may be signed behind another screen. */
async function buildHere(build: Submission<unknown>['build']) {
  let hasLeft = false
  const noteLeaving = () => {
    hasLeft = true
  }
  eventBus.on(EVENT_ROUTE_CHANGE, noteLeaving)
  const built = await retryOnce(build).then(
    txs => ({status: 'built', txs}) as const,
    (error: unknown) => ({status: 'unbuilt', error}) as const,
  )
  eventBus.off(EVENT_ROUTE_CHANGE, noteLeaving)
  return hasLeft ? ({status: 'aborted'} as const) : built
}

async function outcomeOf<Input>(
  way: SubmitWay,
  input: Input,
  send: () => Promise<string | undefined>,
): Promise<SubmitOutcome<Input>> {
  try {
    return {status: 'sent', way, input, hash: await send()}
  } catch (error) {
    if (error instanceof MaybeSentError) return {status: 'maybeSent', way, input, hash: error.hash}
    return isAbortedDirectSubmitError(error) ? {status: 'aborted'} : {status: 'failed', way, error}
  }
}

/** Each waits until the one before it is pushed. */
async function sendEach(txs: readonly ApiTx[], {account, ga}: Pick<Submission<unknown>, 'account' | 'ga'>) {
  let hash: string | undefined
  for (const [index, tx] of txs.entries()) {
    const data = {method: 'eth_sendTransaction', params: [tx], $ctx: {ga}}
    hash = await sendRequest<string | undefined>({data, session: INTERNAL_REQUEST_SESSION, account}).catch(error => {
      throw index < txs.length - 1 ? failureBeforeLast(error) : error
    })
  }
  return hash
}
