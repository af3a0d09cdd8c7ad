import {useEffect, useRef} from 'react'
import type {Chain} from '@/core/foundation/chains/Chain'
import {messageOf} from '@/core/foundation/errors'
import {simulateError} from '@/core/signing/mini/miniErrors'
import type {MiniApprovalRequest} from '@/core/signing/mini/miniRequest'
import {useMiniReview} from '@/core/signing/mini/useMiniReview'
import {translateMessage} from '@/i18n'
import {toast} from '@/ui/toast/toast'
import {usePrepareSigner} from '../frame/usePrepareSigner'

export interface MiniFaceProps {
  request: MiniApprovalRequest
  chain: Chain
}

/** What the sheet and the direct submit share: the review, what its failures lead to, and the start of the run. */
export function useMiniSignTx({request, chain}: MiniFaceProps) {
  const {account, task} = request
  const review = useMiniReview(request, chain)
  const {initError, simulationError} = review
  const prepareSigner = usePrepareSigner(account)

  useEffect(() => {
    if (initError) toast.error(translateMessage(messageOf(initError)))
  }, [initError])

  useEffect(() => {
    if (simulationError) task?.cancel(simulateError(simulationError))
  }, [simulationError, task])

  // A password or a passphrase may be asked first. The run takes the review as it is after that.
  const latest = useRef(review)
  useEffect(() => {
    latest.current = review
  })

  /** Tells whether the run has begun. */
  async function sign(): Promise<boolean> {
    if (!task || !(await prepareSigner()) || latest.current.disabledProcess) return false
    task.start(latest.current.toItems())
    return true
  }

  return {review, sign}
}
