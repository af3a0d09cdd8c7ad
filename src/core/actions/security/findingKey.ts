import type {SecurityEngineResult} from '@/core/securityEngine/SecurityRule'

/** They judge who asks. The origin line shows them. */
export const SITE_RULES: readonly string[] = ['1088', '1089']
/** It finds a transaction's gas suspiciously expensive. The gas line shows it. */
export const COSTLY_GAS_RULE = '1118'
/** Every action of a batch brings their findings, which are about the whole request and are shown once. */
export const REQUEST_RULES: readonly string[] = [...SITE_RULES, COSTLY_GAS_RULE]

/**
 * The name under which a finding is ignored. Accepting one action's receiver does not accept that of the next, and
 * going on without a check does not accept what that check finds later.
 */
export function findingKey({id, level, actionIndex}: Pick<SecurityEngineResult, 'id' | 'level' | 'actionIndex'>) {
  const place = actionIndex && !REQUEST_RULES.includes(id) ? ` in action ${actionIndex}` : ''
  return `${id}${place}${level === 'error' ? ' failed' : ''}`
}
