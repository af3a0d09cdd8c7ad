import type {PushFailure} from '@/core/chains/pushFailure'
import {mayActLate} from '@/core/foundation/api/fetchBody'
import type {Chain} from '@/core/foundation/chains/Chain'
import {sleep} from '@/core/foundation/sleep'
import type {TxReceipts} from '@/core/history/sent/TxReceipts'
import {reportError} from '@/platform/crashReports'
import type {SignedPush} from './signedTransaction'

const LOOKS = 5
const PAUSE_MS = 1000

/**
 * Remembers the failed pushes of each approved transaction, until it is known to be out. Whoever has refused one may have
 * kept it, and then it can be mined while the person thinks about a retry.
 */
export class PushAttempts {
  readonly #attempts = new Map<string, SignedPush[]>()
  readonly #receipts: TxReceipts

  constructor(receipts: TxReceipts) {
    this.#receipts = receipts
  }

  forget(signingTxId: string) {
    this.#attempts.delete(signingTxId)
  }

  /** Forgets all that nobody can try again. */
  keepOnly(isKept: (signingTxId: string) => boolean) {
    for (const id of this.#attempts.keys()) if (!isKept(id)) this.#attempts.delete(id)
  }

  /** After a push has failed so: the try that is out, or whether one may be. */
  async afterFailure(
    signingTxId: string,
    chain: Chain,
    failed: SignedPush,
    {means, retry}: PushFailure,
  ): Promise<SignedPush | 'unknown' | 'notSent'> {
    const tried = [...(this.#attempts.get(signingTxId) ?? []), failed]
    this.#attempts.set(signingTxId, tried)
    const hashes = tried.map(({hash}) => hash)
    const tryOf = (known: string) => tried.find(({hash}) => hash === known) ?? failed

    const known = await this.#findKnown(chain, hashes, means === 'refused' ? 1 : LOOKS)
    if (known) return tryOf(known)
    if (retry === 'nonce') {
      // The nonce is too low also for a push that was repeated after it was mined.
      const {from: address, nonce} = failed.transaction
      const mined = await this.#receipts.findByNonce(chain, hashes, {address, nonce: Number(nonce)}).catch(reportError)
      if (mined) return tryOf(mined)
      // Another transaction has used it.
      if (mined === null) return 'notSent'
    }
    return means === 'refused' ? 'notSent' : 'unknown'
  }

  /** A transaction whose answer was lost may need a moment until it is found. A look that fails denies nothing. */
  async #findKnown(chain: Chain, hashes: readonly string[], looks: number): Promise<string | undefined> {
    for (let look = 1; ; look++) {
      try {
        const known = await this.#receipts.findKnown(chain, hashes)
        if (known) return known
      } catch (error) {
        reportError(error)
        if (mayActLate(error)) return undefined
      }
      if (look === looks) return undefined
      await sleep(PAUSE_MS)
    }
  }
}
