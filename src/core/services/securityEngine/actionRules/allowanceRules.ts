/*
 * Rates six kinds of approval by their spender, and a token revoke by the gas it uses. Each check
 * is written once without an id, and the list at the end binds it to action kinds. Four checks on
 * the spender get a separate id for each kind through spenderRules, while the three on the user's
 * own marks have one id for all six kinds. The checks read facts that are handed to them, and the
 * user's marks come in as a second argument.
 */
import type {SecurityRule} from '../SecurityRule'
import type {ActionFacts, SpenderFacts} from './ActionFacts'
import {above, type Check, rule, yesNo} from './actionRule'
import {isBlocked, isBlockedElsewhere, isTrusted} from './marks'

const ordinaryAddress = yesNo<SpenderFacts>(
  'danger',
  'The spender is not a contract',
  'The spender is an ordinary address. Whoever holds its key can take your assets at any time',
  facts => facts.isEOA,
)
const flagged = yesNo<SpenderFacts>(
  'danger',
  'The spender is flagged by Ferno',
  'Ferno knows this spender to be dangerous',
  facts => facts.isFlagged,
)
const young: Check<SpenderFacts> = {
  // With no lower bound, everything under 3 falls in the range: a spender deployed yesterday
  // warns, one deployed 10 days ago does not. The bound is not marked as included, which matches
  // the text "less than 3 days".
  measure: facts => facts.daysSinceDeployment,
  valueDefine: {type: 'int'},
  defaultThreshold: {warning: {min: null, max: 3}},
  valueDescription: 'Days since the spender was deployed',
  descriptions: {warning: 'The spender was deployed less than 3 days ago'},
}
const unused: Check<SpenderFacts> = {
  // The bound itself must count here, hence maxIncluded: a trust value of exactly 0 is the case to
  // catch. A value of 0.5 is outside the range and gives no warning.
  measure: facts => facts.trustValue,
  valueDefine: {type: 'float'},
  defaultThreshold: {warning: {min: null, max: 0, maxIncluded: true}},
  valueDescription: 'Trust value of the spender',
  descriptions: {warning: 'Nobody has spent anything of value through this spender lately'},
}

/**
 * The one check here that speaks for a spender. It reads the user's marks and no other fact than
 * the spender itself.
 */
const trusted = yesNo<SpenderFacts>('safe', 'Trusted by you', 'You trust this spender', ({spender}, userData) =>
  isTrusted(spender, userData),
)
/**
 * Uses the level forbidden, where the other findings about a spender stop at danger, because the
 * user has already decided.
 */
const blocked = yesNo<SpenderFacts>('forbidden', 'Blocked by you', 'You blocked this spender', ({spender}, userData) =>
  isBlocked(spender, userData),
)
/**
 * Only a warning, since the user's block was made for a different chain than the one of this
 * approval.
 */
const blockedElsewhere = yesNo<SpenderFacts>(
  'warning',
  'Blocked by you on another chain',
  'You blocked this spender on another chain',
  ({spender}, userData) => isBlockedElsewhere(spender, userData),
)

/** Revoking takes some 50,000 gas. Scam tokens fake approvals so that people revoke them and pay for far more. */
const costlyRevoke: Check<ActionFacts['revokeToken']> = {
  // A usual revoke at 50,000 gas passes. One at 600,000 is over the first bound only and warns;
  // one at 3,000,000 is over the second bound too, which stands for danger.
  measure: facts => facts.gasUsed,
  valueDefine: {type: 'int'},
  defaultThreshold: {warning: above(500_000), danger: above(2_000_000)},
  valueDescription: 'Gas that the revoke uses',
  descriptions: {
    warning: 'This revoke uses much more gas than usual',
    danger: 'This revoke uses far more gas than any honest token needs. The token may be made to collect your fee',
  },
}

/**
 * The const assertion keeps the literal names, from which spenderRules derives the type of its
 * kind. A kind added here is covered by the three rules on user marks at once, but needs its own
 * spenderRules call for the other four.
 */
const APPROVALS = ['approveToken', 'approveNFT', 'approveNFTCollection', 'permit', 'permit2', 'batchPermit2'] as const

/**
 * The record type demands all four ids, so a kind that lacks one does not compile.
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
