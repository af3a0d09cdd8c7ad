/*
 * Builds the rules for approvals and permits, which let a spender take assets, and for revoking
 * them. Four checks on the spender are defined once and registered for each kind of approval under
 * separate ids, while the checks against the person's own lists share one id across all those
 * kinds. The measured facts come ready-made from the request; the list checks also read the user
 * data. A look-up that failed arrives as UNANSWERED and makes the rule throw instead of passing as
 * a no.
 */
import type {SecurityRule} from '../SecurityRule'
import type {ActionFacts, SpenderFacts} from './ActionFacts'
import {above, type Check, rule, yesNo} from './actionRule'
import {isBlocked, isBlockedElsewhere, isTrusted} from './marks'

const ordinaryAddress = yesNo<SpenderFacts>(
  'danger',
  'page.securityEngine.rules.spenderIsOrdinary',
  'page.securityEngine.rules.spenderIsOrdinaryRisk',
  facts => facts.isEOA,
)
const flagged = yesNo<SpenderFacts>(
  'danger',
  'page.securityEngine.rules.spenderIsFlagged',
  'page.securityEngine.rules.spenderIsFlaggedRisk',
  facts => facts.isFlagged,
)
/**
 * Counts days, so a contract deployed 1 day ago falls in the warning range. Null, as for an
 * ordinary address, gives no result here; ordinaryAddress covers that case.
 */
const young: Check<SpenderFacts> = {
  measure: facts => facts.daysSinceDeployment,
  valueDefine: {type: 'int'},
  defaultThreshold: {warning: {min: null, max: 3}},
  valueDescription: 'page.securityEngine.rules.spenderAge',
  descriptions: {warning: 'page.securityEngine.rules.spenderIsYoung'},
}
/**
 * The upper end is included because 0 is the very value to catch: a spender with a trust value of
 * 0 gets the warning. An unknown value is null and says nothing.
 */
const unused: Check<SpenderFacts> = {
  measure: facts => facts.trustValue,
  valueDefine: {type: 'float'},
  defaultThreshold: {warning: {min: null, max: 0, maxIncluded: true}},
  valueDescription: 'page.securityEngine.rules.spenderTrustValue',
  descriptions: {warning: 'page.securityEngine.rules.spenderIsUnused'},
}

/**
 * Cannot hold together with blocked, since isTrusted gives way to a block on this chain or on the
 * address.
 */
const trusted = yesNo<SpenderFacts>(
  'safe',
  'page.securityEngine.rules.trustedByYou',
  'page.securityEngine.rules.spenderIsTrusted',
  ({spender}, userData) => isTrusted(spender, userData),
)
const blocked = yesNo<SpenderFacts>(
  'forbidden',
  'page.securityEngine.rules.blockedByYou',
  'page.securityEngine.rules.spenderIsBlocked',
  ({spender}, userData) => isBlocked(spender, userData),
)
/**
 * Holds only where blocked does not, so one spender never gets both results. It can hold beside
 * trusted, when the same address is trusted here and blocked on another chain.
 */
const blockedElsewhere = yesNo<SpenderFacts>(
  'warning',
  'page.securityEngine.rules.blockedElsewhere',
  'page.securityEngine.rules.spenderIsBlockedElsewhere',
  ({spender}, userData) => isBlockedElsewhere(spender, userData),
)

/** Revoking takes some 50,000 gas. Scam tokens fake approvals so that people revoke them and pay for far more. */
const costlyRevoke: Check<ActionFacts['revokeToken']> = {
  // 900,000 gas lies above the first limit only, while 2,500,000 lies above both. Null, for an
  // unknown amount, gives no result.
  measure: facts => facts.gasUsed,
  valueDefine: {type: 'int'},
  defaultThreshold: {warning: above(500_000), danger: above(2_000_000)},
  valueDescription: 'page.securityEngine.rules.revokeGas',
  descriptions: {
    warning: 'page.securityEngine.rules.revokeIsCostly',
    danger: 'page.securityEngine.rules.revokeIsTrap',
  },
}

const APPROVALS = ['approveToken', 'approveNFT', 'approveNFTCollection', 'permit', 'permit2', 'batchPermit2'] as const

/**
 * The Record type demands an id for each of the four checks, so a forgotten one does not compile.
 * Separate ids let a person switch a check for one kind alone: turning off 1024 ends the age check
 * for approveToken but not for permit. Saved settings are matched by id, so a changed id loses
 * them.
 */
function spenderRules(
  kind: (typeof APPROVALS)[number],
  ids: Record<'ordinaryAddress' | 'unused' | 'young' | 'flagged', string>,
): SecurityRule[] {
  return [
    rule(ids.ordinaryAddress, [kind], ordinaryAddress),
    rule(ids.unused, [kind], unused),
    rule(ids.young, [kind], young),
    rule(ids.flagged, [kind], flagged),
  ]
}

/** Who is allowed to take assets, and what it costs to take that back. */
export const allowanceRules: readonly SecurityRule[] = [
  ...spenderRules('approveToken', {ordinaryAddress: '1022', unused: '1150', young: '1024', flagged: '1029'}),
  ...spenderRules('approveNFT', {ordinaryAddress: '1043', unused: '1147', young: '1045', flagged: '1052'}),
  ...spenderRules('approveNFTCollection', {ordinaryAddress: '1053', unused: '1146', young: '1055', flagged: '1060'}),
  ...spenderRules('permit', {ordinaryAddress: '1077', unused: '1148', young: '1079', flagged: '1106'}),
  ...spenderRules('permit2', {ordinaryAddress: '1071', unused: '1149', young: '1073', flagged: '1075'}),
  ...spenderRules('batchPermit2', {ordinaryAddress: '1109', unused: '1145', young: '1111', flagged: '1113'}),
  rule('1133', APPROVALS, trusted),
  rule('1134', APPROVALS, blocked),
  rule('1136', APPROVALS, blockedElsewhere),
  rule('1118', ['revokeToken'], costlyRevoke),
]
