import type {RequestChain} from '@/core/chains/requestChain'
import {HttpError} from '@/core/foundation/api/fetchBody'
import type {Chain} from '@/core/foundation/chains/Chain'
import {sleep} from '@/core/foundation/sleep'
import {reportError} from '@/platform/crashReports'
import type {SignedPush} from './signedTransaction'

const LOOKS = 3
const PAUSE_MS = 1000

/**
 * Remembers what was signed for each approved transaction, until it is known to be out. A push that seems to have
 * failed may have reached the chain all the same, its answer being lost: another try would then pay twice.
 */
export class PushAttempts {
  readonly #attempts = new Map<string, SignedPush[]>()
  readonly #requestChain: RequestChain

  constructor({requestChain}: {requestChain: RequestChain}) {
    this.#requestChain = requestChain
  }

  add(signingTxId: string, signed: SignedPush) {
    this.#attempts.set(signingTxId, [...this.#of(signingTxId), signed])
  }

  forget(signingTxId: string) {
    this.#attempts.delete(signingTxId)
  }

  /** Forgets all that nobody can try again. */
  keepOnly(isKept: (signingTxId: string) => boolean) {
    for (const id of this.#attempts.keys()) if (!isKept(id)) this.#attempts.delete(id)
  }

  /**
   * An earlier try with another nonce that reached the chain. Fails when the chain does not tell: both might be mined.
   * With the same nonce only one of them can be.
   */
  async findEarlier(signingTxId: string, chain: Chain, nonce: string): Promise<SignedPush | undefined> {
    const others = this.#of(signingTxId).filter(({transaction}) => BigInt(transaction.nonce) !== BigInt(nonce))
    return this.#find(chain, others)
  }

  /** The try that reached the chain although its push failed with this error. */
  async findLanded(signingTxId: string, chain: Chain, error: unknown): Promise<SignedPush | undefined> {
    const looks = isAnswerLost(error) ? LOOKS : 1
    for (let look = 1; look <= looks; look++) {
      try {
        const landed = await this.#find(chain, this.#of(signingTxId))
        if (landed) return landed
      } catch (failure) {
        reportError(failure)
      }
      if (look < looks) await sleep(PAUSE_MS)
    }
    return undefined
  }

  #of(signingTxId: string): SignedPush[] {
    return this.#attempts.get(signingTxId) ?? []
  }

  async #find(chain: Chain, attempts: SignedPush[]): Promise<SignedPush | undefined> {
    const known = await Promise.all(
      attempts.map(({hash}) => this.#requestChain(chain, {method: 'eth_getTransactionByHash', params: [hash]})),
    )
    return attempts.find((_, index) => known[index])
  }
}

/** The node itself has refused nothing. A transaction that it took may need a moment until it is found. */
function isAnswerLost(error: unknown): boolean {
  return error instanceof HttpError
}
