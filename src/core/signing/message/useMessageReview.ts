import {useQuery} from '@tanstack/react-query'
import {useState} from 'react'
import {useRecovery} from '@/core/foundation/connectivity/useRecovery'
import {useOwnApproval} from '../approval/useApproval'
import {type Risk, useFindings} from '../findings/useFindings'
import {holdsText, holdsTypedData} from '../findings/whatHoldsSign'
import {explainMessage} from './explainMessage'
import type {Message} from './readMessage'

/**
 * Has the message of the screen's approval explained and judged. It may be signed once `status` is "success". Typed data
 * may be a permit: if it could not be parsed, that holds Sign like a finding until the person ignores it.
 */
export function useMessageReview(message: Message, sender: string, origin: string) {
  const {id, data} = useOwnApproval()
  const explanation = useQuery({
    // An approval keeps its message, account and origin.
    queryKey: ['messageExplanation', id],
    queryFn: () => explainMessage(message, {sender, origin, $ctx: data.params?.$ctx}),
    // Each answer is judged anew, also when it equals the last.
    structuralSharing: false,
  })
  const findings = useFindings(explanation.data?.actions, message.type === 'text' ? holdsText : holdsTypedData)
  const hasFailed = Boolean(explanation.data?.hasFailed)
  useRecovery(findings.lacksAnswers || hasFailed, explanation.refetch)

  const [acceptsUnread, setAcceptsUnread] = useState(false)
  const isUnread = hasFailed && message.type === 'typed_data'
  const {risk} = findings
  const unreadRisk: Risk = {
    hasUnProcessSecurityResult: true,
    securityLevel: risk.securityLevel ?? 'warning',
    onIgnoreAllRules() {
      risk.onIgnoreAllRules()
      setAcceptsUnread(true)
    },
  }
  const status: typeof findings.status = explanation.isError ? 'error' : findings.status
  return {
    ...findings,
    status,
    risk: isUnread && !acceptsUnread ? unreadRisk : risk,
    reply: explanation.data?.reply,
    /** Present while typed data could not be parsed. */
    retry: isUnread ? () => explanation.refetch() : undefined,
  }
}
