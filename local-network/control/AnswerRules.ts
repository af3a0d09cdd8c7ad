import {setTimeout as sleep} from 'node:timers/promises'

/** What a test wants to happen to some requests instead of the usual answer. */
export interface AnswerRule {
  /** Path without its query; "*" for every path. */
  path: string
  /** Only requests for this method of the chain's nodes. */
  rpcMethod?: string
  /** Only requests whose query names this chain, by its server id. */
  chain?: string
  /** Milliseconds before anything else happens. */
  delay?: number
  /** Closes the connection without an answer. */
  drop?: boolean
  status?: number
  /** Takes the place of the answer's body. */
  body?: unknown
  /** How many requests it concerns; all of them if absent. */
  times?: number
}

export class AnswerRules {
  #rules: AnswerRule[] = []

  add(rule: AnswerRule) {
    this.#rules.push({...rule})
  }

  clear() {
    this.#rules = []
  }

  /** The newest rule that fits, once its delay is over. */
  async apply(path: string, rpcMethods: readonly string[], chain?: string): Promise<AnswerRule | undefined> {
    const rule = this.#rules.findLast(
      rule =>
        (rule.path === '*' || rule.path === path) &&
        (!rule.rpcMethod || rpcMethods.includes(rule.rpcMethod)) &&
        (!rule.chain || rule.chain === chain),
    )
    if (!rule) return undefined
    if (rule.times !== undefined && --rule.times === 0) this.#rules = this.#rules.filter(other => other !== rule)
    if (rule.delay) await sleep(rule.delay, undefined, {ref: false})
    return rule
  }
}
