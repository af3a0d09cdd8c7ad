import {findingKey, SITE_RULES} from '@/core/actions/security/findingKey'
import type {RiskLevel, SecurityEngineResult} from '@/core/securityEngine/SecurityRule'
import type {HoldingLevel} from '../connect/whatHoldsConnect'

type Finding = Pick<SecurityEngineResult, 'id' | 'level' | 'enable' | 'actionIndex'>

/** Whether the findings of one action hold Sign back. It gets only those of enabled rules. */
export type HoldingRule = (findings: readonly Finding[], ignoredIds: readonly string[]) => boolean

const WORST_FIRST: readonly HoldingLevel[] = ['forbidden', 'danger', 'warning']

/**
 * Rules about the receiver of a token or an NFT, which may be lost for good however well the receiver is known. Whoever
 * takes a look-alike for a friend may whitelist it too.
 */
const NEVER_OUTWEIGHED = ['1016', '1019', '1020', '1021', '1037', '1038', '1039', '1143']

/** A finding that was not ignored holds, unless a safe one outweighs it. */
export const holdsTypedData: HoldingRule = (findings, ignoredIds) =>
  worstLevel(openOf(findings, ignoredIds)) !== undefined && !has(findings, 'safe')

/** What is forbidden can be neither ignored nor outweighed. */
export const holdsText: HoldingRule = (findings, ignoredIds) =>
  has(findings, 'forbidden') || holdsTypedData(findings, ignoredIds)

export const holdsTransaction: HoldingRule = (findings, ignoredIds) =>
  openOf(findings, ignoredIds).some(({id, level}) => level === 'danger' && NEVER_OUTWEIGHED.includes(id)) ||
  holdsTypedData(findings, ignoredIds)

export interface FindingsVerdict {
  hasUnProcessSecurityResult: boolean
  /** Of the worst finding that the person can still ignore, among the actions that hold Sign back. */
  securityLevel: HoldingLevel | undefined
}

/** Each action is judged alone: were they pooled, a safe action would let a theft beside it pass. */
export function whatHoldsSign(
  holds: HoldingRule,
  findingsOfActions: readonly (readonly Finding[])[],
  ignoredIds: readonly string[],
): FindingsVerdict {
  const holding = findingsOfActions
    .map(findings => findings.filter(({enable}) => enable))
    .filter(findings => holds(findings, ignoredIds))
  return {hasUnProcessSecurityResult: holding.length > 0, securityLevel: worstLevel(openOf(holding.flat(), ignoredIds))}
}

function openOf(findings: readonly Finding[], ignoredIds: readonly string[]) {
  return findings.filter(finding => !ignoredIds.includes(findingKey(finding)))
}

function worstLevel(findings: readonly Finding[]) {
  return WORST_FIRST.find(level => has(findings, level)) ?? (findings.some(isUncheckedParty) ? 'warning' : undefined)
}

/**
 * A spender or receiver that could not be looked up may be a thief, so it counts as a warning. A failed check of the
 * site does not: the site was judged when it connected, and a plain sign-in must work while the lists are down.
 */
function isUncheckedParty({id, level}: Finding): boolean {
  return level === 'error' && !SITE_RULES.includes(id)
}

function has(findings: readonly Finding[], level: RiskLevel) {
  return findings.some(finding => finding.level === level)
}
