/*
 * Holds the state behind confirming a recipient: the risks found for the address, whether they are
 * accepted, and a switch for the whitelist. Confirming stops unless the present risks are
 * accepted, then applies the switch if it is in use, and hands the account to `onConfirm`. The
 * whitelist itself changes only in that step, so moving the switch stores nothing.
 */
import {useLayoutEffect, useRef, useState} from 'react'
import {useTranslation} from 'react-i18next'
import type {SheetProps} from '@/core/foundation/sheets/SheetProps'
import {reportWhitelisting} from '@/core/recipients/confirmAddress'
import {type RiskType, useRisks} from '@/core/recipients/useRisks'
import {useWhiteListAddress} from '@/core/recipients/useWhiteListAddress'
import {useWhitelist} from '@/core/recipients/useWhitelist'
import {useAction} from '@/ui/hooks/useAction'
import {toast} from '@/ui/toast/toast'

/** A tick accepts the risks that stood above it. One that comes later needs a new tick. */
export function useConfirmAddress({account, cex, disbaleWhiteSwitch, onConfirm}: SheetProps['CONFIRM_ADDRESS']) {
  const check = useRisks(account.address, cex)
  const whitelisting = useWhitelistSwitch(account.address)
  const [accepted, setAccepted] = useState<readonly RiskType[]>([])
  // Compares by content, not by count. With one risk accepted and a second one arriving, this
  // turns false; if a risk goes away, it stays true. With no risks it is true from the start.
  const isAccepted = check.risks.every(risk => accepted.includes(risk))

  function confirm() {
    // Checked again here, because this also runs through the ref after the password, when the
    // risks may differ from those at the tap.
    if (!isAccepted) return
    // Not awaited, so `onConfirm` runs without waiting for the whitelist to be changed.
    if (!disbaleWhiteSwitch) void whitelisting.apply()
    onConfirm(account, check.addressDesc)
  }

  // The password sheet keeps the function that it was opened with, and a risk may arrive while it is open.
  const latestConfirm = useRef(confirm)
  // Has no dependency list, so the ref gets the newest `confirm` after every render.
  useLayoutEffect(() => {
    latestConfirm.current = confirm
  })

  return {
    ...check,
    whitelisting,
    isAccepted,
    // Stores the risks of this render, not a plain yes, which is what lets a later risk undo the
    // acceptance.
    toggleAccepted: () => setAccepted(isAccepted ? [] : check.risks),
    // Reads the ref when it is called. Passing `latestConfirm.current` itself would fix the
    // function of this render.
    onAuthenticated: () => latestConfirm.current(),
  }
}

function useWhitelistSwitch(address: string) {
  const {t} = useTranslation()
  const {addWhitelist, removeWhitelist} = useWhitelist({disableAutoFetch: true})
  const {inWhitelist, isImported} = useWhiteListAddress(true).findAccountWithoutBalance(address)
  // Undefined until the person touches the switch. Until then it follows the whitelist, so an
  // address already listed shows as on; a choice of false then wins over that.
  const [choice, setIsOn] = useState<boolean>()
  const isOn = choice ?? inWhitelist

  // Off removes the address only if it is listed. Off and not listed does nothing.
  const {run: apply} = useAction(async () => {
    if (isOn) {
      reportWhitelisting(isImported)
      addWhitelist(address, {hasValidated: true, onAdded: () => toast.success(t('page.whitelist.addSuccessful'))})
    } else if (inWhitelist) {
      await removeWhitelist(address)
    }
  })
  return {isOn, setIsOn, apply}
}
