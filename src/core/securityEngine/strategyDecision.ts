/*
 * Turns the value that a rule has read into a risk level by trying the rule's thresholds from the
 * worst level down.
 */
import type {RiskLevel, RuleThreshold, RuleValue, SecurityRule, ValueRange} from './SecurityRule'

/** Worst first: a value that fits several levels gets the worst. */
const LEVELS: readonly RiskLevel[] = ['forbidden', 'danger', 'warning', 'safe']

/** Null when the value fits no level: then the rule has nothing to say. */
export function strategyDecision(value: RuleValue, rule: SecurityRule): RiskLevel | null {
  const threshold = thresholdOf(rule)
  return LEVELS.find(level => matches(value, threshold[level])) ?? null
}

export function thresholdOf({defaultThreshold, customThreshold}: SecurityRule): RuleThreshold {
  // The merge is by whole level: a custom range for `warning` replaces the default range with both
  // its bounds, while levels without a custom entry keep their default.
  return {...defaultThreshold, ...customThreshold}
}

function matches(value: RuleValue, wanted: RuleThreshold[RiskLevel]): boolean {
  if (wanted === undefined || value === null) return false
  // False is a threshold in its own right, so a missing one is told apart by undefined above, not
  // by falsiness.
  if (typeof wanted === 'boolean') return value === wanted
  if (isList(wanted)) return typeof value === 'string' && wanted.includes(value)
  return typeof value === 'number' && isInRange(value, wanted)
}

function isList(wanted: readonly string[] | ValueRange): wanted is readonly string[] {
  return Array.isArray(wanted)
}

function isInRange(value: number, {min, max, minIncluded, maxIncluded}: ValueRange): boolean {
  // A bound is excluded unless its flag is set: min 2 with `minIncluded` accepts 2, without it
  // only what is above 2. A null bound is open.
  const isAboveMin = min === null || value > min || (Boolean(minIncluded) && value === min)
  const isBelowMax = max === null || value < max || (Boolean(maxIncluded) && value === max)
  return isAboveMin && isBelowMax
}
