import {useAtomValue} from 'jotai'
import {useEffect, useRef, useState} from 'react'
import {useTranslation} from 'react-i18next'
import {isFresh} from '@/core/foundation/isFresh'
import {miniApprovalGasAtom, useCanProcessDirectSubmit} from '@/core/signing/mini/directSignState'
import {directSigningAtom} from '@/core/signing/mini/miniRequest'
import {HOLDS_FOR_MS, useTellReviewInUse} from '@/core/signing/review'
import type {BatchState} from '@/core/signing/submit/useSubmitBatch'
import {AuthButton, type AuthButtonProps} from '@/features/auth/AuthButton'
import {usePasswordTitle} from '@/features/auth/usePasswordTitle'
import {toast} from '@/ui/toast/toast'

interface DirectSignButtonProps extends AuthButtonProps {
  batch: BatchState
  /** Submits the form. */
  onFinished: () => void
}

/** The one press of a direct submit. It confirms only what the form showed when it was pressed. */
export function DirectSignButton({batch, onFinished, onBeforeAuth, onCancel, ...button}: DirectSignButtonProps) {
  const {key, isSubmitting, awaitsGasCost} = batch
  const {t} = useTranslation()
  const authTitle = usePasswordTitle(t('page.miniSignFooterBar.confirmTransaction'))
  const canProcess = useCanProcessDirectSubmit()
  const isSigning = useAtomValue(directSigningAtom)
  const isPreparing = key !== undefined && awaitsGasCost && !isSubmitting
  const gas = useAtomValue(miniApprovalGasAtom)
  const [isAsking, setIsAsking] = useState(false)
  useTellReviewInUse(isAsking)
  const pressedAt = useRef(0)
  const now = useRef<{key: string | undefined; onFinished: () => void}>(undefined)
  useEffect(() => {
    now.current = {key, onFinished}
    return () => {
      now.current = undefined
    }
  })

  function begin() {
    gas?.keep()
    pressedAt.current = Date.now()
    setIsAsking(true)
    onBeforeAuth?.()
  }

  function cancel() {
    setIsAsking(false)
    onCancel?.()
  }

  // While the person typed the password, the form may have changed or gone, or the phone may have slept. Here `key` is
  // still that of the press.
  function finish() {
    if (now.current?.key !== key || !isFresh(pressedAt.current, HOLDS_FOR_MS)) {
      if (now.current) toast.info(t('page.miniSignFooterBar.changedMeanwhile'))
      return cancel()
    }
    setIsAsking(false)
    now.current?.onFinished()
  }

  return (
    <AuthButton
      type="primary"
      title={t('global.confirm')}
      authTitle={authTitle}
      // Nothing else on the form tells what a press waits for, or that it has counted before the batch is built.
      loading={isPreparing || (isSubmitting && !isSigning)}
      {...button}
      syncUnlockTime
      disabled={key === undefined || isPreparing || isSubmitting || isSigning || !canProcess}
      onBeforeAuth={begin}
      onFinished={finish}
      onCancel={cancel}
    />
  )
}
