import type {TextKey} from '@/i18n'
import type {RiskLevel, RuleValue, SecurityEngineUserData, SecurityRule, ValueRange} from '../SecurityRule'
import {type ActionFacts, type Fact, UNANSWERED} from './ActionFacts'

/** A rule without its id. Several kinds of action often share one, each under an id of its own. */
export interface Check<Facts>
  extends Pick<SecurityRule, 'valueDefine' | 'defaultThreshold' | 'valueDescription' | 'descriptions'> {
  measure(facts: Facts, userData: SecurityEngineUserData): Fact<RuleValue>
}

/** Applies a check to the facts of the given kinds of action. */
export function rule<Kind extends keyof ActionFacts>(
  id: string,
  kinds: readonly Kind[],
  {measure, ...definition}: Check<ActionFacts[Kind]>,
): SecurityRule {
  return {
    id,
    enable: true,
    requires: kinds,
    getValue(context) {
      const byKind: Partial<ActionFacts> = context
      const facts: ActionFacts[Kind] | undefined = kinds.map(kind => byKind[kind]).find(Boolean)
      const value = facts ? measure(facts, context.userData) : UNANSWERED
      if (value === UNANSWERED) throw new Error(`rule ${id} lacks its facts`)
      return value
    },
    ...definition,
  }
}

/**
 * A check that gives its level when the answer is yes, and nothing otherwise. Use "safe" only for what the person
 * decided themselves: one safe result lets a signature pass in spite of most other results.
 */
export function yesNo<Facts>(
  level: RiskLevel,
  valueDescription: TextKey,
  description: TextKey,
  measure: (facts: Facts, userData: SecurityEngineUserData) => Fact<boolean>,
): Check<Facts> {
  return {
    measure,
    valueDefine: {type: 'boolean'},
    defaultThreshold: {[level]: true},
    valueDescription,
    descriptions: {[level]: description},
  }
}

export function above(min: number): ValueRange {
  return {min, max: null}
}
