/*
 * Lists the cached sends of the person's top addresses and turns a press into a request to
 * whitelist the recipient. The cache fills the list, while a separate sync brings in newer
 * history; an empty cache starts that sync by itself. A press goes through `useTrustRecipient`,
 * which looks the address up, asks for confirmation, adds it and then returns to the recipient
 * picker.
 */
import {useAtomValue} from 'jotai'
import {useEffect} from 'react'
import {useTranslation} from 'react-i18next'
import {useAccountInfo} from '@/core/accounts/list/useAccountInfo'
import {historyLoadingAtom} from '@/core/history/historyAtoms'
import type {HistoryDisplayItem} from '@/core/history/list/HistoryDisplayItem'
import {useCachedHistory} from '@/core/history/list/useCachedHistory'
import {useSyncHistoryDB} from '@/core/history/useSyncHistoryDB'
import {confirmAddress, reportWhitelisting} from '@/core/recipients/confirmAddress'
import {useWhiteListAddress} from '@/core/recipients/useWhiteListAddress'
import {useWhitelist} from '@/core/recipients/useWhitelist'
import {HistoryList} from '@/features/history/HistoryList'
import {reportError} from '@/platform/crashReports'
import {NormalScreenContainer2024} from '@/ui/components/NormalScreenContainer2024'
import {toast} from '@/ui/toast/toast'
import {useReturnToRecipientPicker} from '../recipients/useReturnToRecipientPicker'

/** The person's past sends. A press on one adds its recipient to the whitelist. */
export function SendHistoryScreen() {
  const {top10Addresses: addresses} = useAccountInfo()
  const {items, isEmpty, isError, refetch} = useCachedHistory(addresses, [], 'ownSends')
  const {syncTop10History} = useSyncHistoryDB(addresses)
  const syncing = useAtomValue(historyLoadingAtom)
  const trustRecipient = useTrustRecipient()

  // The home may not have synced yet, and an empty cache would pass for an empty history.
  useEffect(() => {
    // A sync that fails here is only reported, as nobody asked for it.
    if (isEmpty) syncTop10History().catch(reportError)
  }, [isEmpty, syncTop10History])

  // `items` is undefined until the cache has answered, and that differs from an empty array. The
  // list counts as loading only when it is empty and at least one address is still syncing.
  // Without addresses there is nothing to wait for, so the first fetch counts as done.
  // `allSettled` lets a refresh finish even if one of its two halves fails.
  return (
    <NormalScreenContainer2024 type="tx-page">
      <HistoryList
        list={items ?? []}
        loading={items?.length === 0 && addresses.some(address => syncing[address])}
        firstFetchDone={items !== undefined || !addresses.length}
        hasFailed={isError}
        onRefresh={() => Promise.allSettled([refetch(), syncTop10History(true)])}
        onPresssItem={trustRecipient}
      />
    </NormalScreenContainer2024>
  )
}

function useTrustRecipient() {
  const {t} = useTranslation()
  const {findAccountWithoutBalance} = useWhiteListAddress(true)
  const {addWhitelist} = useWhitelist()
  const returnToRecipientPicker = useReturnToRecipientPicker()

  function onAdded() {
    // An own address has been refused before.
    reportWhitelisting(false)
    toast.success(t('page.whitelist.addSuccessful'))
    returnToRecipientPicker()
  }

  return ({sends}: HistoryDisplayItem) => {
    // Only the first transfer counts, so an entry that sent to several addresses offers just that
    // one. An entry without sends ignores the press.
    const address = sends[0]?.to_addr
    if (!address) return
    const {inWhitelist, isMyImported, account} = findAccountWithoutBalance(address)
    // An own imported address gets the same message as a whitelisted one, and no sheet opens.
    if (inWhitelist || isMyImported) return void toast.show(t('page.whitelist.alreadyAdded'))
    // Confirming is itself the act of whitelisting here, so the sheet's own whitelist switch is
    // turned off.
    confirmAddress({
      account,
      title: t('page.confirmAddress.addToWhitelist'),
      disbaleWhiteSwitch: true,
      onConfirm: () => addWhitelist(account.address, {onAdded}),
    })
  }
}
