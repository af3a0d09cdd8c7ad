import type {JudgedAction} from '@/core/actions/JudgedAction'
import {markNameOf, markOf} from '@/core/actions/security/trustMarks'
import {useApprovalSecurityEngine} from '@/core/actions/security/useApprovalSecurityEngine'
import type {Chain} from '@/core/foundation/chains/Chain'
import {ActionLines} from '../lines/ActionLines'
import type {ViewRequest} from '../views/Line'
import {linesOf} from '../views/linesOf'

/** What an action does, with its findings beside the values that they judge. */
export function ActionView({action, chain, request}: {action: JudgedAction; chain: Chain; request: ViewRequest}) {
  const {userData} = useApprovalSecurityEngine()
  const {actionData, engineResults} = action
  const requireData = action.requireData ?? {}
  const mark = requireData.id && markOf(userData, {address: requireData.id, chainId: chain.serverId})
  const lines = linesOf(actionData, {
    requireData,
    chain,
    request,
    sender: requireData.sender ?? actionData.sender,
    isContractTrusted: mark ? markNameOf(mark) === 'trusted' : false,
  })
  return <ActionLines lines={lines} engineResults={engineResults} />
}
