import type {RiskLevel, SecurityEngineResult} from '@/core/securityEngine/SecurityRule'

type Finding = Pick<SecurityEngineResult, 'id' | 'level' | 'enable'>
export type HoldingLevel = Exclude<RiskLevel, 'safe'>

/**
 * The level of the worst finding that holds Connect back, or null. One safe finding outweighs any number of warnings
 * and dangers, but nothing that is forbidden.
 */
export function whatHoldsConnect(findings: readonly Finding[], ignoredIds: readonly string[]): HoldingLevel | null {
  const enabled = findings.filter(({enable}) => enable)
  const isOpen = (level: RiskLevel) => enabled.some(found => found.level === level && !ignoredIds.includes(found.id))
  if (isOpen('forbidden')) return 'forbidden'
  if (enabled.some(({level}) => level === 'safe')) return null
  if (isOpen('danger')) return 'danger'
  return isOpen('warning') ? 'warning' : null
}
