import {useAtomValue} from 'jotai'
import {useEffect, useEffectEvent} from 'react'
import {directSubmitInnerErrorAtom, isPayerInDoubt, useTellNoEstimate} from '@/core/signing/mini/directSignState'
import {AbortedDirectSubmitError} from '@/core/signing/mini/miniErrors'
import {type MiniApprovalRequest, miniProgressAtom} from '@/core/signing/mini/miniRequest'
import {toastUnlessGivenUp} from '@/features/accounts/useEnterPassphraseModal'
import {useSubmitAction} from '../footer/useSubmitAction'
import {DirectGasLine} from './DirectGasLine'
import {SigningOverlay} from './SigningOverlay'
import {type MiniFaceProps, useMiniSignTx} from './useMiniSignTx'
import {usePublished} from './usePublished'

/** Answers that come in a burst lead to one press. */
const PRESS_AFTER_MS = 300

const abort = (task: MiniApprovalRequest['task']) => task?.cancel(new AbortedDirectSubmitError('abort'))

/** The review that nobody sees. It tells the form what gas costs, and signs by itself once the form has confirmed. */
export function MiniDirectSubmitApproval({request, chain}: MiniFaceProps) {
  const {account, task} = request
  const {review, sign} = useMiniSignTx({request, chain})
  const {draft, batch, gasPayment} = review
  const {status, error} = useAtomValue(miniProgressAtom)
  const {onPress: authenticate} = useSubmitAction()
  usePublished(directSubmitInnerErrorAtom, review.initError !== undefined, false)
  useTellNoEstimate(review.simulationError !== null)

  const isConfirmed = task !== undefined && status === 'idle'
  const {isLoading} = review
  const isBlocked =
    review.initError !== undefined || (!isLoading && (review.disabledProcess || isPayerInDoubt(gasPayment)))

  const press = useEffectEvent(async () => {
    const hasBegun = await authenticate()
      .then(isOwner => isOwner && sign())
      .catch(toastUnlessGivenUp)
    if (!hasBegun) abort(task)
  })
  useEffect(() => {
    if (!isConfirmed) return
    if (isBlocked) return abort(task)
    if (isLoading) return
    const timer = setTimeout(() => void press(), PRESS_AFTER_MS)
    return () => clearTimeout(timer)
  }, [task, isConfirmed, isBlocked, isLoading])

  return (
    <>
      {draft && batch && gasPayment.payer && (
        <DirectGasLine {...{review, draft, batch, account}} isLocked={task !== undefined} />
      )}
      {task && !error && <SigningOverlay />}
    </>
  )
}
