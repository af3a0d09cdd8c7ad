/** The order in which approvals are listed: the risky ones first. */

import type {ApprovalSpender} from '@/core/foundation/api/records/approvals'
import {groupBy} from '@/core/foundation/lists'
import type {ApprovalItem, AssetApprovalItem, ContractApprovalItem} from './ApprovalItem'
import {
  compareContractApprovalItemByRiskLevel,
  isRiskyContract,
  RiskNumMap,
  riskScoreOf,
  totalRiskScore,
} from './approvalRisk'

/**
 * The rank of what `rankOf` finds neither dangerous nor doubtful. It must stay the greatest rank,
 * because the groups are listed in ascending order.
 */
const HARMLESS = 4

export function sortContractApproval(items: readonly ContractApprovalItem[]): ContractApprovalItem[] {
  // Sorting is stable, so among harmless contracts the busiest chain only settles what
  // `sortContractListAsTable` leaves equal.
  return [...groupBy(items, rankOf)]
    .sort(([a], [b]) => a - b)
    .flatMap(([rank, group]) => (rank === HARMLESS ? byBusiestChain(group) : group).sort(sortContractListAsTable))
}

function rankOf({$contractRiskEvaluation}: ContractApprovalItem): number {
  const {serverRiskScore: server, clientMaxRiskScore: client} = $contractRiskEvaluation
  const {danger, warning} = RiskNumMap
  if (server === danger && client === danger) return 0
  if (server === danger && client === warning) return 1
  // One dangerous score is enough here, whatever the other says: server 100 with client 1 gives 2,
  // and so does server 10 with client 100.
  if (Math.max(server, client) === danger) return 2
  return Math.max(server, client) === warning ? 3 : HARMLESS
}

function sortContractListAsTable(a: ContractApprovalItem, b: ContractApprovalItem): number {
  // The arguments are swapped to put the riskier one first. Where server score and client maximum
  // are equal, the total still tells two bad client scores (100 + 100) from one (100 + 1).
  return (
    compareContractApprovalItemByRiskLevel(b, a) ||
    totalRiskScore(b) - totalRiskScore(a) ||
    trustValueOf(a) - trustValueOf(b) ||
    b.list.length - a.list.length
  )
}

/**
 * An unknown value sorts as 0, ahead of every positive one, although the risk score treats it as
 * safe.
 */
const trustValueOf = ({$riskAboutValues}: ContractApprovalItem) => $riskAboutValues.risk_spend_usd_value ?? 0

export function sortAssetApproval(items: readonly AssetApprovalItem[]): AssetApprovalItem[] {
  // `filter` makes a new array, so sorting in place leaves the caller's `items` as they were.
  const risky = items.filter(isRiskyContract).sort(riskierFirst)
  return [...risky, ...byBusiestChain(items.filter(item => !isRiskyContract(item)))]
}

export function compareSpenders(a: ApprovalSpender, b: ApprovalSpender): number {
  return (
    riskierFirst(a, b) ||
    b.value - a.value ||
    laterFirst(a.id.toLowerCase(), b.id.toLowerCase()) ||
    laterFirst(a.protocol?.name ?? '', b.protocol?.name ?? '')
  )
}

const riskierFirst = (a: {risk_level: string}, b: {risk_level: string}) =>
  riskScoreOf(b.risk_level) - riskScoreOf(a.risk_level)

/**
 * Gives 1 when `a` is the smaller string, which moves it back: '0x2' comes before '0x1'.
 */
const laterFirst = (a: string, b: string) => Number(a < b) - Number(a > b)

/** The chain with most items first, and in it the item with most approvals. Of equals the later one comes first. */
function byBusiestChain<Item extends ApprovalItem>(items: readonly Item[]): Item[] {
  // Both sorts ascend and the whole is reversed at the end, which also turns equals round: lists
  // of 1, 2 and 2 approvals, named a, b and c, come out as c, b, a.
  return [...groupBy(items, ({chain}) => chain).values()]
    .sort((a, b) => a.length - b.length)
    .flatMap(group => group.sort((a, b) => a.list.length - b.list.length))
    .reverse()
}
