import {useState} from 'react'
import type {SelectedRule} from '@/core/actions/security/useApprovalSecurityEngine'
import type {SecurityEngineResult, SecurityRule} from '@/core/securityEngine/SecurityRule'

/** The findings that the person goes on in spite of, and the drawer in which they decide about one. */
export function useIgnoredFindings(rules: readonly SecurityRule[]) {
  const [ignoredIds, setIgnoredIds] = useState<string[]>([])
  const [selectRule, setSelectRule] = useState<SelectedRule | null>(null)

  function select({id, value, level}: SecurityEngineResult) {
    const ruleConfig = rules.find(rule => rule.id === id)
    if (ruleConfig) setSelectRule({ruleConfig, value, level, ignored: ignoredIds.includes(id)})
  }

  /** A check that failed is not ignored: the next run may find a danger there that nobody has seen. */
  function ignoreAll(findings: readonly SecurityEngineResult[]) {
    setIgnoredIds(findings.filter(({level}) => level !== 'error').map(({id}) => id))
  }

  function decide(ids: string[]) {
    setIgnoredIds(ids)
    setSelectRule(null)
  }

  const drawer = {
    visible: selectRule !== null,
    selectRule,
    onIgnore: (id: string) => decide([...ignoredIds, id]),
    onUndo: (id: string) => decide(ignoredIds.filter(ignored => ignored !== id)),
    onClose: () => setSelectRule(null),
  }
  return {ignoredIds, select, ignoreAll, drawer}
}
