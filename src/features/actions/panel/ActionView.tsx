/*
 * Prepares one judged action for drawing. It gathers the context that the views need, including
 * whether the user's own marks make the contract trusted, lets `linesOf` turn the parsed data into
 * lines, and passes these on with the engine's findings.
 */
import type {JudgedAction} from '@/core/actions/JudgedAction'
import {markNameOf, markOf} from '@/core/actions/security/trustMarks'
import {useApprovalSecurityEngine} from '@/core/actions/security/useApprovalSecurityEngine'
import type {Chain} from '@/core/foundation/chains/Chain'
import {type Optional, present} from '@/core/foundation/lists'
import {ActionLines} from '../lines/ActionLines'
import type {Line, ViewRequest} from '../views/Line'
import {linesOf} from '../views/linesOf'

interface ActionViewProps {
  action: JudgedAction
  chain: Chain
  request: ViewRequest
  /** Stands below the lines of the action. */
  lastLine?: Optional<Line>
}

/** What an action does, with its findings beside the values that they judge. */
export function ActionView({action, chain, request, lastLine}: ActionViewProps) {
  const {userData} = useApprovalSecurityEngine()
  const {actionData, engineResults} = action
  // An empty object stands in for absent data, so the reads below give undefined instead of
  // throwing.
  const requireData = action.requireData ?? {}
  // The mark is looked up for this id on this chain. Without an id or a mark, the contract counts
  // as not trusted.
  const mark = requireData.id && markOf(userData, {address: requireData.id, chainId: chain.serverId})
  const lines = linesOf(actionData, {
    requireData,
    chain,
    request,
    sender: requireData.sender ?? actionData.sender,
    isContractTrusted: mark ? markNameOf(mark) === 'trusted' : false,
  })
  // `lastLine` follows the lines of the action, but findings without a line are still added after
  // it.
  return <ActionLines lines={present([...lines, lastLine])} engineResults={engineResults} />
}
