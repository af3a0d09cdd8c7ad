import type {AddrDescription} from '@/core/foundation/api/records/addresses'
import type {LookedUp, Lookup} from '../ActionRequireData'
import type {ApiProvider} from './ActionFetchContext'

/**
 * Asks the remote API about one party. A failed question does not spoil the other answers: it is noted in the
 * party's record, so that the rules that need it report an error.
 */
export class Lookups {
  readonly #failed = new Set<Lookup>()

  /** One field of a reply. Undefined when the request fails, and when its reply lacks the field. */
  async ask<Reply, Field extends keyof Reply>(lookup: Lookup, request: Promise<Reply>, field: Field) {
    const reply = await this.askWhole(lookup, request)
    return this.#note(lookup, reply?.[field])
  }

  async askWhole<Reply>(lookup: Lookup, request: Promise<Reply>): Promise<Reply | undefined> {
    return this.#note(lookup, await request.catch(() => undefined))
  }

  /** A description that is null tells as little as none. */
  async describe(api: ApiProvider, address: string): Promise<AddrDescription | undefined> {
    return this.#note('description', (await this.ask('description', api.addrDesc(address), 'desc')) ?? undefined)
  }

  /** To be added to the record when all questions have ended. */
  outcome(): LookedUp {
    return this.#failed.size > 0 ? {unanswered: [...this.#failed]} : {}
  }

  #note<Answer>(lookup: Lookup, answer: Answer): Answer {
    if (answer === undefined) this.#failed.add(lookup)
    return answer
  }
}
