import {useQuery} from '@tanstack/react-query'
import {useOwnApproval} from '../approval/useApproval'
import {useFindings} from '../findings/useFindings'
import {holdsText, holdsTypedData} from '../findings/whatHoldsSign'
import {explainMessage} from './explainMessage'
import type {Message} from './readMessage'

/** Has the message of the screen's approval explained and judged. It may be signed once `status` is "success". */
export function useMessageReview(message: Message, sender: string, origin: string) {
  const {id, data} = useOwnApproval()
  const explanation = useQuery({
    // An approval keeps its message, account and origin.
    queryKey: ['messageExplanation', id],
    queryFn: () => explainMessage(message, {sender, origin, $ctx: data.params?.$ctx}),
  })
  const findings = useFindings(explanation.data?.actions, message.type === 'text' ? holdsText : holdsTypedData)
  const status: typeof findings.status = explanation.isError ? 'error' : findings.status
  return {...findings, status, reply: explanation.data?.reply}
}
