import type {ComplexProtocol} from '@/core/foundation/api/records/protocols'
import {largestFirst} from '@/core/foundation/lists'
import type {UserTokenSettings} from '@/core/preferences/preferenceStore'
import {miniFoldThreshold} from '../display/miniFold'
import type {DisplayedProject} from './DisplayedProject'
import {produce} from './produce'
import {type ProjectDict, portfolio2Display} from './projectDict'

/** The projects of one address as lists show them. Records without positions are left out. */
export function buildProjectList(records: readonly ComplexProtocol[], settings: UserTokenSettings): DisplayedProject[] {
  const projects: ProjectDict = {}
  for (const record of records) portfolio2Display(record, projects)
  return tagProfiles(Object.values(projects), settings)
}

/** Tagged copies in display order. They are copies because a row is drawn again only for a new object. */
export function tagProfiles(projects: readonly DisplayedProject[], settings: UserTokenSettings): DisplayedProject[] {
  const excluded = new Set(settings.excludeDefiAndTokens.filter(({type}) => type === 'defi').map(({id}) => id))
  const folded = new Set(settings.foldDefis)
  const unfolded = new Set(settings.unFoldDefis)
  const byValue = largestFirst(projects, project => project.netWorth)
  const threshold = miniFoldThreshold(byValue.map(project => project.netWorth))

  const tag = (project: DisplayedProject) => {
    const isSmall = threshold !== undefined && project.netWorth < threshold
    project._isExcludeBalance = excluded.has(project.id)
    project._isManualFold = folded.has(project.id)
    project._isFold = project._isManualFold || (!unfolded.has(project.id) && (project._isExcludeBalance || isSmall))
  }
  return byValue.map(project => produce(project, tag)).sort((a, b) => rankOf(a) - rankOf(b))
}

/** Projects that count come first, then the excluded ones, then those that are worth nothing. */
function rankOf({_isExcludeBalance, netWorth}: DisplayedProject): number {
  if (_isExcludeBalance) return 1
  return netWorth ? 0 : 2
}
