/** How risky a spender is: what the remote API says, and what its figures tell. */

import type {ApprovalSpender} from '@/core/foundation/api/records/approvals'

export const RiskNumMap = {safe: 1, warning: 10, danger: 100} as const

/** A contract through which less was spent is new, or out of use. In dollars. */
const TRUST_VALUE = {danger: 10_000, warning: 100_000}
/** Revokes for each new approval of the last day. A handful of them is no trend. */
const REVOKE_RATIO = {danger: 4, warning: 1}
const FEWEST_REVOKES = 10

export interface RiskAboutValues {
  /** The trust value. Absent when it is not known. */
  risk_spend_usd_value: number | undefined
  approve_user_count: number | undefined
  revoke_user_count: number | undefined
}

export interface ContractRiskEvaluation {
  serverRiskScore: number
  clientMaxRiskScore: number
  clientTotalRiskScore: number
}

interface Rated {
  $contractRiskEvaluation: ContractRiskEvaluation
}

/** A level that this version does not know counts as the lowest. */
export function riskScoreOf(level: string): number {
  return level === 'danger' || level === 'warning' ? RiskNumMap[level] : RiskNumMap.safe
}

export const isRiskyContract = ({risk_level}: {risk_level: string}) => riskScoreOf(risk_level) >= RiskNumMap.warning

export function makeComputedRiskAboutValues(spender: ApprovalSpender): RiskAboutValues {
  return {
    risk_spend_usd_value: spender.spend_usd_value ?? undefined,
    approve_user_count: spender.approve_user_count ?? undefined,
    revoke_user_count: spender.revoke_user_count ?? undefined,
  }
}

export function getContractRiskEvaluation(riskLevel: string, values: RiskAboutValues): ContractRiskEvaluation {
  const [clientSpendScore, clientApprovalScore] = [scoreTrustValue(values), scoreRevokeTrend(values)]
  return {
    serverRiskScore: riskScoreOf(riskLevel),
    clientMaxRiskScore: Math.max(clientSpendScore, clientApprovalScore),
    clientTotalRiskScore: clientSpendScore + clientApprovalScore,
  }
}

function scoreTrustValue({risk_spend_usd_value: dollars}: RiskAboutValues): number {
  if (dollars === undefined || dollars >= TRUST_VALUE.warning) return RiskNumMap.safe
  return dollars < TRUST_VALUE.danger ? RiskNumMap.danger : RiskNumMap.warning
}

function scoreRevokeTrend({approve_user_count: approvals, revoke_user_count: revokes = 0}: RiskAboutValues): number {
  if (approvals === undefined || revokes < FEWEST_REVOKES) return RiskNumMap.safe
  if (revokes > approvals * REVOKE_RATIO.danger) return RiskNumMap.danger
  return revokes > approvals * REVOKE_RATIO.warning ? RiskNumMap.warning : RiskNumMap.safe
}

/** Positive when `a` is the riskier one. The remote API's judgement comes first. */
export function compareContractApprovalItemByRiskLevel(
  {$contractRiskEvaluation: a}: Rated,
  {$contractRiskEvaluation: b}: Rated,
) {
  return a.serverRiskScore - b.serverRiskScore || a.clientMaxRiskScore - b.clientMaxRiskScore
}

export function totalRiskScore({$contractRiskEvaluation: {clientTotalRiskScore, serverRiskScore}}: Rated): number {
  return clientTotalRiskScore + 100 * serverRiskScore
}
