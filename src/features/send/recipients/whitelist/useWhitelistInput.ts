/*
 * Runs the form from the typed text to the stored whitelist entry. The text gives an address, the
 * address gives the details and its standing on the whitelist, and `submit` opens the
 * confirmation, whose `onConfirm` calls `save`. Only `save` writes: exchange, alias and whitelist
 * in one go. An address that is already listed raises an alert as soon as it is entered, and the
 * field is emptied when that is closed.
 */
import {useEffect, useEffectEvent} from 'react'
import {useTranslation} from 'react-i18next'
import {Keyboard} from 'react-native'
import {getAliasName} from '@/core/accounts/contacts/apiContact'
import {useAlias} from '@/core/accounts/contacts/useAlias'
import {useAddressEntry} from '@/core/accounts/names/useAddressEntry'
import {setCexId} from '@/core/database/balance/cexId'
import {isValidHexAddress} from '@/core/foundation/format/address'
import {confirmAddress, reportWhitelisting} from '@/core/recipients/confirmAddress'
import {useWhiteListAddress} from '@/core/recipients/useWhiteListAddress'
import {useWhitelist} from '@/core/recipients/useWhitelist'
import {useAliasNameEditModal} from '@/features/accounts/useAliasNameEditModal'
import {showAlert} from '@/platform/alerts'
import {reportError} from '@/platform/crashReports'
import {useAction} from '@/ui/hooks/useAction'
import {useFernoAppNavigation} from '@/ui/navigation/useFernoAppNavigation'
import {toast} from '@/ui/toast/toast'
import {useWhitelistDetails} from './useWhitelistDetails'

/** The form that adds an address to the whitelist. Nothing is stored before the address has been confirmed. */
export function useWhitelistInput() {
  const {t} = useTranslation()
  const navigation = useFernoAppNavigation()
  const entry = useAddressEntry({confirmsName: false})
  const text = entry.text.trim()
  // Undefined until the text is a complete valid address, so the details, the alias and the alert
  // don't react to half-typed input.
  const address = isValidHexAddress(text) ? text : undefined
  const details = useWhitelistDetails(address)
  const nameEditor = useAliasNameEditModal()
  const [, setAlias] = useAlias(address)
  const {addWhitelist} = useWhitelist()
  const {inWhitelist, isImported, account} = useWhiteListAddress(true).findAccountWithoutBalance(address ?? '')
  // A copy that carries the name from the form, so the confirmation and the editor show it
  // although it isn't stored yet.
  const named = {...account, aliasName: details.name}
  // An exchange picked before the switch was turned off again is left out here, and so isn't
  // saved.
  const cex = details.isExchange ? details.exchange : undefined
  useAlert(inWhitelist ? address : undefined, () => entry.setText(''))

  const {run: save} = useAction(() => {
    reportWhitelisting(isImported)
    if (cex) setCexId(named.address, cex.id)
    setAlias(details.name)
    // Or the address, whitelisted now, would raise the alert.
    entry.setText('')
    // `named` belongs to the render that made this function, so emptying the field above does not
    // change its address.
    addWhitelist(named.address, {hasValidated: true})
    toast.success(t('page.whitelist.addSuccessful'))
    // Without a screen to return to, the form stays open with its field empty.
    if (navigation.canGoBack()) navigation.goBack()
  })

  function submit() {
    if (!entry.confirm()) return
    Keyboard.dismiss()
    // Catches a tap on Confirm for a listed address, which gets a short message and no
    // confirmation.
    if (inWhitelist) return void toast.show(t('page.whitelist.alreadyAdded'))
    const title = t('page.confirmAddress.addToWhitelist')
    // With `disbaleWhiteSwitch` set, useConfirmAddress does not apply its own switch, so `save`
    // alone adds the address.
    confirmAddress({account: named, title, cex, disbaleWhiteSwitch: true, onConfirm: () => void save()})
  }

  return {
    entry,
    details,
    hasAddress: address !== undefined,
    // The editor reports to `details.setName`, so a new name stays in the form until `save` writes
    // it.
    editName: () => nameEditor.show(named, cex?.logo_url, details.setName),
    submit,
  }
}

/** Says at once that an address is on the whitelist already. */
function useAlert(listed: string | undefined, onSeen: () => void) {
  const {t} = useTranslation()
  // An effect event sees the newest `t` and `onSeen` without being a dependency. As dependencies
  // they would raise the alert again on renders that change nothing about the address.
  const warn = useEffectEvent((address: string) => {
    const alias = getAliasName(address)
    // With an alias the message is the address followed by the alias in brackets; without one, the
    // address alone.
    const message = alias ? `${address} (${alias})` : address
    showAlert({title: t('page.whitelist.alreadyInYour'), message, confirm: t('global.ok')}).then(onSeen, reportError)
  })
  // Runs when the listed address changes. Emptying the field sets it to undefined, so entering the
  // same address again raises a new alert.
  useEffect(() => {
    if (listed) warn(listed)
  }, [listed])
}
