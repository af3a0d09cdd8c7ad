/*
 * Frames a screen and watches the list of accounts, leaving for the add-address entry once the
 * wallet proves empty. The list only raises the suspicion, and `isWalletEmpty` settles it before
 * the redirect.
 */
import {type ReactNode, useEffect} from 'react'
import type {StyleProp, ViewStyle} from 'react-native'
import {isWalletEmpty} from '@/core/accounts/apisAccount'
import {useAccounts} from '@/core/accounts/list/useAccounts'
import {getLatestNavigationName} from '@/core/foundation/navigation/navigationPort'
import {reportError} from '@/platform/crashReports'
import {NormalScreenContainer2024} from '@/ui/components/NormalScreenContainer2024'
import {redirectToAddAddressEntry} from '@/ui/navigation/redirectToAddAddressEntry'

/** The frame of a screen that makes no sense without addresses: when there are none, it leaves to add one. */
export function AddressListScreenContainer({children, style}: {children?: ReactNode; style?: StyleProp<ViewStyle>}) {
  const {accounts, status} = useAccounts()
  // The status counts too, because a list that has not loaded successfully can be empty without
  // the wallet being so.
  const looksEmpty = status === 'success' && accounts.length === 0
  useEffect(() => {
    if (looksEmpty) leaveEmptyWallet().catch(reportError)
  }, [looksEmpty])
  return <NormalScreenContainer2024 overwriteStyle={style}>{children}</NormalScreenContainer2024>
}

/**
 * `from` is read before the wait, so a navigation during the check does not change it.
 */
async function leaveEmptyWallet() {
  const from = getLatestNavigationName()
  if (await isWalletEmpty()) redirectToAddAddressEntry({action: 'classical:resetTo', from})
}
