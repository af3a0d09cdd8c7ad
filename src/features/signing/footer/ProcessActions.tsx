import {useTranslation} from 'react-i18next'
import {useAction} from '@/ui/hooks/useAction'
import type {ActionRowProps} from './ActionRowProps'
import {ActionsContainer} from './ActionsContainer'
import {SignButton} from './SignButton'

/** For accounts that confirm outside the app: one press hands the request on. */
export function ProcessActions({onSubmit, onCancel, chain: _, isSwap: __, ...look}: ActionRowProps) {
  const {t} = useTranslation()
  const {run, isBusy} = useAction(onSubmit)
  return (
    <ActionsContainer onCancel={onCancel}>
      <SignButton
        {...look}
        type="process"
        title={t('page.signFooterBar.startSigning')}
        loading={isBusy}
        onPress={() => run()}
      />
    </ActionsContainer>
  )
}
