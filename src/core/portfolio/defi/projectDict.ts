import type {ComplexProtocol} from '@/core/foundation/api/records/protocols'
import {DisplayedProject} from './DisplayedProject'

/** Projects by their id. */
export type ProjectDict = Record<string, DisplayedProject>

export function snapshot2Display(snapshot?: readonly ComplexProtocol[] | null): {list: ProjectDict; netWorth: number} {
  const projects = (snapshot ?? []).map(record => new DisplayedProject(record, record.portfolio_item_list))
  return {
    list: Object.fromEntries(projects.map(project => [project.id, project])),
    netWorth: projects.reduce((sum, project) => sum + project.netWorth, 0),
  }
}

/** Puts the record's project into the dictionary, or takes it out when it has no positions. */
export function portfolio2Display(record: ComplexProtocol | null | undefined, projects: ProjectDict) {
  if (!record) return
  if (record.portfolio_item_list?.length) projects[record.id] = new DisplayedProject(record, record.portfolio_item_list)
  else delete projects[record.id]
}

/** Compares the dictionary's project with an earlier record of it. */
export function patchPortfolioHistory(history: ComplexProtocol, projects: ProjectDict) {
  projects[history.id]?.patchHistory(history.portfolio_item_list, true)
}
