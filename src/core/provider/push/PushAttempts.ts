import {DOUBTFUL} from '@/core/chains/fallbackRpcs'
import type {RequestChain} from '@/core/chains/requestChain'
import {HttpError} from '@/core/foundation/api/fetchBody'
import type {Chain} from '@/core/foundation/chains/Chain'
import {textMember} from '@/core/foundation/isRecord'
import {sleep} from '@/core/foundation/sleep'
import {reportError} from '@/platform/crashReports'
import type {SignedPush} from './signedTransaction'

const LOOKS = 5
const PAUSE_MS = 1000

interface FailedPush extends SignedPush {
  /** Nobody refused it: the answer never came. */
  isLost: boolean
  /** If it was taken at all, public nodes know it by now. */
  wouldShow: boolean
}

/** What became of the tries of one transaction. With "unknown", each of `pushes` may be out. */
type PushOutcome =
  | {status: 'landed'; push: SignedPush}
  | {status: 'unknown'; pushes: [SignedPush, ...SignedPush[]]}
  | {status: 'notSent'}

/**
 * Remembers the failed pushes of each approved transaction, until it is known to be out. A push that seems to have
 * failed may have reached the chain all the same, its answer being lost: another try would then pay twice.
 */
export class PushAttempts {
  readonly #attempts = new Map<string, FailedPush[]>()
  readonly #requestChain: RequestChain

  constructor({requestChain}: {requestChain: RequestChain}) {
    this.#requestChain = requestChain
  }

  add(signingTxId: string, failed: FailedPush) {
    this.#attempts.set(signingTxId, [...this.#of(signingTxId), failed])
  }

  forget(signingTxId: string) {
    this.#attempts.delete(signingTxId)
  }

  /** Forgets all that nobody can try again. */
  keepOnly(isKept: (signingTxId: string) => boolean) {
    for (const id of this.#attempts.keys()) if (!isKept(id)) this.#attempts.delete(id)
  }

  /**
   * Of two tries with the same nonce only one can be mined, so only those with another nonce matter. A retry takes
   * another once the chain has used the old one. Nodes that have not counted that yet cannot deny what has used it.
   */
  async beforeTry(signingTxId: string, chain: Chain, nonce: string): Promise<PushOutcome> {
    const others = this.#of(signingTxId).filter(({transaction}) => BigInt(transaction.nonce) !== BigInt(nonce))
    const isCounted = await Promise.all(others.map(({transaction}) => this.#isCounted(chain, transaction)))
    const outcome = await this.#findOut(chain, others.map(doubted))
    return outcome.status === 'notSent' ? unknownIfAny(others.filter((_, index) => !isCounted[index])) : outcome
  }

  /** The try that has just failed for this reason, or an earlier one, may have reached the chain. */
  afterFailure(signingTxId: string, chain: Chain, reason: string): Promise<PushOutcome> {
    const tried = this.#of(signingTxId)
    return this.#findOut(chain, DOUBTFUL.test(reason) ? tried.map(doubted) : tried)
  }

  #of(signingTxId: string): FailedPush[] {
    return this.#attempts.get(signingTxId) ?? []
  }

  async #isCounted(chain: Chain, {from, nonce}: SignedPush['transaction']): Promise<boolean> {
    const call = {method: 'eth_getTransactionCount', params: [from, 'latest'], asksNodes: true}
    const count = await this.#requestChain(chain, call).catch(reportError)
    return Number(count) > Number(nonce)
  }

  /** A transaction whose answer was lost may need a moment until it is found. A look that fails denies nothing. */
  async #findOut(chain: Chain, attempts: FailedPush[]): Promise<PushOutcome> {
    const lost = attempts.filter(({isLost}) => isLost)
    let denials = 0
    for (let look = 1; ; look++) {
      try {
        const push = await this.#find(chain, attempts)
        if (push) return {status: 'landed', push}
        denials++
        if (!lost.length || denials === LOOKS) return unknownIfAny(lost.filter(({wouldShow}) => !wouldShow))
      } catch (error) {
        reportError(error)
        const isSilent = error instanceof HttpError && error.kind === 'timeout'
        if (!lost.length || look >= LOOKS || isSilent) return unknownIfAny(lost)
      }
      await sleep(PAUSE_MS)
    }
  }

  async #find(chain: Chain, attempts: SignedPush[]): Promise<SignedPush | undefined> {
    const known = await Promise.all(attempts.map(({hash}) => this.#isKnown(chain, hash)))
    return attempts.find((_, index) => known[index])
  }

  /** Only null says that it is not there. */
  async #isKnown(chain: Chain, hash: string): Promise<boolean> {
    const answer = await this.#requestChain(chain, {method: 'eth_getTransactionByHash', params: [hash]})
    if (answer === null) return false
    if (textMember(answer, 'hash')?.toLowerCase() !== hash) throw new Error(`${chain.name} did not tell about ${hash}`)
    return true
  }
}

/** As if nobody had refused it. */
function doubted(push: FailedPush): FailedPush {
  return push.isLost ? push : {...push, isLost: true, wouldShow: true}
}

function unknownIfAny([first, ...others]: SignedPush[]): PushOutcome {
  return first ? {status: 'unknown', pushes: [first, ...others]} : {status: 'notSent'}
}
