import type {ReactNode} from 'react'
import {useTranslation} from 'react-i18next'
import {Keyboard} from 'react-native'
import type {BatchState} from '@/core/signing/submit/useSubmitBatch'
import {useAwaitsGasCost} from '@/core/trade/useDirectSignGas'
import {DirectSignButton} from '@/features/signing/DirectSignButton'
import {Button} from '@/ui/components/Button'
import {FormScreen} from '@/ui/components/FormScreen'
import {FromAddressControl2024, type SenderProps} from './FromAddressControl2024'
import {type RecipientProps, ToAddressControl2024} from './ToAddressControl2024'

interface BottomAreaProps {
  batch: BatchState & {canDirectSign: boolean}
  /** The form has a gas line. Otherwise the full approval shows the cost. */
  showsGas?: boolean
  onSubmit: () => void
}

interface SendFormProps extends SenderProps, BottomAreaProps {
  recipient: RecipientProps
  /** What is sent. */
  children: ReactNode
}

/** What the forms for a token and for an NFT have in common: sender, recipient and the button. */
export function SendForm({account, accountSwitch, recipient, children, ...bottom}: SendFormProps) {
  return (
    <FormScreen footer={<BottomArea {...bottom} />}>
      <FromAddressControl2024 account={account} accountSwitch={accountSwitch} />
      <ToAddressControl2024 {...recipient} />
      {children}
    </FormScreen>
  )
}

function BottomArea({batch, showsGas, onSubmit}: BottomAreaProps) {
  const {t} = useTranslation()
  const awaitsGasCost = useAwaitsGasCost(batch.key)
  function submit() {
    Keyboard.dismiss()
    onSubmit()
  }

  if (batch.canDirectSign) {
    const button = {batch, disabled: showsGas && awaitsGasCost, onBeforeAuth: Keyboard.dismiss, onFinished: submit}
    return <DirectSignButton {...button} />
  }
  const {key, isSubmitting} = batch
  const title = t('page.home.services.send')
  return <Button title={title} disabled={key === undefined || isSubmitting} loading={isSubmitting} onPress={submit} />
}
