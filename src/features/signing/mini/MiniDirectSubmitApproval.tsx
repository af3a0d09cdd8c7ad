import {useAtomValue} from 'jotai'
import {useEffect, useEffectEvent} from 'react'
import {useTranslation} from 'react-i18next'
import {useFirstChecks} from '@/core/signing/footer/useFirstChecks'
import {directSubmitInnerErrorAtom, isPayerInDoubt, useTellNoEstimate} from '@/core/signing/mini/directSignState'
import {AbortedDirectSubmitError} from '@/core/signing/mini/miniErrors'
import {type MiniApprovalRequest, miniProgressAtom} from '@/core/signing/mini/miniRequest'
import {toastUnlessGivenUp} from '@/features/accounts/useEnterPassphraseModal'
import {toast} from '@/ui/toast/toast'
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
  const {t} = useTranslation()
  const {account, task} = request
  const {review, sign} = useMiniSignTx({request, chain})
  const {draft, batch, gasPayment, takesGasAccount} = review
  const {status, error} = useAtomValue(miniProgressAtom)
  const {onPress: authenticate} = useSubmitAction()
  const isChecked = useFirstChecks(gasPayment, {takesGasAccount, isConfirmed: task !== undefined})
  usePublished(directSubmitInnerErrorAtom, review.initError !== undefined, false)
  useTellNoEstimate(review.simulationError !== null)

  const isConfirmed = task !== undefined && status === 'idle'
  const isDecided = isChecked && !review.isLoading
  const isBlocked =
    review.initError !== undefined || (isDecided && (review.disabledProcess || isPayerInDoubt(gasPayment)))

  const giveUp = useEffectEvent((task: MiniApprovalRequest['task']) => {
    // The form is about to show what the gas account would take.
    if (gasPayment.canGotoUseGasAccount) toast.info(t('page.miniSignFooterBar.changedMeanwhile'))
    abort(task)
  })
  const press = useEffectEvent(async () => {
    const hasBegun = await authenticate()
      .then(isOwner => isOwner && sign())
      .catch(toastUnlessGivenUp)
    if (!hasBegun) abort(task)
  })
  useEffect(() => {
    if (!isConfirmed) return
    if (isBlocked) return giveUp(task)
    if (!isDecided) return
    const timer = setTimeout(() => void press(), PRESS_AFTER_MS)
    return () => clearTimeout(timer)
  }, [task, isConfirmed, isBlocked, isDecided])

  // Nobody who chose the gas account or free gas is shown another payer before it is known whether that one can pay.
  const isPayerKnown = isChecked || !review.hasChosenPayer
  return (
    <>
      {draft && batch && isPayerKnown && (
        <DirectGasLine {...{review, draft, batch, account, isChecked}} isLocked={task !== undefined} />
      )}
      {task && !error && <SigningOverlay />}
    </>
  )
}
