import {useAtomValue} from 'jotai'
import {useRef} from 'react'
import {isFresh} from '@/core/foundation/isFresh'
import {reportError} from '@/platform/crashReports'
import {
  accountsLengthAtom,
  BALANCES_AGE_MS,
  balanceAccountsAtom,
  loadBalanceAccounts,
  totalBalanceOf,
} from './balanceAccounts'

/**
 * The balances of all own addresses. Nothing loads until `triggerUpdate`, which asks the remote API for all of them at
 * most once in `BALANCES_AGE_MS` unless it is forced. During this screen's own load a call is dropped, and a forced one
 * waits: the running load may have missed the change that it is about.
 */
export function useAccountsBalance() {
  const balanceAccounts = useAtomValue(balanceAccountsAtom)
  const accountsLength = useAtomValue(accountsLengthAtom)
  const isRunning = useRef(false)
  const isForceWaiting = useRef(false)
  const lastApiLoadAt = useRef(0)

  async function load(fromApi: boolean) {
    isRunning.current = true
    await loadBalanceAccounts({fromApi}).catch(reportError)
    while (isForceWaiting.current) {
      isForceWaiting.current = false
      await loadBalanceAccounts({fromApi: true}).catch(reportError)
    }
    isRunning.current = false
  }

  function triggerUpdate(force?: boolean) {
    const fromApi = force || !isFresh(lastApiLoadAt.current, BALANCES_AGE_MS)
    if (fromApi) lastApiLoadAt.current = Date.now()
    if (!isRunning.current) void load(fromApi)
    else if (force) isForceWaiting.current = true
  }

  return {
    balanceAccounts,
    accountsLength,
    triggerUpdate,
    getTotalBalance: (addresses: readonly string[]) => totalBalanceOf(balanceAccounts, addresses),
  }
}
