import {useAtomValue} from 'jotai'
import {useEffect, useRef} from 'react'
import {useTranslation} from 'react-i18next'
import {miniApprovalGasAtom, useCanProcessDirectSubmit} from '@/core/signing/mini/directSignState'
import {directSigningAtom} from '@/core/signing/mini/miniRequest'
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
export function DirectSignButton({batch, disabled, onFinished, onBeforeAuth, ...button}: DirectSignButtonProps) {
  const {t} = useTranslation()
  const authTitle = usePasswordTitle(t('page.miniSignFooterBar.confirmTransaction'))
  const canProcess = useCanProcessDirectSubmit()
  const isSigning = useAtomValue(directSigningAtom)
  // A cost that comes after the press has not been agreed to, nor has another payer's.
  const payer = useAtomValue(miniApprovalGasAtom)?.gasMethod
  const shown = `${batch.key} ${payer}`
  const shownAtPress = useRef<string>(undefined)
  const now = useRef<{shown: string; onFinished: () => void}>(undefined)
  useEffect(() => {
    now.current = {shown, onFinished}
    return () => {
      now.current = undefined
    }
  })

  function begin() {
    shownAtPress.current = shown
    onBeforeAuth?.()
  }

  // While the person typed the password, a new quote may have come, or the form may have gone.
  function finish() {
    if (!now.current) return
    if (now.current.shown === shownAtPress.current) now.current.onFinished()
    else toast.info(t('page.miniSignFooterBar.changedMeanwhile'))
  }

  return (
    <AuthButton
      type="primary"
      title={t('global.confirm')}
      authTitle={authTitle}
      // Until the batch is built, no overlay shows that the press has counted.
      loading={batch.isSubmitting && !isSigning}
      {...button}
      syncUnlockTime
      disabled={disabled || batch.key === undefined || batch.isSubmitting || isSigning || !canProcess}
      onBeforeAuth={begin}
      onFinished={finish}
    />
  )
}
