import {useEffect, useEffectEvent} from 'react'
import {useApproval} from '@/core/signing/approval/useApproval'

const READING_MS = 2000

/** Once there is a reason, refuses the request with it, after the person has had time to read it. */
export function useLateRefusal(reason: string | undefined) {
  const [, , rejectApproval] = useApproval()
  const refuse = useEffectEvent(() => void rejectApproval(reason))
  useEffect(() => {
    if (!reason) return
    const timer = setTimeout(refuse, READING_MS)
    return () => clearTimeout(timer)
  }, [reason])
}
