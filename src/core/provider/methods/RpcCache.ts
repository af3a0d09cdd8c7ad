import type {ChainServerId} from '@/core/foundation/chains/Chain'
import {isFresh} from '@/core/foundation/isFresh'
import {SAFE_RPC_METHODS} from './safeRpcMethods'

interface RpcCall {
  /** The account that asks, or none. */
  address: string
  method: string
  params: unknown
  chainId: ChainServerId
}

/**
 * For how many milliseconds an answer may be used again. Whatever decides about money is asked for each time: nonces,
 * balances, receipts, and allowances, which are read by eth_call.
 */
const KEPT_MS: Readonly<Record<string, number>> = {net_version: 3_600_000, eth_gasPrice: 1000, eth_blockNumber: 1000}

interface KnownAnswer {
  answer: Promise<unknown>
  keptMs: number | undefined
  /** Absent until it has come. */
  answeredAt?: number
}

/** Lets those who ask a chain the same at the same time share one answer, and keeps the few that stay good a while. */
export class RpcCache {
  readonly #answers = new Map<string, KnownAnswer>()

  /** Only reads are shared: a filter or a push belongs to the one who asked for it. */
  read(call: RpcCall, ask: () => Promise<unknown>): Promise<unknown> {
    if (!SAFE_RPC_METHODS.includes(call.method)) return ask()
    const key = JSON.stringify([call.address.toLowerCase(), call.chainId, call.method, call.params])
    const known = this.#answers.get(key)
    if (known && isGood(known)) return known.answer

    const asked: KnownAnswer = {answer: ask(), keptMs: KEPT_MS[call.method]}
    this.#answers.set(key, asked)
    asked.answer.then(
      () => {
        asked.answeredAt = Date.now()
        for (const [other, answer] of this.#answers) if (!isGood(answer)) this.#answers.delete(other)
      },
      () => this.#answers.delete(key),
    )
    return asked.answer
  }
}

function isGood({keptMs, answeredAt}: KnownAnswer): boolean {
  return answeredAt === undefined || (keptMs !== undefined && isFresh(answeredAt, keptMs))
}
