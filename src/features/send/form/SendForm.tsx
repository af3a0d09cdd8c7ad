/*
 * Arranges the send form around whatever is being sent and keeps the submit button in the footer.
 * The props for sender and recipient go to their sections, and what remains, `batch` and
 * `onSubmit`, goes to the footer. The batch's state decides which of two buttons stands there.
 */
import type {ReactNode} from 'react'
import {useTranslation} from 'react-i18next'
import {Keyboard} from 'react-native'
import type {BatchState} from '@/core/signing/submit/useSubmitBatch'
import {DirectSignButton} from '@/features/signing/DirectSignButton'
import {Button} from '@/ui/components/Button'
import {FormScreen} from '@/ui/components/FormScreen'
import {FromAddressControl2024, type SenderProps} from './FromAddressControl2024'
import {type RecipientProps, ToAddressControl2024} from './ToAddressControl2024'

interface BottomAreaProps {
  batch: BatchState & {canDirectSign: boolean}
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

function BottomArea({batch, onSubmit}: BottomAreaProps) {
  const {t} = useTranslation()
  // Both buttons end here, so the keyboard is closed before `onSubmit` whichever was used.
  function submit() {
    Keyboard.dismiss()
    onSubmit()
  }

  // The direct button gets `Keyboard.dismiss` for the moment before authentication as well, and
  // calls `submit` only when it has finished.
  if (batch.canDirectSign) {
    return <DirectSignButton batch={batch} onBeforeAuth={Keyboard.dismiss} onFinished={submit} />
  }
  // An undefined `key` keeps the button disabled, and `isSubmitting` blocks a second press while
  // the first is being handled.
  const {key, isSubmitting} = batch
  const title = t('page.home.services.send')
  return <Button title={title} disabled={key === undefined || isSubmitting} loading={isSubmitting} onPress={submit} />
}
