/*
 * Takes one recipient address from an entry field and sends the person on to the next step.
 * `useAddressEntry` holds the text and its error, and both the field and the button depend on it.
 * Confirming looks the address up among known accounts before `sendTo` goes on.
 */
import {useTranslation} from 'react-i18next'
import {Keyboard} from 'react-native'
import {useAddressEntry} from '@/core/accounts/names/useAddressEntry'
import {useSendRoutes} from '@/core/recipients/useSendRoutes'
import {useWhiteListAddress} from '@/core/recipients/useWhiteListAddress'
import {AddressEntryField} from '@/features/accounts/AddressEntryField'
import {Button} from '@/ui/components/Button'
import {FormScreen} from '@/ui/components/FormScreen'

interface SendInputScreenProps {
  /** Hears a press beside the field while that is empty. */
  cleanInput?: () => void
  autoFocus?: boolean
}

/** Takes a recipient that is typed, pasted, scanned or named. */
export function SendInputScreen({cleanInput, autoFocus = true}: SendInputScreenProps) {
  const {t} = useTranslation()
  const entry = useAddressEntry()
  const {findAccountWithoutBalance} = useWhiteListAddress(true)
  const {sendTo} = useSendRoutes()

  function handleDone() {
    const address = entry.confirm()
    // Without a confirmed address the screen stays as it is, keyboard included.
    if (!address) return
    Keyboard.dismiss()
    const {inWhitelist, isMyImported, account} = findAccountWithoutBalance(address)
    // An own imported address counts as trusted even when it is not on the whitelist.
    sendTo(account, {isTrusted: inWhitelist || isMyImported})
  }

  function onPressAway() {
    Keyboard.dismiss()
    // Text that was already entered survives a press beside the field; only the keyboard closes.
    if (!entry.text) cleanInput?.()
  }

  const isDisabled = !entry.text || Boolean(entry.error)
  return (
    <FormScreen
      onPressAway={onPressAway}
      footer={<Button title={t('global.Confirm')} disabled={isDisabled} onPress={handleDone} />}
    >
      <AddressEntryField entry={entry} autoFocus={autoFocus} placeholder={t('page.sendPoly.innerEnterAddress')} />
    </FormScreen>
  )
}
