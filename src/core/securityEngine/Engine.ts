import type {OpenApiService} from '@/core/foundation/api/OpenApiService'
import {Level, type SecurityContext, type SecurityEngineResult, type SecurityRule} from './SecurityRule'
import {strategyDecision, thresholdOf} from './strategyDecision'

/** Measures what is asked of a person before they answer. */
export class Engine {
  #rules: readonly SecurityRule[]
  readonly #openapi: OpenApiService

  constructor(rules: readonly SecurityRule[], openapi: OpenApiService) {
    this.#rules = rules
    this.#openapi = openapi
  }

  reloadRules(rules: readonly SecurityRule[]) {
    this.#rules = rules
  }

  /** Rules that are switched off are measured too; their results say so. */
  async run(context: SecurityContext): Promise<SecurityEngineResult[]> {
    const rules = this.#rules.filter(({requires}) => requires.some(fact => fact in context))
    const results = await Promise.all(rules.map(rule => this.#judge(rule, context)))
    return results.flatMap(result => result ?? [])
  }

  async #judge(rule: SecurityRule, context: SecurityContext): Promise<SecurityEngineResult | null> {
    const {id, enable, valueDescription, valueDefine} = rule
    const result = {id, enable, valueDescription, valueDefine, threshold: thresholdOf(rule)}
    try {
      const value = await rule.getValue(context, this.#openapi)
      const level = strategyDecision(value, rule)
      return level && {...result, level, value}
    } catch {
      // The result says it: nobody may take the silence of a rule for safety.
      return {...result, level: Level.ERROR, value: null}
    }
  }
}
