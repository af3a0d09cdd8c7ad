/*
 * Opens one notice for the accounts of one keyring type and removes them when it is dismissed or
 * done. The list is filtered on each render; a change in the addresses found starts a short timer,
 * which opens the sheet. A ref shared by both effects holds back a second sheet until a lock
 * clears it.
 */
import {useEffect, useRef} from 'react'
import {isWalletEmpty} from '@/core/accounts/apisAccount'
import type {ShownAccount} from '@/core/accounts/list/fetchAllAccounts'
import {useAccounts} from '@/core/accounts/list/useAccounts'
import {useRemoveAccount} from '@/core/accounts/list/useRemoveAccount'
import {keyringService} from '@/core/container'
import {getLatestNavigationName} from '@/core/foundation/navigation/navigationPort'
import {
  createGlobalBottomSheetModal2024,
  removeGlobalBottomSheetModal2024,
} from '@/core/foundation/sheets/globalSheets2024'
import {KEYRING_TYPE} from '@/core/keyring/keyringTypes'
import {reportError} from '@/platform/crashReports'
import {redirectToAddAddressEntry} from '@/ui/navigation/redirectToAddAddressEntry'

const QUIET_MS = 100

/** Tells people that addresses of other phones' wallets go, and removes them once they know. */
export function useNoLongerSupports() {
  const {accounts} = useAccounts()
  const removeAccount = useRemoveAccount()
  const isTold = useRef(false)
  const gone = accounts.filter(({type}) => type === KEYRING_TYPE.WalletConnectKeyring)

  async function remove(retired: ShownAccount[]) {
    // Taken before the first await, as the person may move to another screen during the removal.
    const screen = getLatestNavigationName()
    const results = await Promise.allSettled(retired.map(account => removeAccount(account)))
    for (const result of results) if (result.status === 'rejected') reportError(result.reason)
    if (await isWalletEmpty()) redirectToAddAddressEntry({action: 'resetTo', from: screen})
  }
  function tell() {
    isTold.current = true
    // `gone` is the list of the render that started the timer, so accounts that turn up later are
    // not removed by this consent.
    const agree = () => void remove(gone).catch(reportError)
    const id = createGlobalBottomSheetModal2024({
      name: 'NO_LONGER_SUPPORTS',
      bottomSheetModalProps: {onDismiss: agree},
      onDone: () => {
        agree()
        void removeGlobalBottomSheetModal2024(id)
      },
    })
  }

  // biome-ignore lint/correctness/useExhaustiveDependencies: asked again for other addresses only
  useEffect(() => {
    if (isTold.current || !gone.length) return
    // A changed list starts the wait anew: lists arriving at 0 and 60 ms lead to one sheet, at
    // 160.
    const timer = setTimeout(tell, QUIET_MS)
    return () => clearTimeout(timer)
  }, [gone.map(({address}) => address).join()])

  // The lock takes the notice away unread: it comes back.
  useEffect(() => {
    // Clearing the ref opens nothing by itself; the notice waits until the addresses change again.
    const forget = () => {
      isTold.current = false
    }
    keyringService.on('lock', forget)
    return () => void keyringService.off('lock', forget)
  }, [])
}
