import type {ReactNode} from 'react'
import {useTranslation} from 'react-i18next'
import {useAction} from '@/ui/hooks/useAction'
import type {ActionRowProps} from './ActionRowProps'
import {ActionsContainer} from './ActionsContainer'
import {SignButton} from './SignButton'

interface ProcessActionsProps extends ActionRowProps {
  submitText?: string
  buttonIcon?: ReactNode
}

/** For accounts that confirm outside the app: one press hands the request on. */
export function ProcessActions({
  onSubmit,
  onCancel,
  isMiniSignTx,
  submitText,
  buttonIcon,
  chain: _,
  isSwap: __,
  ...look
}: ProcessActionsProps) {
  const {t} = useTranslation()
  const {run, isBusy} = useAction(onSubmit)
  return (
    <ActionsContainer onCancel={onCancel} isMiniSignTx={isMiniSignTx}>
      <SignButton
        {...look}
        type="process"
        icon={buttonIcon}
        title={submitText ?? t('page.signFooterBar.startSigning')}
        loading={isBusy}
        onPress={() => run()}
      />
    </ActionsContainer>
  )
}
