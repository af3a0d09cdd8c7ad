import {useEffect, useState} from 'react'
import type {JudgedAction} from '@/core/actions/JudgedAction'
import type {ExplainedAction} from '@/core/actions/makeExplainActions'
import {findingKey} from '@/core/actions/security/findingKey'
import {useApprovalSecurityEngine} from '@/core/actions/security/useApprovalSecurityEngine'
import {securityEngineService} from '@/core/container'
import {reportError} from '@/platform/crashReports'
import {type FindingsVerdict, type HoldingRule, whatHoldsSign} from './whatHoldsSign'

export interface Risk extends FindingsVerdict {
  onIgnoreAllRules: () => void
}

/** One run of the engine, with what it was based on. A failed run has no result. */
interface Run {
  actions: readonly ExplainedAction[]
  rules: unknown
  userData: unknown
  judged: JudgedAction[] | undefined
}

/**
 * Has the security engine judge the actions of a request, and again whenever the rules or the person's marks change.
 * During such a further run `judged` stays on the screen, but `status` is "pending": nothing is signed on old findings.
 */
export function useFindings(actions: readonly ExplainedAction[] | undefined, holds: HoldingRule) {
  const {rules, userData, currentTx, init, processAllRules} = useApprovalSecurityEngine()
  const [lastRun, setLastRun] = useState<Run>()

  useEffect(() => void init(), [init])
  useEffect(() => {
    if (!actions) return
    let isNewest = true
    void judge(actions).then(judged => isNewest && setLastRun({actions, rules, userData, judged}))
    return () => {
      isNewest = false
    }
  }, [actions, rules, userData])

  const run = lastRun?.actions === actions ? lastRun : undefined
  const isCurrent = run?.rules === rules && run.userData === userData
  const findings = run?.judged?.map(({engineResults}) => engineResults) ?? []
  const risk: Risk = {
    ...whatHoldsSign(holds, findings, currentTx.processedRules),
    onIgnoreAllRules: () => processAllRules(findings.flat().map(findingKey)),
  }
  const status = isCurrent ? (run.judged ? 'success' : 'error') : 'pending'
  /** A check could not be made. It is worth asking again once the server answers. */
  const lacksAnswers = findings.flat().some(({level}) => level === 'error')
  return {status, judged: run?.judged, risk, lacksAnswers} as const
}

async function judge(actions: readonly ExplainedAction[]): Promise<JudgedAction[] | undefined> {
  try {
    return await Promise.all(
      actions.map(async ({context, ...action}, actionIndex) => {
        const results = await securityEngineService.execute(context)
        return {...action, engineResults: results.map(result => ({...result, actionIndex}))}
      }),
    )
  } catch (error) {
    reportError(error)
    return undefined
  }
}
