import {setTimeout as sleep} from 'node:timers/promises'
import {isRecord} from '@/core/foundation/isRecord'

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
  /** Does as it is asked to, and then closes the connection without an answer. */
  losesAnswer?: boolean
  status?: number
  /** Takes the place of the answer's body. */
  body?: unknown
  /** A lie: these fields replace those of the usual answer, inside its records too, and in each item of a list. */
  change?: unknown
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

export function changed(answer: unknown, change: unknown): unknown {
  if (!isRecord(change)) return change
  if (Array.isArray(answer)) return answer.map(item => changed(item, change))
  const fields = isRecord(answer) ? answer : {}
  const changes = Object.entries(change).map(([name, value]) => [name, changed(fields[name], value)])
  return {...fields, ...Object.fromEntries(changes)}
}
