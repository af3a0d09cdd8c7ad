/*
 * Turns one parsed action into the lines a signing screen shows, and picks out the security
 * findings that those lines do not cover. The view tables are merged into one, byKind picks from
 * it with the action and its context, and the rule ids found on the resulting lines are then
 * compared with the ids of the findings.
 */
import {byKind} from '@/core/actions/byKind'
import type {ParsedActionData} from '@/core/actions/ParsedActionData'
import {REQUEST_RULES} from '@/core/actions/security/findingKey'
import {present} from '@/core/foundation/lists'
import type {SecurityEngineResult} from '@/core/securityEngine/SecurityRule'
import {approvalViews} from './approvals'
import {callViews} from './calls'
import type {Line, ViewContext} from './Line'
import {multisigViews} from './multisigs'
import {orderViews} from './orders'
import {revokeViews} from './revokes'
import {tradeViews} from './trades'
import {transferViews} from './transfers'
import type {Views} from './Views'

/**
 * Later spreads win: a kind present in two tables would silently take its view from the lower one.
 */
const VIEWS: Views = {
  ...transferViews,
  ...approvalViews,
  ...revokeViews,
  ...tradeViews,
  ...orderViews,
  ...callViews,
  ...multisigViews,
}

export function linesOf(actionData: ParsedActionData, context: ViewContext): Line[] {
  return present(byKind(VIEWS, actionData, context))
}

/** Findings for which neither the lines nor the rest of the screen have a place. */
export function findingsWithoutLine(lines: readonly Line[], findings: readonly SecurityEngineResult[]) {
  // A finding '1095' is left out once an order's line carries that rule among its details.
  const placed = new Set([...REQUEST_RULES, ...lines.flatMap(rulesOf)])
  return findings.filter(({id}) => !placed.has(id))
}

/**
 * A detail with a rule gives that id, another one its optional tag; present runs again to drop the
 * facts without a tag.
 */
function rulesOf({tags = [], details}: Line): string[] {
  return [...tags, ...present(present(details).map(detail => ('rule' in detail ? detail.rule : detail.tag)))]
}
