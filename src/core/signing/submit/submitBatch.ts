import type {KeyringAccount} from '@/core/accounts/Account'
import {isAccountSupportDirectSign, isAccountSupportMiniApproval} from '@/core/accounts/accountUtils'
import type {ApiTx} from '@/core/foundation/api/records/transactions'
import type {Chain} from '@/core/foundation/chains/Chain'
import {ScreenLeftError, whileHere} from '@/core/foundation/navigation/whileHere'
import {isUserRejection} from '@/core/foundation/ProviderError'
import {retryOnce} from '@/core/foundation/retryOnce'
import type {RequestContext} from '@/core/history/sent/txRecords'
import {MaybeSentError} from '@/core/provider/push/MaybeSentError'
import {tellUnsent} from '@/core/provider/push/tellUnsent'
import {isAbortedDirectSubmitError, isSimulateError} from '../mini/miniErrors'
import {sendMiniTransactions} from '../mini/miniRequest'
import type {ShownOutcome} from '../mini/shownOutcome'
import {sendInTurn} from './sendInTurn'

/** Without a sheet, in the mini approval's sheet, or through the full approval of each transaction. */
type SubmitWay = 'direct' | 'mini' | 'full'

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
  /** The form's own. */
  way: SubmitWay
  /** The form has shown all that a direct submit would do. */
  isAgreed: boolean
  input: Input
  account: KeyringAccount
  ga?: RequestContext['ga']
  /** Never gives an empty list. */
  build: () => Promise<readonly ApiTx[]>
  sendInFull?: ((input: Input) => Promise<string | undefined>) | undefined
  record?: ((input: Input, hash: string) => void) | undefined
  shown: ShownOutcome
}

export function submitWayOf(
  type: string | undefined,
  chain: Chain | null | undefined,
  allowsDirect: boolean,
): SubmitWay {
  if (chain?.isTestnet || !isAccountSupportMiniApproval(type)) return 'full'
  return allowsDirect && isAccountSupportDirectSign(type) ? 'direct' : 'mini'
}

/**
 * Sends a form's transactions its way, and through the full approval if they were not agreed to or their simulation
 * fails. Never rejects.
 */
export async function submitBatch<Input>(submission: Submission<Input>): Promise<SubmitOutcome<Input>> {
  const {input, account, ga, build, sendInFull, record, shown} = submission
  const way = submission.isAgreed ? submission.way : 'full'
  if (way === 'full' && sendInFull) return outcomeOf('full', submission, () => sendInFull(input))

  let txs: readonly ApiTx[]
  try {
    txs = await whileHere(() => retryOnce(build))
  } catch (error) {
    return error instanceof ScreenLeftError ? abandoned(submission) : {status: 'unbuilt', error}
  }
  const callOf = (tx: ApiTx) => ({method: 'eth_sendTransaction', params: [tx], $ctx: {ga}})
  const onRecorded = (hash: string) => record?.(input, hash)
  const sendAll = () => (sendInFull ? sendInFull(input) : sendInTurn(txs.map(callOf), {account, onRecorded}))
  const inFull = () => outcomeOf('full', submission, sendAll)
  if (way === 'full') return inFull()

  const outcome = await outcomeOf(way, submission, async () => {
    const results = await sendMiniTransactions({txs, account, ga, shown, directSubmit: way === 'direct', onRecorded})
    return results.at(-1)?.txHash
  })
  return outcome.status === 'failed' && isSimulateError(outcome.error) ? inFull() : outcome
}

/** The mini approval shows its own failures. A full approval ends in a refusal once it has shown one. */
export function wasShown({way, error}: {way: SubmitWay; error: unknown}): boolean {
  return way !== 'full' || isUserRejection(error)
}

async function outcomeOf<Input>(
  way: SubmitWay,
  submission: Submission<Input>,
  send: () => Promise<string | undefined>,
): Promise<SubmitOutcome<Input>> {
  const {input} = submission
  try {
    return {status: 'sent', way, input, hash: await send()}
  } catch (error) {
    if (error instanceof MaybeSentError) return {status: 'maybeSent', way, input, hash: error.hash}
    if (error instanceof ScreenLeftError) return abandoned(submission)
    return isAbortedDirectSubmitError(error) ? {status: 'aborted'} : {status: 'failed', way, error}
  }
}

/** A sheet would have asked first. A direct form has asked already, and the person takes it for sent. */
function abandoned<Input>({way, ga}: Submission<Input>): SubmitOutcome<Input> {
  if (way === 'direct') tellUnsent({category: ga?.category})
  return {status: 'aborted'}
}
